/*
 * Offers three kinds of post and replaces itself with the editor for the chosen one. Titles, texts
 * and pictures come from a configuration fetched once on mount, and a waiting text stands in until
 * that request ends. An empty configuration is enough to show the cards, since `Choices` has a
 * default for each field. The handlers come from `write`, which ties the type given to the editor
 * to the event that is reported.
 */
import { Image } from 'expo-image';
import { type ReactNode, useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { type CommunityReleaseConfig, getCommunityReleaseConfigApi } from '#/api/posts';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { TreeHolePicture } from '#/features/community/square/pictures';
import { useWording } from '#/features/settings/useWording';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { useInsets } from '#/ui/Screen';
import { Sky } from '#/ui/Sky';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, radius, space } from '#/ui/tokens';

/**
 * Called during render, this just builds the handler. The navigation and the report happen at the
 * press.
 */
const write = (type: number, event: string) => () => {
  // The second tap of a double one finds the editor in the chooser's place.
  if (!RoomUtils.isExistRoute('Publish')) return;
  // Replacing takes the chooser out of the stack, so going back from the editor does not lead
  // here, and the check above fails for a second tap.
  NavigationService.replace('PublishAbout', { type });
  // Placed behind the check, so a double tap is reported once.
  reportBuryingPoint(event, {});
};

/** Which kind of post is it going to be? */
export default function PublishScreen() {
  const insets = useInsets();
  // Undefined means still waiting. An empty object is truthy, so `{}` already shows the choices
  // with their defaults.
  const [config, setConfig] = useState<CommunityReleaseConfig>();

  useEffect(() => {
    // Both outcomes set the configuration. If one of them did not, the waiting text would stay for
    // good.
    getCommunityReleaseConfigApi().then(
      ({ content }) => setConfig(content ?? {}),
      // The person was told already, and can write all the same.
      () => setConfig({}),
    );
  }, []);

  return (
    <Sky style={styles.fill}>
      <StatusBar barStyle="light-content" />
      <View style={[styles.page, { paddingBottom: insets.bottom + size(28) }]}>
        {config ? (
          <Choices {...config} />
        ) : (
          <View style={styles.waiting}>
            <Text center tone="second">
              加载中...
            </Text>
          </View>
        )}
        <Touch label="关闭" onPress={() => RoomUtils.removeRoute('Publish')} style={styles.close}>
          <Glyph name="close" size={size(22)} />
        </Touch>
      </View>
    </Sky>
  );
}

/**
 * The texts fall back with `??`, so null and undefined give the default while an empty string is
 * shown as it is. With `{ askHelp: { title: '' } }` the ask card has a blank title, but its
 * default second line.
 */
function Choices({ title, subtitle, secretTreeHole, askHelp, dynamics }: CommunityReleaseConfig) {
  const { comment } = useWording();
  return (
    <>
      <View style={styles.heading}>
        <Text size={28} serif bold center tone="gold" role="heading">
          {title ?? '在璐米 看见自己'}
        </Text>
        <Text center tone="second">
          {subtitle ?? ''}
        </Text>
      </View>
      <Touch
        onPress={write(NAVIGATION_TYPES.TREE_HOLE, 'tree_hole_publisher_click')}
        style={[styles.card, styles.wide]}
      >
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text size={20} bold numberOfLines={1} style={styles.shrinks}>
              {secretTreeHole?.title ?? '秘密树洞'}
            </Text>
            <Arrow />
          </View>
          <Text size={13} tone="second">
            {secretTreeHole?.content ?? '打开秘密世界，尽情倾诉心事'}
          </Text>
        </View>
        <Picture url={secretTreeHole?.url} side={76} />
      </Touch>
      <View style={styles.pair}>
        <SmallCard
          title={askHelp?.title ?? '问问大家'}
          content={askHelp?.content ?? `免费分析${comment.astrology}${comment.tarot}`}
          icon={<Picture url={askHelp?.url} side={26} />}
          onPress={write(NAVIGATION_TYPES.ASK, 'asking_publisher_click')}
        />
        <SmallCard
          title={dynamics?.title ?? '发动态'}
          content={dynamics?.content ?? '记录点滴灵感'}
          icon={<Picture url={dynamics?.url} side={26} />}
          onPress={write(NAVIGATION_TYPES.UPDATES, 'general_publisher_click')}
        />
      </View>
    </>
  );
}

/**
 * The caller settles defaults and picture size, so the card itself has no fallbacks.
 */
interface SmallCardProps {
  title: string;
  content: string;
  icon: ReactNode;
  onPress: () => void;
}

/**
 * `small` has `flex: 1`, so two cards in a row share its width equally. The title may shrink and
 * is cut to one line, which leaves room for the arrow.
 */
const SmallCard = ({ title, content, icon, onPress }: SmallCardProps) => (
  <Touch onPress={onPress} style={[styles.card, styles.small]}>
    <View style={styles.texts}>
      <View style={styles.line}>
        {icon}
        <Text size={16} bold numberOfLines={1} style={styles.shrinks}>
          {title}
        </Text>
      </View>
      <Text size={12} tone="second" numberOfLines={1}>
        {content}
      </Text>
    </View>
    <Arrow />
  </Touch>
);

const Arrow = () => <Glyph name="forward" size={size(16)} color={night.second} />;

/**
 * Tests for truthiness, unlike the `??` of the texts, so an empty `url` also gives the drawn
 * picture. `side` is passed unscaled, such as 76: the image is scaled here, and `TreeHolePicture`
 * gets the plain number.
 */
const Picture = ({ url, side }: { url?: string | null; side: number }) =>
  url ? (
    <Image source={url} contentFit="contain" style={{ width: size(side), height: size(side) }} />
  ) : (
    <TreeHolePicture side={side} />
  );

/**
 * `heading` and `waiting` both take the free height, so the close button keeps its place at the
 * bottom when the choices replace the waiting text. `wide` and `small` add to the shared `card`
 * what differs between the two.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    paddingHorizontal: space.margin,
    gap: space.gap,
  },
  waiting: { flex: 1, justifyContent: 'center' },
  heading: { flex: 1, paddingTop: size(180), gap: size(8) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: night.line,
  },
  wide: { padding: size(20), backgroundColor: night.raised },
  small: { flex: 1, padding: size(16), paddingRight: size(10), backgroundColor: night.card },
  pair: { flexDirection: 'row', gap: space.gap },
  texts: { flex: 1, gap: size(6) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  shrinks: { flexShrink: 1 },
  close: {
    alignSelf: 'center',
    marginTop: size(20),
    width: size(48),
    height: size(48),
    borderRadius: size(24),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: fade(night.second, 0.14),
  },
});
