/*
 * Shows one help question with its answer and pictures, loaded by the id in the route. The outer
 * component only reads the id, and the inner one loads and draws. The feedback buttons stand below
 * in either case, whether the answer or the error state is shown.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { queryFaqDetail } from '#/api/help';
import { size } from '#/platform/windowSize';
import { AutoSizedImage } from '#/ui/AutoSizedImage';
import { Card } from '#/ui/Card';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { SolutionButtons } from './SolutionButtons';

export default function CustomerServiceProblemDetail() {
  // A route opened without params, or without an id, gives undefined here, and the query is still
  // made with it.
  const questionId = useRoute<RouteProp<{ page?: { questionId?: Id } }>>().params?.questionId;
  // The key remounts the page when the id changes, so no content or failure of the previous
  // question is carried over.
  return <Problem key={questionId} questionId={questionId} />;
}

function Problem({ questionId }: { questionId?: Id }) {
  // `load` is handed to the error state, so a retry repeats the query for the same id.
  const { content: detail, hasFailed, load } = useLoaded(() => queryFaqDetail(questionId));
  return (
    <Screen title="问题详情" scroll>
      {hasFailed ? (
        <ErrorState onRetry={load} />
      ) : (
        <RefundPolicy
          questionTitle={detail?.question ?? ''}
          questionAnswer={detail?.answer ?? ''}
          questionImgList={detail?.images ?? []}
        />
      )}
      <SolutionButtons />
    </Screen>
  );
}

/**
 * Until the detail is there, these are empty texts and an empty list, so the card can be drawn
 * without null checks. The pictures are keyed by their place, which lets one URL occur twice.
 */
interface AnswerProps {
  questionTitle: string;
  questionAnswer: string;
  questionImgList: string[];
}

/** Any question with its answer. */
const RefundPolicy = ({ questionTitle, questionAnswer, questionImgList }: AnswerProps) => (
  <Card style={styles.card}>
    <Text size={17} bold tone="action">
      {questionTitle}
    </Text>
    <Text style={styles.answer}>{questionAnswer}</Text>
    {questionImgList.map((imageUrl, place) => (
      <View key={place} style={styles.picture}>
        <AutoSizedImage imageUrl={imageUrl} width={size(214)} color={day.action} />
      </View>
    ))}
  </Card>
);

const styles = StyleSheet.create({
  card: { marginTop: space.gap, padding: size(16), gap: size(12) },
  answer: { fontSize: size(15), lineHeight: size(25) },
  picture: { width: size(214), borderRadius: size(12), overflow: 'hidden' },
});
