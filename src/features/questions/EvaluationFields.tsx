/*
 * Lets a customer enter stars, tags and a reason. `useEvaluationEntry` holds the entry for whoever
 * calls it, and `EvaluationFields` draws that entry and reports input through `change`, so it
 * keeps no copy. The rating decides which tags are offered.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EvaluateTagList } from '#/api/counsellors';
import { size } from '#/platform/windowSize';
import { Input } from '#/ui/Input';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { StarRating } from './StarRating';

/** What a customer enters about a service. */
interface Evaluation {
  rating: number;
  /** In the order chosen. */
  tags: string[];
  reason: string;
  /**
   * Not among the fields drawn below; it can be set through `change`.
   */
  isAnonymous: boolean;
}

/** An evaluation being entered; `change` sets some of its fields. */
export function useEvaluationEntry(rating: number) {
  // `rating` counts for the first render alone; another value later does not reset the entry.
  const [entry, setEntry] = useState<Evaluation>({
    rating,
    tags: [],
    reason: '',
    isAnonymous: false,
  });
  // Merges into the latest state, so two calls before the next drawing both take effect.
  const change = (news: Partial<Evaluation>) => setEntry((before) => ({ ...before, ...news }));
  return { entry, change };
}

interface Props extends ReturnType<typeof useEvaluationEntry> {
  /** As `StarRating` takes it. */
  evaluateType: number;
  tagList: Partial<EvaluateTagList>;
  maxLength: number;
}

/** From four stars up other tags are offered. */
const isGood = (rating: number) => rating >= 4;

/** Stars, tags and the reason. */
export function EvaluationFields({ entry, change, evaluateType, tagList, maxLength }: Props) {
  const { rating, tags } = entry;
  const { moreThanFourTages, lessThanFourTages } = tagList;
  // Low ratings get their tags only when both lists are there. An empty list counts as there, but
  // `?.length` below then draws nothing.
  const offered = isGood(rating) ? moreThanFourTages : moreThanFourTages && lessThanFourTages;

  // From 4 to 5 the tags stay. From 4 to 3 they are dropped, since the other list is offered then
  // and a tag missing from it could not be unticked.
  const rate = (next: number) =>
    change({ rating: next, tags: isGood(next) === isGood(rating) ? tags : [] });
  // A new tag goes to the end; one taken back and chosen again loses its earlier place.
  const toggle = (tag: string) =>
    change({ tags: tags.includes(tag) ? tags.filter((other) => other !== tag) : [...tags, tag] });

  return (
    <>
      <StarRating evaluateType={evaluateType} onRatingChange={rate} />
      {offered?.length ? (
        <View style={styles.tags}>
          {offered.map((tag) => (
            <Tag key={tag} tag={tag} isChosen={tags.includes(tag)} onPress={() => toggle(tag)} />
          ))}
        </View>
      ) : null}
      <Input
        multiline
        maxLength={maxLength}
        placeholder="请填写理由"
        value={entry.reason}
        onChangeText={(reason) => change({ reason })}
      />
    </>
  );
}

/**
 * The pressable area is at least `touch` high, even where the coloured label inside it is lower.
 */
const Tag = ({
  tag,
  isChosen,
  onPress,
}: {
  tag: string;
  isChosen: boolean;
  onPress: () => void;
}) => (
  <Touch role="checkbox" aria-checked={isChosen} onPress={onPress} style={styles.target}>
    <View style={[styles.tag, isChosen && styles.chosen]}>
      <Text tone={isChosen ? 'onAction' : 'text'}>{tag}</Text>
    </View>
  </Touch>
);

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: size(8) },
  target: { minHeight: touch, justifyContent: 'center' },
  tag: {
    paddingHorizontal: size(14),
    paddingVertical: size(6),
    borderRadius: size(17),
    backgroundColor: day.raised,
  },
  chosen: { backgroundColor: '#6b4eff' },
});
