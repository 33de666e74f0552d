/*
 * Offers live rooms to the reader of a report: the first as a floating ball, the others as cards.
 * Both lead through `enter`, which opens the room and reports the position that was tapped.
 * Positions count across the two, the ball being 1 and the cards starting at 2, so the numbers
 * still match the server's list.
 */
import AudioLines from 'lucide-react-native/icons/audio-lines';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { RecommendedLive } from '#/api/lovePortrait';
import { rose } from '#/features/reports/lovePortrait/codes';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Chip } from '#/ui/Chip';
import { Glyph } from '#/ui/Glyph';
import { Moving } from '#/ui/Moving';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, radius, touch } from '#/ui/tokens';

/** `position` is the room's place in the server's list, from 1. */
function enter(liveId: RecommendedLive['liveId'], position: number) {
  // Without an id there is no room to open, yet the tap is still reported. Nothing waits for the
  // room, so the report goes out at once.
  if (liveId) void roomManager.goRoom(liveId);
  // The position travels as text: a tap on the ball sends '1'.
  reportBuryingPoint('love_portrait_report_detail_live_room', { type: String(position) });
}

/**
 * Ends at the scale it starts from, so the loop runs on without a jump.
 */
const pulse = [
  { at: 0, scale: 0.75 },
  { at: 0.5, scale: 1.1 },
  { at: 1, scale: 0.75 },
];

/**
 * The room's fields arrive spread out beside `visible`, as the page has only one such room, or
 * none, to hand over.
 */
export function LiveFloatBall({ avatar, liveId, visible }: RecommendedLive & { visible: boolean }) {
  // Measured from above the safe area. The hook has to run before the return below, whether or not
  // the ball is shown.
  const bottom = useInsets().bottom + size(120);
  // Being scrolled far enough is not sufficient: before the rooms are loaded, or when there are
  // none, the id is missing and no ball appears.
  if (!visible || !liveId) return null;
  return (
    <Touch label="连麦解答" onPress={() => enter(liveId, 1)} style={[styles.ball, { bottom }]}>
      <View style={styles.ring}>
        <Avatar uri={RoomUtils.getAvatar(avatar)} size={52} round />
      </View>
      <View style={styles.strip}>
        <Moving frames={pulse} to={1} ms={1200} loop>
          <AudioLines size={size(12)} color={night.onAction} />
        </Moving>
        <Text size={11} bold tone="onAction">
          连麦解答
        </Text>
      </View>
    </Touch>
  );
}

/** The first room is in the ball. */
const FIRST_POSITION = 2;

/**
 * The list must come without the ball's room. Its first card, at index 0, gets position 2, the
 * next one 3.
 */
export const LiveRecommendationList = ({ list }: { list: RecommendedLive[] }) =>
  list.map((live, place) => <LiveCard key={place} live={live} position={FIRST_POSITION + place} />);

/**
 * The card itself does not react to taps; only the part on the right enters the room.
 */
function LiveCard({ live, position }: { live: RecommendedLive; position: number }) {
  // Treated as seconds, whatever the field is called: 150 is shown as 2 minutes, rounded down. A
  // missing value becomes 0, and then there is no badge.
  const seconds = live.freeMicroSeconds ?? 0;
  return (
    <View role="group" aria-label={live.nickname ?? undefined}>
      <Card style={styles.card}>
        <Avatar uri={RoomUtils.getAvatar(live.avatar)} size={48} round />
        <View style={styles.about}>
          <View style={styles.host}>
            <Text size={16} bold numberOfLines={1} style={styles.nickname}>
              {live.nickname}
            </Text>
            <Chip title="在线提问" />
          </View>
          <Text size={12} tone="second" numberOfLines={1}>
            {live.title}
          </Text>
        </View>
        <Touch onPress={() => enter(live.liveId, position)} style={styles.enter}>
          <Text bold tone="action">
            进入房间
          </Text>
          <Glyph name="forward" size={14} color={night.actionText} />
        </Touch>
        {seconds > 0 && (
          <View style={styles.free}>
            <Text size={10} bold style={styles.freeText}>
              免费{Math.floor(seconds / 60)}分钟
            </Text>
          </View>
        )}
      </Card>
    </View>
  );
}

/**
 * The negative margin draws `strip` up over the lower edge of the ring. `free` lies in the card's
 * top right corner and takes over the card's radius there, so that it follows the rounding.
 * `nickname` shrinks so that a long name leaves room for the chip.
 */
const styles = StyleSheet.create({
  ball: { position: 'absolute', right: size(10), alignItems: 'center' },
  ring: {
    padding: size(2),
    borderWidth: size(2),
    borderRadius: size(32),
    borderColor: rose,
    backgroundColor: night.page,
  },
  strip: {
    marginTop: size(-10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
    paddingHorizontal: size(7),
    paddingVertical: size(2),
    borderRadius: size(11),
    backgroundColor: night.action,
  },
  card: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  about: { flex: 1, gap: size(4) },
  host: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  nickname: { flexShrink: 1 },
  enter: { minHeight: touch, flexDirection: 'row', alignItems: 'center' },
  free: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: size(10),
    paddingVertical: size(1),
    borderTopRightRadius: radius.card,
    borderBottomLeftRadius: size(10),
    backgroundColor: rose,
  },
  freeText: { color: night.page },
});
