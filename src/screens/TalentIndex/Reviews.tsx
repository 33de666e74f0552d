/*
 * Shows the reviews of a counsellor, with a card for a purchase still to be rated on top and a
 * closing note at the end. The items are drawn at once by map, not by a recycling list, and
 * fetching more is left to the parent. The card's button hands the pending purchase to goEvaluate.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EvaluationItem, PendingEvaluation } from '#/api/counsellorPage';
import { size } from '#/platform/windowSize';
import { Chip } from '#/ui/Chip';
import { EndOfList } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { goEvaluate } from './actions';
import { TalentComment } from './TalentComment';

interface Props {
  items: EvaluationItem[];
  /**
   * Looks at no count, so the closing note appears for an empty list too.
   */
  hasEnded: boolean;
  pending?: PendingEvaluation | null;
}

/**
 * memo compares the props by reference, so new reviews must come in a new array; one changed in
 * place would not be redrawn. The place is the key, which suits adding at the end: an item put in
 * front would take over the state of the one before it.
 */
export const Reviews = memo(({ items, hasEnded, pending }: Props) => (
  <View style={styles.reviews}>
    {pending && <Unrated pending={pending} />}
    {items.map((item, place) => (
      <TalentComment
        key={place}
        avatar={item.avatar}
        nickname={item.nickname}
        time={item.createdAt}
        star={item.score}
        labelList={item.evaluationTags}
        comment={item.evaluationContent}
      />
    ))}
    {hasEnded && <EndOfList text="- 已为您过滤了参考价值不大的评价 -" />}
  </View>
));

/**
 * Only the button reacts, not the card. Its target is at least touch high, though the visible
 * button is 28.
 */
const Unrated = ({ pending }: { pending: PendingEvaluation }) => (
  <View style={styles.card}>
    <View style={styles.bought}>
      <View style={styles.line}>
        <Chip title="已购服务" />
        <Text bold numberOfLines={1} style={styles.title}>
          {pending.title}
        </Text>
      </View>
      <Text size={12} tone="third">
        {pending.orderCreateTime}
      </Text>
    </View>
    <Touch onPress={() => goEvaluate(pending)} style={styles.target}>
      <View style={styles.button}>
        <Text size={12} bold tone="action">
          去评价
        </Text>
      </View>
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  reviews: { paddingTop: size(4), paddingBottom: size(135) },
  card: {
    marginBottom: size(24),
    padding: size(12),
    borderWidth: 1,
    borderColor: fade(day.third, 0.25),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
  },
  bought: { flex: 1, gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  title: { flexShrink: 1 },
  target: { minHeight: touch, justifyContent: 'center' },
  button: {
    height: size(28),
    paddingHorizontal: size(14),
    borderWidth: 1,
    borderColor: day.action,
    borderRadius: size(14),
    justifyContent: 'center',
  },
});
