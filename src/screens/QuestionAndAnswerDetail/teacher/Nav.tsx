/*
 * Draws the title bar of the counsellor's page, with a way back and a button to submit the answer.
 * Every way of leaving that is handled here goes through `leave`, which closes the page at once or
 * asks first if an answer has been begun. The props that belong to the submission are passed
 * untouched to the button, which hands them to `onAnswerConfirm`.
 */
import { StyleSheet } from 'react-native';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { BackButton } from '#/ui/BackButton';
import { Button } from '#/ui/Button';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useDisableReturn } from '#/ui/hooks/useDisableReturn';
import { NavigationBar } from '#/ui/NavigationBar';
import { Text } from '#/ui/Text';
import { day, fade, titleBar } from '#/ui/tokens';
import { onAnswerConfirm, type Submission } from './submission';

interface Props extends Submission {
  hideSubmitBtn: boolean;
  disabledSubmit: boolean;
  /** An answer has been begun and not submitted: leaving is asked about. */
  isService: boolean;
}

/**
 * What is left in `submission` after the three flags is what `onAnswerConfirm` gets.
 */
export function Nav({ hideSubmitBtn, disabledSubmit, isService, ...submission }: Props) {
  const closePage = useClosePage();

  // Serves both the back button and the callback registered below, so the two ask alike.
  function leave() {
    if (!isService) return closePage();
    DialogUtils.showDialog({
      title: '订单尚未提交，是否离开？',
      cancelText: '确认离开',
      confirmText: '继续回答',
      onCancel: closePage,
      // To go on answering, nothing has to be done here: the page was never left.
      onConfirm: () => {},
    });
  }
  // A swipe cannot be asked about, so there is none meanwhile.
  useDisableReturn({ gestureEnabled: isIos ? !isService : isService }).registerCb(leave);

  return (
    <NavigationBar
      LeftContent={<BackButton onPress={leave} />}
      CenterContent={
        <Text role="heading" style={titleBar.type}>
          提问详情
        </Text>
      }
      RightContent={!hideSubmitBtn && <SubmitBtn disabled={disabledSubmit} {...submission} />}
    />
  );
}

/** While it is pale it still takes a tap, to say what is missing. */
const SubmitBtn = ({ disabled, ...submission }: Submission & { disabled: boolean }) => (
  <Button
    small
    title="提交"
    color={disabled ? fade(day.action, 0.35) : undefined}
    onPress={() => (disabled ? showToast('请完成解答后点击提交～') : onAnswerConfirm(submission))}
    style={styles.submit}
  />
);

const styles = StyleSheet.create({
  submit: { marginRight: size(8) },
});
