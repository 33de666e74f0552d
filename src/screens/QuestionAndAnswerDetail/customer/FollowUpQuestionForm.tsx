import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { checkTextNew } from '#/api/moderation';
import { QuestionType } from '#/api/questionRecords';
import { submitMasterQuestion } from '#/api/questions';
import { timesAsked } from '#/features/questions/followUp/timesAsked';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Drawer, Header } from '#/ui/Drawer';
import { useKeyboardHeight } from '#/ui/hooks/useKeyboardHeight';
import { Input } from '#/ui/Input';
import { useInsets } from '#/ui/Screen';
import { day, fade, space } from '#/ui/tokens';

export interface FollowUpTarget {
  /** Of the answer that is followed up. */
  questionId: Id;
  counselorUserId: Id;
  /** Until when it is free, as it is shown. */
  probeTime?: string | null;
}

interface Props {
  /** The form is open while there is one. */
  target?: FollowUpTarget;
  consultType: number;
  onClose: () => void;
  onSuccess: () => void;
}

const FAILED = '追问失败,请稍后再试';

/** Answers what kept the follow-up from being asked, or nothing. */
async function send(content: string, target: FollowUpTarget, consultType: number) {
  const isSameUser = rememberUser();
  const check = await checkTextNew(content);
  if (check.content) return '内容包含违规词汇，请修改后再提交';
  if (!isSameUser()) return FAILED;
  const { questionId, counselorUserId } = target;
  try {
    const reply = await submitMasterQuestion({
      questionType: QuestionType.FOLLOW_UP,
      parentQuestionId: questionId,
      consultType,
      content,
      counselorUserId,
    });
    if (!reply.content) return reply.errorMsg || '提交失败';
  } catch {
    // It may have arrived, with only the reply lost: the question tells.
    if (!(await timesAsked({ questionId, submitContent: content }))) return FAILED;
  }
}

/** The one follow-up that comes with an answer. Its text is kept for as long as the page lives. */
export function FollowUpQuestionForm({ target, consultType, onClose, onSuccess }: Props) {
  const [text, setText] = useState('');
  const keyboard = useKeyboardHeight();
  const below = Math.max(useInsets().bottom, keyboard - size(16));

  async function submit() {
    Keyboard.dismiss();
    const content = text.trim();
    if (!content) return showToast('请输入追问问题');
    if (!target) return;
    showLoading();
    const problem = await send(content, target, consultType).catch(() => FAILED);
    hideLoading();
    if (!problem) onSuccess();
    showToast(problem ?? '提交成功');
  }

  return (
    <Drawer visible={Boolean(target)} drawerHeight="auto" hideHeader onClose={onClose}>
      <Header title="输入追问问题" onClose={onClose} />
      <View style={[styles.form, { marginBottom: below }]}>
        <Input
          multiline
          maxLength={200}
          value={text}
          onChangeText={setText}
          placeholder="请输入和当前问题或解读相关的追问问题，不相关的追问咨询师无法提供解答"
        />
        <Button
          title="提交追问"
          note={`${target?.probeTime ?? ''}前可免费追问1次`}
          color={text ? undefined : fade(day.action, 0.45)}
          onPress={submit}
        />
      </View>
    </Drawer>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: space.margin, paddingBottom: size(24), gap: size(16) },
});
