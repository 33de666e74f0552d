/*
 * Presents what the pair report offers: a title with short facts, a silent video and a picture of
 * the contents. The pictures come from one folder on the configured host, the video from its own
 * setting. Whether the screen has focus decides if the video runs.
 */
import { useIsFocused } from '@react-navigation/native';
import FileText from 'lucide-react-native/icons/file-text';
import Users from 'lucide-react-native/icons/users';
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { SilentVideo } from '#/platform/video';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { BorderRadiusImage } from '#/ui/BorderRadiusImage';
import { Text } from '#/ui/Text';
import { night, radius, space } from '#/ui/tokens';

/**
 * Takes the bare file name: `poster` becomes `pair-report/poster.png` under the host.
 */
const picture = (name: string) => `${settings.PICTURE_HOST}/pair-report/${name}.png`;

/** What the report is, in words, in a video and in a picture. */
export function Introduction({ userCount }: { userCount?: number }) {
  const { comment } = useWording();
  // A page stays mounted when another is pushed over it, so without this the video would go on
  // playing unseen.
  const isFocused = useIsFocused();
  return (
    <View style={styles.block}>
      <View>
        <Text size={28} serif bold tone="gold" role="heading">
          {comment.compatibility}报告
        </Text>
        <View style={styles.facts}>
          {userCount !== undefined && <Fact icon={Users} text={`${userCount} 人问过`} />}
          <Fact icon={FileText} text="2000 字专业报告" />
        </View>
      </View>
      <View style={styles.banner} aria-hidden>
        <SilentVideo
          uri={settings.PAIR_REPORT_VIDEO}
          poster={picture('poster')}
          paused={!isFocused}
        />
      </View>
      <BorderRadiusImage
        source={{ uri: picture('contents') }}
        accessibilityLabel="报告包含：整体关系、六项契合度、幸运点与困难点、相处的方式"
        style={styles.contents}
      />
    </View>
  );
}

/**
 * The icon is renamed with a capital because JSX takes a lower-case tag for a built-in element.
 * `typeof Users` only lends its type; other icons of the set fit as well.
 */
const Fact = ({ icon: Icon, text }: { icon: typeof Users; text: string }) => (
  <View style={styles.fact}>
    <Icon size={size(14)} color={night.second} strokeWidth={1.6} />
    <Text size={12} tone="second">
      {text}
    </Text>
  </View>
);

/**
 * `overflow` cuts the video to the rounded corners of the banner. The contents picture needs its
 * fixed size, because a remote image takes up no room by itself.
 */
const styles = StyleSheet.create({
  block: { marginTop: size(16), gap: space.gap },
  facts: { flexDirection: 'row', gap: size(16), marginTop: size(2) },
  fact: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  banner: { height: size(172), borderRadius: radius.card, overflow: 'hidden' },
  contents: { width: size(343), height: size(196), borderRadius: radius.card },
});
