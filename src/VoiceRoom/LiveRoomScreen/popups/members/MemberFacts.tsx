/*
 * Draws the middle of a member's card: nickname, personal details, follow figures and time on the
 * link. All of it comes from the one `card` passed in; nothing is loaded or kept here. `Fact` and
 * `Tile` are the two shapes that the details and the durations are poured into.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserWindowData } from '#/features/room/types';
import { formatTimeLink } from '#/lib/durations';
import { size } from '#/platform/windowSize';
import type { CounselorUserCard } from '#/session/cacheManager';
import { GenderSign } from '#/ui/GenderSign';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { FollowCounts } from '../PersonSheet';

/** What the counsellor may know of a member. */
export function MemberFacts({ card, name }: { card: UserWindowData; name: string }) {
  // May be missing. The nickname and the chips then drop out, while the follow figures, which sit
  // on the card itself, and both tiles stay.
  const info = card.userInfo;
  // The nickname gets its own line only if there is a remark, because `UserWindow` then uses the
  // remark as the title and the name would appear nowhere else.
  return (
    <>
      {info?.remark ? <Text size={12} tone="second">{`昵称：${name}`}</Text> : null}
      {info?.constellation ? <Chips {...info} /> : null}
      <FollowCounts follows={card.followNum} fans={card.fansNum} />
      <View style={styles.tiles}>
        <Tile title="与我连麦时长" seconds={info?.microphoneMinuteWithMe} />
        <Tile title="平台连麦时长" seconds={info?.microphoneMinute} />
      </View>
    </>
  );
}

/**
 * The caller draws this row only when the constellation is known, so without one the gender, age
 * and residence are left out too. A missing age becomes an empty text instead of the word
 * "undefined".
 */
function Chips({ gender, age, constellation, residence }: CounselorUserCard) {
  return (
    <View style={styles.chips}>
      <Fact text={`${age ?? ''}`}>
        <GenderSign gender={gender} />
      </Fact>
      <Fact text={constellation} />
      {residence ? <Fact text={`现居地 ${residence}`} yields /> : null}
    </View>
  );
}

/**
 * `yields` lets a chip shrink. Only the residence does, so a long one is cut to fit the row while
 * gender, age and constellation keep their width.
 */
const Fact = (props: { text?: string; yields?: boolean; children?: ReactNode }) => (
  <View style={[styles.chip, props.yields && styles.yielding]}>
    {props.children}
    <Text size={12} tone="second" numberOfLines={1}>
      {props.text}
    </Text>
  </View>
);

/**
 * Null and undefined go on to `formatTimeLink` as they are, so the look of an unknown duration is
 * decided there.
 */
const Tile = ({ title, seconds }: { title: string; seconds?: number | null }) => (
  <View style={styles.tile}>
    <Text size={17} bold>
      {formatTimeLink(seconds)}
    </Text>
    <Text size={12} tone="second">
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  chips: { maxWidth: '100%', flexDirection: 'row', gap: size(6) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
    paddingHorizontal: size(8),
    paddingVertical: size(2),
    borderRadius: size(6),
    backgroundColor: day.raised,
  },
  yielding: { flexShrink: 1 },
  tiles: { alignSelf: 'stretch', flexDirection: 'row', gap: space.gap, marginTop: size(8) },
  tile: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: size(12),
    borderRadius: size(14),
    backgroundColor: day.raised,
  },
});
