/*
 * Shows two feedback buttons that share one choice, which is unset, 'resolved' or 'unresolved'.
 * The choice lives in component state, so it is gone after unmounting. The first answer can be
 * taken back, while the second stays and turns its own button into one that opens the customer
 * service dialogue.
 */
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCustomerServiceDialogue } from '#/features/help/useCustomerServiceDialogue';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';

/** Whether the answer helped. Nobody but this page hears of it. */
export function SolutionButtons() {
  const { goCustomerServiceDialogue } = useCustomerServiceDialogue();
  const [choice, setChoice] = useState<'resolved' | 'unresolved'>();

  function resolve() {
    // Past this line the choice is either unset or 'resolved', and the toggle below relies on
    // that.
    if (choice === 'unresolved') return showToast('您已提交反馈');
    if (!choice) showToast('感谢你的反馈');
    // A second press takes the answer back without a toast: unset becomes 'resolved', 'resolved'
    // becomes unset.
    setChoice(choice ? undefined : 'resolved');
  }
  function leaveOpen() {
    // A 'resolved' choice has to be undone with its own button before this one takes effect.
    if (choice) return showToast('您已提交反馈');
    showToast('璐米会努力学习，希望下次帮到您');
    setChoice('unresolved');
  }

  return (
    <View style={styles.buttons}>
      <Answer title="已解决" icon={ThumbsUp} isChosen={choice === 'resolved'} onPress={resolve} />
      {choice === 'unresolved' ? (
        <Button title="联系客服" onPress={goCustomerServiceDialogue} style={styles.button} />
      ) : (
        <Answer title="未解决" icon={ThumbsDown} onPress={leaveOpen} />
      )}
    </View>
  );
}

interface AnswerProps {
  title: string;
  icon: typeof ThumbsUp;
  isChosen?: boolean;
  onPress: () => void;
}

/**
 * The icon comes as a component, not an element, so that its colour can follow `isChosen`. It is
 * renamed because JSX reads a lower-case tag as a built-in element.
 */
const Answer = ({ title, icon: Icon, isChosen = false, onPress }: AnswerProps) => (
  <Touch
    aria-pressed={isChosen}
    onPress={onPress}
    style={[styles.button, styles.answer, isChosen && styles.chosen]}
  >
    <Icon size={size(18)} color={isChosen ? day.action : day.second} strokeWidth={1.6} />
    <Text size={16} tone={isChosen ? 'action' : 'text'}>
      {title}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: size(12), marginTop: size(16) },
  button: { flex: 1, paddingHorizontal: 0 },
  answer: {
    height: size(48),
    borderRadius: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    backgroundColor: day.card,
  },
  chosen: { backgroundColor: fade(day.action, 0.12) },
});
