/*
 * Draws the steps of an answer as a row of numbered markers joined by lines, with the task of the
 * current step below. The row is built from `chatListState`, which says for each step whether it
 * is done, and the task from `stepContent` at the same index. No state is kept here: a tap on a
 * marker goes through `choose`, which calls one of the parent's two functions or does nothing.
 */
import Check from 'lucide-react-native/icons/check';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnswerStepConfig } from '#/api/questionRecords';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius, space, touch } from '#/ui/tokens';

interface Props {
  stepContent: AnswerStepConfig[];
  currentStep: number;
  chatListState: boolean[];
  setCurrentStep: (step: number) => void;
  judgeStep: (step: number) => void;
}

/** The six steps in a row, and what the current one asks for. */
export function StepIndicator({ stepContent, currentStep, chatListState, ...moves }: Props) {
  // Undefined if `currentStep` lies outside the list, and then the box with the task is left out.
  const current = stepContent[currentStep];

  // Steps can be opened only in order. With the first two of them done, a tap on index 1 goes to
  // `judgeStep`, one on index 2 to `setCurrentStep`, and one on index 3 does nothing because index
  // 2 is not done. While index 0 is not done a tap on it does nothing either, as there is no entry
  // before it.
  function choose(step: number) {
    if (chatListState[step]) moves.judgeStep(step);
    else if (chatListState[step - 1]) moves.setCurrentStep(step);
  }

  return (
    <View style={styles.box}>
      <View style={styles.row}>
        {chatListState.map((isDone, step) => (
          <Fragment key={step}>
            {step > 0 && <View style={[styles.rule, chatListState[step - 1] && styles.passed]} />}
            <Marker
              step={step}
              isDone={isDone}
              isCurrent={step === currentStep}
              onPress={() => choose(step)}
            />
          </Fragment>
        ))}
      </View>
      {current && (
        <View style={styles.task}>
          <Text size={16} bold>
            {current.title}
            <Text size={13} tone="second" style={styles.prompt}>
              {`（${current.promptText}）`}
            </Text>
          </Text>
          <Text>{current.requirement}</Text>
          <Text size={13} tone="third">
            {current.example}
          </Text>
        </View>
      )}
    </View>
  );
}

interface MarkerProps {
  step: number;
  isDone: boolean;
  isCurrent: boolean;
  onPress: () => void;
}

/**
 * A done step shows a check, but the current one keeps its number even when done. Indexes count
 * from 0 and labels from 1, so index 2 reads `03`.
 */
const Marker = ({ step, isDone, isCurrent, onPress }: MarkerProps) => (
  <Touch
    label={`步骤${step + 1}${isDone ? '，已完成' : ''}`}
    aria-selected={isCurrent}
    onPress={onPress}
    style={styles.target}
  >
    <View style={[styles.marker, isDone && styles.done, isCurrent && styles.current]}>
      {isDone && !isCurrent ? (
        <Check size={size(16)} color={day.action} strokeWidth={2.4} />
      ) : (
        <Text size={13} number bold tone={isCurrent ? 'onAction' : 'third'}>
          {`0${step + 1}`}
        </Text>
      )}
    </View>
  </Touch>
);

/**
 * The negative margin of `rule` lets each line reach a little into the tap areas beside it. In the
 * marker's style list `current` comes after `done`, so its background wins where both apply.
 */
const styles = StyleSheet.create({
  box: {
    marginTop: size(16),
    marginHorizontal: space.margin,
    padding: size(8),
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: day.line,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  rule: { flex: 1, height: 2, borderRadius: 1, marginHorizontal: -2, backgroundColor: day.line },
  passed: { backgroundColor: fade(day.action, 0.35) },
  target: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  marker: {
    width: size(30),
    height: size(30),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.raised,
  },
  done: { backgroundColor: day.chosen },
  current: { backgroundColor: day.action },
  task: { padding: size(8), gap: size(6) },
  prompt: { fontWeight: '400' },
});
