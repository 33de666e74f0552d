/*
 * Renders the advice for a tool in two independent blocks: example questions, and lists of what
 * does and does not suit it. Both take their content from props and accept missing lists. The
 * examples disappear with their heading when there are none, while the guide keeps its card and
 * both titles.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { StyleSheet, View } from 'react-native';
import type { QuestionGuide } from '#/api/questions';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

export function AskSuggestCard({ examples }: Pick<QuestionGuide, 'examples'>) {
  if (!examples?.length) return null;
  return (
    <>
      <SectionTitle title="提问示例" />
      <Card style={styles.lines}>
        {examples.map((example, index) => (
          <Text key={index} size={13} tone="second" style={styles.example}>
            {example}
          </Text>
        ))}
      </Card>
    </>
  );
}

export const Guide = ({ suitableQuestions, unsuitableQuestions }: QuestionGuide) => (
  <>
    <SectionTitle title="提问指南" />
    <Card style={styles.groups}>
      <Entries title="适合问" entries={suitableQuestions} Icon={CircleCheck} color={day.goodText} />
      <Entries title="不适合问" entries={unsuitableQuestions} Icon={CircleX} color={day.danger} />
    </Card>
  </>
);

interface EntriesProps {
  title: string;
  entries?: string[] | null;
  /**
   * Typed by one of the two icons, so that either can be passed in.
   */
  Icon: typeof CircleCheck;
  color: string;
}

/**
 * A null or missing list leaves just the title.
 */
const Entries = ({ title, entries, Icon, color }: EntriesProps) => (
  <View style={styles.lines}>
    <Text bold>{title}</Text>
    {entries?.map((entry, index) => {
      // Splits at the full-width colon, not the ASCII one. "感情：近况" gives "感情" in bold and "近况"
      // after it; the colon is written again below because `split` removes it.
      const [head, detail] = entry.split('：');
      return (
        <View key={index} style={styles.entry}>
          <View style={styles.icon}>
            <Icon size={size(15)} color={color} />
          </View>
          <Text size={13} tone="second" style={styles.words}>
            <Text bold tone="text">{`${head}：`}</Text>
            {detail}
          </Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  groups: { gap: size(16) },
  lines: { gap: size(10) },
  example: { paddingLeft: size(10), borderLeftWidth: 2, borderLeftColor: '#E4D9FB' },
  entry: { flexDirection: 'row', gap: size(6) },
  icon: { marginTop: size(3) },
  words: { flex: 1 },
});
