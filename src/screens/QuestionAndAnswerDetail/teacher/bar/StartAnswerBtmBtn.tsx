import ScrollText from 'lucide-react-native/icons/scroll-text';
import { StyleSheet, View } from 'react-native';
import { startAnswer } from '#/api/answering';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';
import { type AnsweringProps, RecordingBtm } from './RecordingBtm';

interface Props extends AnsweringProps {
  /** The question is finished, or not known yet. */
  hideSubmitBtn: boolean;
  /** Loads the question again. */
  onUpdate: () => Promise<void>;
  onViewIntroduction: (show: true) => void;
}

/** The bar at the lower edge: first the way into an answer, then its recorder and text field. */
export function StartAnswerBtmBtn({ hideSubmitBtn, onUpdate, onViewIntroduction, ...rest }: Props) {
  if (hideSubmitBtn) return null;

  async function handleStartAnswer() {
    // A call that got no reply has told the user so.
    const reply = await startAnswer(rest.questionId).catch(() => undefined);
    if (reply?.errorMsg) showToast(reply.errorMsg);
    // Also without a reply: the answer may have begun all the same.
    await onUpdate();
  }

  return (
    <View style={styles.bar}>
      {rest.questionStatus === QUESTION_STATUS.PENDING ? (
        <View style={styles.start}>
          <Touch onPress={() => onViewIntroduction(true)} style={styles.notice}>
            <ScrollText size={size(20)} color={day.text} strokeWidth={1.6} />
            <Text size={12} tone="second">
              须知
            </Text>
          </Touch>
          <Button title="开始解答" onPress={handleStartAnswer} style={styles.wide} />
        </View>
      ) : (
        <RecordingBtm {...rest} onAnswer={onUpdate} />
      )}
      <BottomNavBarPlaceholderCompat />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderColor: day.line, backgroundColor: day.card },
  start: {
    flexDirection: 'row',
    gap: space.gap,
    paddingHorizontal: space.margin,
    paddingVertical: size(10),
  },
  notice: { width: touch, alignItems: 'center', justifyContent: 'center' },
  wide: { flex: 1 },
});
