/*
 * Fetches the suggested questions once when it is mounted and lists them in two columns. The
 * questions are an extra to the report: a failure goes to the log, and the reader sees the heading
 * with nothing under it.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getLovePortraitQuestions } from '#/api/lovePortrait';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

/** What others ask a counsellor next; for reading only. */
export function QuestionsList() {
  // Empty until the answer comes, and it stays so after a failure.
  const [questions, setQuestions] = useState<string[]>([]);
  useEffect(() => {
    // Serves both ways of failing: a reply without `success` hands over its message, a rejected
    // call its reason.
    const log = (reason: unknown) => logger.error('获取问题列表失败', reason);
    // An answer that succeeds without content counts as an empty list, since `map` below needs an
    // array.
    getLovePortraitQuestions().then(
      ({ success, content, errorMsg }) => (success ? setQuestions(content ?? []) : log(errorMsg)),
      log,
    );
  }, []);

  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Text size={17} serif bold tone="gold" role="heading">
          猜你想问
        </Text>
        <Text size={12} tone="third">
          /向咨询师提问
        </Text>
      </View>
      <View style={styles.columns}>
        {questions.map((question, place) => (
          <View key={place} style={styles.question}>
            <View style={styles.dot} />
            <Text size={13} tone="second" numberOfLines={1} style={styles.words}>
              {question}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Two questions of 50% fill a row exactly, and the third wraps. That is why there is only a
 * `rowGap`: any gap between the columns would push the second question onto a row of its own.
 */
const styles = StyleSheet.create({
  block: { paddingVertical: size(8), gap: size(10) },
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: size(6) },
  columns: { flexDirection: 'row', flexWrap: 'wrap', rowGap: size(10) },
  question: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: size(6) },
  dot: { width: size(4), height: size(4), borderRadius: size(2), backgroundColor: night.gold },
  words: { flex: 1 },
});
