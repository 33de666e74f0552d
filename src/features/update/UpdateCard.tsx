/*
 * Draws the card for a newer version: a picture behind the headline, the release notes, and the
 * buttons. It keeps no state of its own; the caller decides through `visible` when it shows, and
 * hears of presses through `onUpdate` and `onLater`. `progress` takes the place of the upgrade
 * button, while `mustUpdate` removes the other button and adds a warning below the card.
 */
import { Image } from 'expo-image';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, radius, touch } from '#/ui/tokens';

interface Props {
  /**
   * A press doesn't change this by itself: the card stays until the caller passes false.
   */
  visible: boolean;
  /**
   * Without the leading "v", which the card adds: "5.0.0" shows as "v5.0.0".
   */
  version: string;
  /** Release notes, line by line. */
  notes?: string[] | null;
  /** The picture behind the headline; our own when empty. */
  picture?: string | null;
  /**
   * When true there is no button to put the update off. Left out, it counts as false.
   */
  mustUpdate?: boolean;
  /**
   * Can't be called from here while `progress` is shown, because the button is not drawn then.
   */
  onUpdate: () => void;
  /** Stands where "立即升级" was while the update is under way. */
  progress?: ReactNode;
  /**
   * The caller has to hide the card here and remember that the user put it off.
   */
  onLater: () => void;
  /**
   * Undefined brings the default label back, which `AndroidUpdate` uses once its download has
   * ended.
   */
  later?: string;
}

/** Tells of a newer version. Nothing but its own buttons closes it. */
export function UpdateCard({
  visible,
  version,
  notes,
  picture,
  mustUpdate,
  onUpdate,
  progress,
  onLater,
  later = '稍后再说',
}: Props) {
  // A `progress` of false or undefined leaves the upgrade button in place, so a caller can write
  // `condition && <View />`. At 0 percent the row still shows, because the caller passes an
  // element and not the number.
  return (
    // Above the other popups over all pages, which would hide that the version is too old.
    <LuMiModal visible={visible} zIndex={101}>
      <Theme mode="day">
        <View style={styles.card}>
          <Image
            source={picture || `${settings.PICTURE_HOST}/update/header.svg`}
            contentFit="cover"
            style={styles.picture}
          />
          <View style={styles.head}>
            <Text size={20} bold serif role="heading" style={styles.headline}>
              发现新版本
            </Text>
            <Text style={styles.headline}>{`v${version}`}</Text>
          </View>
          <View style={styles.body}>
            <Text size={16} bold>
              更新内容
            </Text>
            <ScrollView style={styles.notes} contentContainerStyle={styles.lines}>
              {notes?.map((note, index) => (
                <View key={index} style={styles.line}>
                  <View style={styles.dot} />
                  <Text tone="second" style={styles.note}>
                    {note}
                  </Text>
                </View>
              ))}
            </ScrollView>
            {progress || <Button title="立即升级" onPress={onUpdate} />}
            {!mustUpdate && (
              <Touch onPress={onLater} style={styles.later}>
                <Text tone="second">{later}</Text>
              </Touch>
            )}
          </View>
        </View>
        {mustUpdate && (
          <View style={styles.warning}>
            <TriangleAlert size={size(16)} color={day.gold} />
            <Text tone="onAction">版本过低，不更新将无法继续使用</Text>
          </View>
        )}
      </Theme>
    </LuMiModal>
  );
}

/**
 * Shared by the picture and the headline's box, so that both change together.
 */
const HEAD = size(128);
/**
 * The notes take the height of their text between 72 and 200 units and scroll beyond that, so long
 * notes don't push the buttons away. `overflow: 'hidden'` cuts the picture to the card's round
 * corners.
 */
const styles = StyleSheet.create({
  card: { width: '90%', borderRadius: radius.sheet, overflow: 'hidden' },
  // It goes on behind the round corners of what follows.
  picture: { position: 'absolute', width: '100%', height: HEAD + radius.sheet },
  head: { height: HEAD, paddingHorizontal: size(24), justifyContent: 'center' },
  headline: { color: '#F7E9C9' },
  body: {
    backgroundColor: day.card,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    padding: size(24),
    paddingBottom: size(16),
  },
  notes: { flexGrow: 0, minHeight: size(72), maxHeight: size(200), marginVertical: size(12) },
  lines: { gap: size(8) },
  line: { flexDirection: 'row', gap: size(10) },
  dot: {
    width: size(5),
    height: size(5),
    borderRadius: size(3),
    marginTop: size(8),
    backgroundColor: day.action,
  },
  note: { flex: 1 },
  later: { minHeight: touch, marginTop: size(4), alignItems: 'center', justifyContent: 'center' },
  warning: {
    marginTop: size(16),
    paddingHorizontal: size(16),
    height: size(36),
    borderRadius: size(18),
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
  },
});
