/*
 * Draws the card of one live room and enters the room on a tap. `cardOfRoom` turns an item of the
 * server's lists into props, `LiveStreamCard` picks colours and icons by the counsellor's
 * category, and `goLive` records where the user came from before it hands over to `roomManager`.
 * That source is written to the shared `liveEnterFrom`, so it must be set before the room opens.
 * Nearly every prop may be missing, and the card then leaves the place blank.
 */
import Flame from 'lucide-react-native/icons/flame';
import Heart from 'lucide-react-native/icons/heart';
import Sofa from 'lucide-react-native/icons/sofa';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import type { CounselorLiveItem } from '#/api/live';
import { size } from '#/platform/windowSize';
import { ServiceCategory } from '#/store/consultantInfo';
import { SlowTouch } from '#/ui/SlowTouch';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { liveEnterFrom } from './liveEnterFrom';
import { MemberAvatar } from './MemberAvatar';
import { roomManager } from './roomManager';
import { SoundBars } from './SoundBars';
import { getShowTagCount } from './shownTags';

/**
 * The same object serves the drawing and the tap, so some fields never show on the card.
 */
interface LiveStreamCardProps {
  /**
   * Without it the card is still drawn, but a tap does nothing.
   */
  liveId?: Id;
  /** The room's title. */
  context?: string | null;
  talentName?: string | null;
  /**
   * The avatar appears twice, beside the name and on the link; `userId` serves the report of a
   * tap.
   */
  counselor?: { userId?: Id; avatar?: string | null } | null;
  /**
   * Zero is shown as 0, a missing number as an empty text beside the icon.
   */
  numberInRoom?: number | null;
  labelOfLive?: string | null;
  tagList?: readonly string[] | null;
  /** Who is on the link; 1 publicly, 2 anonymously. */
  microUser?: { microphoneType?: number | null; avatar?: string | null } | null;
  /**
   * Used for the report of a tap alone, by truthiness. What the link shows depends on `microUser`.
   */
  isLinking?: boolean | number | null;
  professionalType?: number | null;
  /** Which list the card stands in; without it a tap is not reported. */
  traceParams?: { event?: string };
  liveEnterFromValue?: string;
  /** The room takes the place of the page that shows the card. */
  replace?: boolean;
  /** The card hangs right under a discount banner. */
  showDiscount?: boolean;
}

/** What a card shows of one room of the server's lists. */
export const cardOfRoom = ({ live, counselor }: CounselorLiveItem): LiveStreamCardProps => ({
  liveId: live?.liveId,
  context: live?.title,
  talentName: counselor.nickname,
  counselor,
  numberInRoom: live?.renQiCount,
  labelOfLive: live?.labelOfLive,
  tagList: counselor.newSkills?.flatMap(({ skill }) => skill ?? []),
  microUser: live?.microUser,
  isLinking: live?.microphoneOpenStatus,
  professionalType: counselor.serviceCategory,
});

/**
 * Keyed by `traceParams.event`: a tap in a list with `tab_live` is reported with 2, and an event
 * not listed here with 0.
 */
const sourceCodes: Record<string, number> = {
  home_hot_live: 1,
  tab_live: 2,
  live_room_click_more_checkout: 3,
  counselor_end: 4,
  cancel_wheat_sorting: 5,
};

function goLive({ liveId, traceParams, ...card }: LiveStreamCardProps) {
  // Stops before anything is recorded or reported, so such a tap leaves the last source untouched.
  if (liveId === undefined) return;
  // Written even when the card has no value, so that the source of an earlier card does not stick
  // to this room.
  liveEnterFrom.enter_from = card.liveEnterFromValue ?? '';
  // One event for all lists; `enter_from` tells them apart.
  if (traceParams?.event)
    reportBuryingPoint('home_hot_live', {
      live_status: card.isLinking ? '连麦中' : '未连麦',
      enter_from: sourceCodes[traceParams.event] ?? 0,
      counselor_id: card.counselor?.userId,
      live_id: liveId,
    });
  // Without `replace` the room does not take the place of the current page.
  return roomManager.goRoom(liveId, undefined, card.replace ?? false);
}

/** A room that is live now, in any list; a tap enters it. */
export function LiveStreamCard(card: LiveStreamCardProps) {
  // A counsellor without a category is shown as one for psychology, with the pink card and the
  // heart.
  const category = card.professionalType ?? ServiceCategory.Psychology;
  const isPsychology = category === ServiceCategory.Psychology;
  const accent = category === ServiceCategory.Metaphysics ? '#987BD8' : '#D87BB2';
  const Popularity = isPsychology ? Heart : Flame;
  const avatar = card.counselor?.avatar;

  return (
    <Theme mode="day">
      <SlowTouch
        onPress={() => goLive(card)}
        style={[
          styles.card,
          isPsychology ? styles.pink : styles.violet,
          card.showDiscount && styles.underBanner,
        ]}
      >
        <View style={styles.top}>
          <View style={[styles.pill, styles.label, { backgroundColor: accent }]}>
            <Text size={11} bold tone="onAction" numberOfLines={1}>
              {card.labelOfLive ?? ''}
            </Text>
          </View>
          <View style={[styles.pill, styles.popularity]}>
            <Popularity size={size(16)} color={accent} fill={accent} strokeWidth={0} />
            <Text size={12} number style={{ color: accent }}>
              {String(card.numberInRoom ?? '')}
            </Text>
          </View>
        </View>
        <Text bold numberOfLines={2} style={styles.title}>
          {card.context ?? ''}
        </Text>
        <Skills tags={card.tagList ?? []} color={isPsychology ? '#BD6B9C' : '#856BBD'} />
        <View style={styles.name}>
          <MemberAvatar avatar={avatar} size={16} />
          <Text size={12} tone="second" numberOfLines={1} style={styles.shrinks}>
            {card.talentName ?? ''}
          </Text>
        </View>
        <View style={styles.link} aria-hidden>
          <View style={styles.halo}>
            <MemberAvatar avatar={avatar} size={48} />
          </View>
          <SoundBars color={accent} height={12} />
          <View style={styles.halo}>
            <Guest user={card.microUser} color={accent} />
          </View>
        </View>
      </SlowTouch>
    </Theme>
  );
}

/**
 * The tags stay on one row, and whatever is too wide is cut off by the style's hidden overflow.
 */
function Skills({ tags, color }: { tags: readonly string[]; color: string }) {
  const count = getShowTagCount(tags);
  // Returning null also drops the row's top margin, so the name moves up.
  if (count === 0) return null;
  // With five tags and a count of 2 this gives the first two and '...'. The Set below then removes
  // repeats, since each tag is its own React key.
  const shown = count < tags.length ? [...tags.slice(0, count), '...'] : tags;
  return (
    <View style={styles.skills}>
      {[...new Set(shown)].map((tag) => (
        <Text key={tag} size={10} numberOfLines={1} style={{ color }}>
          {tag}
        </Text>
      ))}
    </View>
  );
}

/**
 * Draws the far end of the link, inside a halo that the card draws in any case.
 */
function Guest({ user, color }: { user: LiveStreamCardProps['microUser']; color: string }) {
  // Nobody on the link and a user without a type both count as 0, the free seat.
  switch (user?.microphoneType ?? 0) {
    case 0:
      return (
        <View style={styles.freeSeat}>
          <Sofa size={size(22)} color={color} strokeWidth={1.5} />
        </View>
      );
    case 1:
      return <MemberAvatar avatar={user?.avatar} size={48} />;
    case 2:
      // The avatar is left out on purpose of the props here, so an anonymous guest's picture never
      // reaches the component.
      return <MemberAvatar anonymous size={48} />;
    // An unknown type leaves the halo empty rather than showing somebody who may want to stay
    // hidden.
    default:
      return null;
  }
}

/**
 * `as const` keeps 'center' a literal type, which the style types demand; as a plain string it
 * would be rejected.
 */
const circle = (side: number) =>
  ({
    width: size(side),
    height: size(side),
    borderRadius: size(side / 2),
    alignItems: 'center',
    justifyContent: 'center',
  }) as const;

/**
 * The card's size is fixed, and the link's automatic top margin pushes it to the bottom however
 * many lines the title takes. `underBanner` comes after `card` in the style array, so its zero
 * margin wins. The halo of 52 leaves a rim of 2 around a circle of 48, and the free seat has the
 * avatar's size so that the rim stays the same.
 */
const styles = StyleSheet.create({
  card: {
    width: size(165),
    height: size(204),
    marginTop: size(4),
    marginBottom: size(8),
    padding: size(12),
    borderRadius: size(12),
  },
  underBanner: { marginTop: 0 },
  violet: gradient('linear-gradient(135deg, #E8E1FA 30%, #F8F5FF 90%)'),
  pink: gradient('linear-gradient(135deg, #FAE1F8 30%, #FFF5FE 90%)'),
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: size(6) },
  pill: {
    height: size(20),
    borderRadius: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { minWidth: size(40), flexShrink: 1, paddingHorizontal: size(8) },
  popularity: {
    gap: size(2),
    paddingLeft: size(5),
    paddingRight: size(7),
    backgroundColor: '#FFFFFF99',
  },
  title: { marginTop: size(9), lineHeight: size(21) },
  skills: { flexDirection: 'row', gap: size(4), marginTop: size(3), overflow: 'hidden' },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(5), marginTop: size(5) },
  shrinks: { flexShrink: 1 },
  link: {
    marginTop: 'auto',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  halo: { ...circle(52), backgroundColor: '#FFFFFF59' },
  freeSeat: { ...circle(48), backgroundColor: '#FFFFFFCC' },
});
