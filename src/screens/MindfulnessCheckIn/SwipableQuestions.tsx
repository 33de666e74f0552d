/*
 * Rotates through a list of questions in a narrow window, sliding the old one up and the next one
 * in from below. An interval starts each slide and a timeout ends it by moving to the next turn;
 * both write the same state, from which the visible entries are worked out. The button opens the
 * conversation for the question of the current turn, or goes through the retrying path while there
 * is none.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getSignQuestions, type SignQuestion } from '#/api/checkIn';
import { type Motion, Moving } from '#/platform/moving';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { useContent } from '#/ui/hooks/useContent';
import { retrying } from '#/ui/hooks/useOnSight';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { night, space } from '#/ui/tokens';
import { goToQuestion } from './toMaster';

/**
 * Counted from slide to slide, so a question rests for about 2700 ms between two slides of 300.
 * SLIDE has to stay the shorter one, because only one pending timeout is remembered for the
 * clean-up.
 */
const EVERY = 3000;
const SLIDE = 300;

/**
 * Both ends are vertical offsets before scaling. The 60 is more than the bar's height of 54, so an
 * entry is wholly out of the window at the far end.
 */
const slide = (from: number, to: number): Motion => ({
  steps: [
    [0, { transform: [{ translateY: size(from) }] }],
    [SLIDE, { transform: [{ translateY: size(to) }] }],
  ],
  curve: [0, 0, 0.58, 1],
});
const leaving = slide(0, -60);
const coming = slide(60, 0);

/** Common questions, one after the other; the button asks the one in sight. */
export function SwipableQuestions() {
  const navigation = useNavigation();
  const list = useContent(getSignQuestions);
  // The turn grows without wrapping; the modulo comes only on reading. It also serves as the key:
  // the entry that slides in as turn + 1 keeps its key when it becomes the current one, so it is
  // not mounted anew.
  const [{ turn, isSliding }, setPlace] = useState({ turn: 0, isSliding: false });

  useEffect(() => {
    // One question has nothing to change places with, so no timer starts.
    if (!list || list.length < 2) return;
    let sliding: ReturnType<typeof setTimeout> | undefined;
    const arrive = () => setPlace(({ turn }) => ({ turn: turn + 1, isSliding: false }));
    const timer = setInterval(() => {
      setPlace(({ turn }) => ({ turn, isSliding: true }));
      sliding = setTimeout(arrive, SLIDE);
    }, EVERY);
    // Both must go, or a slide under way would still set the state after the effect has ended.
    return () => {
      clearInterval(timer);
      clearTimeout(sliding);
    };
  }, [list]);

  // With 4 questions, turn 5 shows index 1 and index 2 comes next. For an empty list the remainder
  // is NaN, which finds nothing, so both are undefined.
  const shown = list?.[turn % list.length];
  const next = list?.[(turn + 1) % list.length];
  // A button learns of a new handler only a moment after the new question shows.
  const { bindQuestion } = useSteady({
    bindQuestion() {
      // A second tap would begin the conversation anew, and ask again.
      if (!navigation.isFocused()) return;
      if (shown) goToQuestion(shown);
      // Which asks the user to press once more.
      else retrying(goToQuestion)();
    },
  });

  return (
    <View style={styles.bar}>
      <View style={styles.window}>
        {[
          shown && <Entry key={turn} question={shown} motion={isSliding ? leaving : undefined} />,
          isSliding && next && <Entry key={turn + 1} question={next} motion={coming} />,
        ]}
      </View>
      <Button small title="去问询" onPress={bindQuestion} />
    </View>
  );
}

/**
 * Entries lie on top of each other, filling the window, so during a slide the two can move without
 * pushing one another.
 */
const Entry = ({ question, motion }: { question: SignQuestion; motion?: Motion }) => (
  <Moving motion={motion} style={[StyleSheet.absoluteFill, styles.entry]}>
    {question.highFrequencyIssuesUrl ? (
      <View style={styles.icon}>
        <Picture uri={question.highFrequencyIssuesUrl} />
      </View>
    ) : null}
    <Text numberOfLines={1} style={styles.words}>
      {question.highFrequencyIssues}
    </Text>
  </Moving>
);

const styles = StyleSheet.create({
  bar: {
    alignSelf: 'stretch',
    height: size(54),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    marginHorizontal: space.margin,
    paddingLeft: size(13),
    paddingRight: size(11),
    borderRadius: size(27),
    borderWidth: 1,
    borderColor: night.line,
    backgroundColor: night.field,
  },
  window: { flex: 1, alignSelf: 'stretch', overflow: 'hidden' },
  entry: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  icon: { width: size(28), height: size(28), borderRadius: size(14), overflow: 'hidden' },
  words: { flex: 1 },
});
