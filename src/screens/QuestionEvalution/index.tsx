/*
 * Lets a customer rate the answer to one question, with the question and its counsellor above the
 * form. The question id from the route feeds two hooks: one loads the detail, the other holds the
 * entry and sends it. Neither waits for the other, so a failed load just puts a retry in place of
 * the question, while the form below stays usable.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CUSTOMER_QUESTION_DETAIL } from '#/api/answering';
import type { Id } from '#/api/calls';
import { EvaluationFields } from '#/features/questions/EvaluationFields';
import { ToolLine } from '#/features/questions/subject/QuestionTitle';
import {
  type QuestionDetailState,
  useQuestionDetail,
} from '#/features/questions/useQuestionDetail';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Checkbox } from '#/ui/Checkbox';
import { Screen } from '#/ui/Screen';
import { LoadAgain } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { useEvaluation } from './useEvaluation';

export default function QuestionEvalution() {
  const { questionId = '' } =
    useRoute<RouteProp<{ QuestionEvalution?: { questionId?: Id } }>>().params ?? {};
  // The key makes React build `Evaluation` afresh for another id, so the stars, the text and the
  // sent flag of one question cannot carry over to the next.
  return <Evaluation key={questionId} questionId={questionId} />;
}

function Evaluation({ questionId }: { questionId: Id }) {
  const detail = useQuestionDetail({ path: CUSTOMER_QUESTION_DETAIL, questionId });
  const form = useEvaluation(questionId);

  // `form` is spread into the fields, so the names that `useEvaluation` returns must match the
  // props there. The checkbox writes to the same entry through `change`, passing just its own
  // field.
  return (
    <Screen scroll>
      <Card style={styles.card}>
        <Counsellor {...detail.consultantInfo} />
        {detail.hasFailed ? (
          <View style={styles.question}>
            <LoadAgain onPress={detail.fetchDetail} />
          </View>
        ) : (
          <QuestionTitle {...detail.questionData} />
        )}
        <View style={styles.divider} />
        <Text size={16} bold center>
          您对本次咨询师的服务满意吗?
        </Text>
        <EvaluationFields {...form} evaluateType={1} maxLength={60} />
      </Card>
      <Checkbox
        label="匿名提交评价"
        checked={form.entry.isAnonymous}
        onChange={(isAnonymous) => form.change({ isAnonymous })}
      />
      <Button title="提交评价" onPress={form.handleSubmit} />
    </Screen>
  );
}

/**
 * The avatar appears only with a name, but the row has a fixed height, so nothing below moves when
 * the detail arrives.
 */
const Counsellor = ({
  consultantAvatar,
  consultantName,
}: QuestionDetailState['consultantInfo']) => (
  <View style={styles.counsellor}>
    {consultantName ? (
      <Avatar uri={consultantAvatar} name={consultantName} size={32} round />
    ) : null}
    <Text size={16} bold numberOfLines={1} style={styles.name}>
      {consultantName ?? ''}
    </Text>
  </View>
);

/**
 * Also drawn before the detail has come: missing texts are drawn empty, and the minimum height of
 * the block holds their room.
 */
const QuestionTitle = (data: QuestionDetailState['questionData']) => (
  <View style={styles.question}>
    <Text size={18} bold>
      {data.question ?? ''}
    </Text>
    <Text size={12} tone="third">
      {data.payTime ?? ''}
    </Text>
    <ToolLine avatar={data.consultTypeTag} title={data.consultTypeName} />
  </View>
);

const styles = StyleSheet.create({
  card: { marginVertical: size(8), padding: space.margin, gap: space.gap },
  counsellor: { height: size(32), flexDirection: 'row', alignItems: 'center', gap: size(8) },
  name: { maxWidth: size(200) },
  /** As high as it will be, so that the stars do not move from under a finger. */
  question: { minHeight: size(81), gap: size(6) },
  divider: { height: 1, marginVertical: size(4), backgroundColor: day.line },
});
