/*
 * Loads the result of one live by its id and shows its duration and figures. The page passes
 * through three states in order: a spinner while nothing has come, a notice when loading failed or
 * the live has not ended, and then the figures. Later code relies on the earlier returns, since
 * `summary` is known to be there only after them.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { liveResult } from '#/api/live';
import { formatTime } from '#/features/room/formatTime';
import { RoomBackdrop } from '#/features/room/RoomBackdrop';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen, TitleBar } from '#/ui/Screen';
import { Empty } from '#/ui/states';
import { Text } from '#/ui/Text';
import { fade, night, radius, space } from '#/ui/tokens';
import { figuresOf } from './figures';

interface Params {
  liveId: Id;
  /**
   * Used only behind the figures; the spinner and the notice are drawn without it.
   */
  backgroundUrl?: string;
}

/**
 * The one `liveStatus` for which figures are shown.
 */
const ENDED = 2;

/** What came of a live, for the counsellor who has just closed it. */
export default function EndLivePage() {
  const { params } = useRoute<RouteProp<{ EndLivePage?: Params }>>();
  const { liveId = '', backgroundUrl } = params ?? {};
  // `liveId` is listed in `about` because the request depends on it.
  const { content: summary, hasFailed } = useLoaded(
    async () => ({ content: await liveResult(liveId) }),
    { about: [liveId] },
  );
  const close = useClosePage();

  // Undefined without a failure means that the answer is still on its way. After a failure it is
  // undefined too, but falls through to the notice below.
  if (summary === undefined && !hasFailed) {
    return (
      <Screen mode="night">
        <ActivityIndicator size="large" color={night.onAction} style={styles.fill} />
      </Screen>
    );
  }
  // The optional chaining lets a failed load end here as well: undefined is not 2, so it gets the
  // same notice as a live with another status.
  if (summary?.liveStatus !== ENDED) {
    return (
      <Screen mode="night">
        <Empty text="直播未结束或数据加载失败" />
      </Screen>
    );
  }
  // The button and the title bar's back arrow share `close`, so both ways out do the same.
  return (
    <Screen
      mode="night"
      backdrop={<RoomBackdrop uri={backgroundUrl} />}
      bottom={<Button title="好的" onPress={close} />}
    >
      <TitleBar title="" onBack={close} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text size={28} serif bold center tone="gold" role="heading">
          直播已结束
        </Text>
        <Text center tone="second">{`直播时长 ${formatTime(summary.liveSeconds)}`}</Text>
        <View style={styles.panel} role="list">
          {figuresOf(summary).map(({ label, value, unit }, index) => (
            <View key={label} role="listitem" style={[styles.figure, index > 1 && styles.ruled]}>
              <Text size={26} number>
                {value}
                {unit ? <Text size={12} tone="second">{` ${unit}`}</Text> : null}
              </Text>
              <Text size={12} tone="second">
                {label}
              </Text>
            </View>
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
}

/**
 * Figures of half the width wrap two to a row, which keeps a count beside its duration. Indexes 0
 * and 1 are the top row and get no line; from index 2 on, `ruled` draws one above.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: space.margin, paddingVertical: size(12), gap: size(4) },
  panel: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginTop: size(24),
    paddingHorizontal: size(12),
    borderRadius: radius.hero,
    borderWidth: 1,
    borderColor: night.line,
    backgroundColor: fade(night.page, 0.9),
  },
  figure: { width: '50%', alignItems: 'center', gap: size(2), paddingVertical: size(17) },
  ruled: { borderTopWidth: 1, borderTopColor: night.line },
});
