/*
 * Tells a listener that the consultation is over and offers ways onward. The route's params supply
 * the portrait and the id of the room just left, and that id goes on to the recommendations.
 * Listeners see up to two other rooms, counsellors none, and the link at the bottom takes both
 * back to their own tabs.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { hotLiveList } from '#/api/live';
import { cardOfRoom, LiveStreamCard } from '#/features/room/LiveStreamCard';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { otherRooms } from '#/features/room/otherRooms';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { Glyph } from '#/ui/Glyph';
import { useContent } from '#/ui/hooks/useContent';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';

/**
 * Both are optional, and the page still opens with neither of them.
 */
interface Params {
  avatarUrl?: string;
  liveId?: Id;
}

/**
 * The identity is read at the press, and decides which tabs become the single route of the new
 * navigation state. Because the state is reset rather than pushed onto, this page is not left in
 * it to go back to.
 */
function backToList() {
  // Nested params in React Navigation's form: the tab navigator opens its `LiveBroadcast` screen,
  // and the inner `params` go to that screen.
  const liveList = { screen: 'LiveBroadcast', params: { tab: 'live' } };
  NavigationService.reset([
    identityIsTeacher() ? { name: 'TeacherTabs' } : { name: 'TabNavigator', params: liveList },
  ]);
}

/** Where a listener lands when the room has ended. */
export default function FinishPage() {
  // The default keeps the reads of `params.avatarUrl` and `params.liveId` below from failing when
  // the route was opened without params.
  const { params = {} } = useRoute<RouteProp<{ FinishPage?: Params }>>();
  return (
    <Screen mode="day" scroll backdrop={<View style={[StyleSheet.absoluteFill, styles.paper]} />}>
      <View style={styles.notice}>
        <View style={styles.portrait}>
          <StarRing size={size(168)} color={day.action} style={styles.ring} />
          <MemberAvatar avatar={params.avatarUrl} size={96} />
        </View>
        <Text size={20} serif bold role="heading">
          咨询已经结束啦
        </Text>
        <Text tone="second">随便去逛逛，了解更多有趣的事吧~</Text>
      </View>
      {/* A counsellor would enter a colleague's room as its host. */}
      {!identityIsTeacher() && <OtherRooms liveId={params.liveId} />}
      <Touch onPress={backToList} style={styles.back}>
        <Text tone="action" bold>
          返回直播列表
        </Text>
        <Glyph name="forward" size={16} color={day.actionText} />
      </Touch>
    </Screen>
  );
}

/**
 * A component of its own so that its hook runs only where it is mounted: on a counsellor's phone
 * the list is not even asked for.
 */
function OtherRooms({ liveId }: Pick<Params, 'liveId'>) {
  // Cut after the filtering, so a room that `otherRooms` drops does not use up one of the two
  // places. Five remaining rooms show two cards, one shows one.
  const rooms = otherRooms(useContent(hotLiveList), liveId).slice(0, 2);
  // With nothing to recommend, the heading goes too, instead of standing over an empty space.
  if (!rooms.length) return null;
  return (
    <>
      <SectionTitle title="为你推荐" />
      <View style={styles.cards}>
        {rooms.map((room) => (
          <LiveStreamCard
            key={room.live?.liveId}
            {...cardOfRoom(room)}
            traceParams={{ event: 'counselor_end' }}
            replace
          />
        ))}
      </View>
    </>
  );
}

/**
 * The ring is absolutely positioned and comes first in the portrait, so it takes no room in the
 * layout and the avatar is drawn over it. The portrait has the ring's 168 on both sides, which
 * gives the two a common centre.
 */
const styles = StyleSheet.create({
  /** As white as the header above it. */
  paper: { backgroundColor: day.card },
  notice: {
    alignItems: 'center',
    gap: size(6),
    paddingTop: size(12),
    paddingBottom: size(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: fade(day.third, 0.3),
  },
  portrait: {
    width: size(168),
    height: size(168),
    marginBottom: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', opacity: 0.3 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  back: {
    minHeight: touch,
    marginTop: size(20),
    paddingHorizontal: size(20),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
  },
});
