/*
 * Lets a parent open a popup of received prizes through a ref, with a title and a list, and leads
 * from each prize to the place where it is used. One state value holds both what is shown and
 * whether anything is shown. The backdrop, the button and the handle all close it by clearing that
 * value, and using a prize clears it too before navigating.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { SignPrize } from '#/api/checkIn';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { LuMiModal } from '#/ui/LuMiModal';
import { StarRing } from '#/ui/StarRing';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, touch } from '#/ui/tokens';
import { goToPrize } from './toMaster';

/**
 * A second show replaces the title and the prizes of the first; nothing is queued.
 */
export interface RewardReceivedHandle {
  show(title: string, prizes: SignPrize[]): void;
  hide(): void;
}

/** Prizes that the user has, each with the way to its master. */
export function RewardReceivedPopup({ ref }: { ref: Ref<RewardReceivedHandle> }) {
  // Undefined means closed. Title and prizes sit in one value, so they can't get out of step.
  const [shown, setShown] = useState<{ title: string; prizes: SignPrize[] }>();
  const hide = () => setShown(undefined);
  // Without a dependency list the handle is rebuilt at each render. That does no harm, as its
  // methods use only the state setter, which stays the same.
  useImperativeHandle(ref, () => ({ show: (title, prizes) => setShown({ title, prizes }), hide }));

  // Hides first, so that the popup does not stay open over the screen it leads to.
  function bindGoUse(prize: SignPrize) {
    hide();
    reportBuryingPoint('signin_use_click', { name: '签到页面去使用' });
    goToPrize(prize);
  }

  return (
    <LuMiModal
      visible={Boolean(shown)}
      onClose={hide}
      animationIn="slideInDown"
      animationOut="slideOutUp"
      backdropOpacity={0.6}
      zIndex={101}
    >
      <TapOutside onPress={hide} />
      <View style={styles.card}>
        <StarRing size={size(150)} style={styles.ring} />
        <Text size={20} serif bold center role="heading">
          {shown?.title}
        </Text>
        <ScrollView style={styles.list} contentContainerStyle={styles.tickets}>
          {shown?.prizes.map((prize, index) => (
            <Ticket key={index} prize={prize} onUse={() => bindGoUse(prize)} />
          ))}
        </ScrollView>
        <Text size={12} tone="third" center>
          *已为您兑换为次数或时长至账户中
        </Text>
        <Button title="我知道了" onPress={hide} />
      </View>
    </LuMiModal>
  );
}

/**
 * A row in the form of a paper ticket: picture and words on the left, a perforated line, and a
 * stub. Only the stub can be pressed.
 */
const Ticket = ({ prize, onUse }: { prize: SignPrize; onUse: () => void }) => (
  <View style={styles.ticket}>
    <Avatar uri={prize.prizeUrl} name={prize.prizeName} size={56} round />
    <View style={styles.words}>
      <Text size={16} bold numberOfLines={1}>
        {prize.prizeName}
      </Text>
      <Text size={12} tone="action" numberOfLines={2}>
        {prize.authorityDescription}
      </Text>
    </View>
    <View style={styles.tear}>
      <View style={styles.notch} />
      <View style={styles.seam} />
      <View style={styles.notch} />
    </View>
    <Touch onPress={onUse} style={styles.stub}>
      <View style={styles.pill}>
        <Text size={13} bold tone="action">
          去使用
        </Text>
      </View>
    </Touch>
  </View>
);

/**
 * Shared by the notch's size, its radius and the tear's margin, which must change together for the
 * holes to stay half circles.
 */
const NOTCH = size(12);

/**
 * The tear reaches half a notch beyond the ticket above and below, and the ticket's hidden
 * overflow cuts that off. At 12 across, 6 of each notch remain, painted in the card's colour so
 * that they look like holes. Give the card another background and the notches must follow.
 */
const styles = StyleSheet.create({
  card: {
    width: size(335),
    maxHeight: '86%',
    padding: size(20),
    paddingTop: size(26),
    gap: size(14),
    overflow: 'hidden',
    borderRadius: radius.sheet,
    backgroundColor: day.card,
  },
  ring: { position: 'absolute', top: -size(78), right: -size(58), opacity: 0.7 },
  list: { flexGrow: 0, marginTop: size(4) },
  tickets: { gap: size(10) },
  ticket: {
    height: size(72),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: size(10),
    overflow: 'hidden',
    borderRadius: size(14),
    backgroundColor: day.chosen,
  },
  words: { flex: 1, marginLeft: size(10) },
  tear: { alignSelf: 'stretch', alignItems: 'center', marginVertical: -NOTCH / 2, gap: size(4) },
  notch: { width: NOTCH, height: NOTCH, borderRadius: NOTCH / 2, backgroundColor: day.card },
  seam: { flex: 1, width: 1, backgroundColor: '#DDD0FA' },
  stub: {
    minHeight: touch,
    justifyContent: 'center',
    paddingLeft: size(6),
    paddingRight: size(12),
  },
  pill: {
    paddingHorizontal: size(12),
    paddingVertical: size(5),
    borderRadius: size(16),
    backgroundColor: day.card,
  },
});
