/*
 * Heads a question's page: the tool's picture and name, then the question, then its time. ToolLine
 * is exported as well, so the first row can stand alone.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Chip } from '#/ui/Chip';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

interface ToolProps {
  /** The picture and the name of the question's tool. */
  avatar?: string | null;
  title?: string | null;
  /**
   * Counts as 0 when left out. The chip appears from 2 on, so 0 and 1 look the same.
   */
  numberOfPeopleAnswer?: number;
}

/**
 * An empty avatar becomes undefined, just like null. The comparison with 1 matters: a bare count
 * before && would put a loose 0 into the View, which React Native rejects outside a Text.
 */
export const ToolLine = ({ avatar, title, numberOfPeopleAnswer = 0 }: ToolProps) => (
  <View style={styles.tool}>
    <Image source={avatar || undefined} style={styles.picture} />
    <Text bold>{title ?? ''}</Text>
    {numberOfPeopleAnswer > 1 && <Chip title="一对多" look="action" />}
  </View>
);

interface Props extends ToolProps {
  question?: string | null;
  time?: string | null;
}

/** Like the other blocks of a question's page it keeps the page's margins by itself. */
export const QuestionTitle = ({ question, time, ...tool }: Props) => (
  <View style={styles.header}>
    <ToolLine {...tool} />
    <Text size={20} bold selectable>
      {question ?? ''}
    </Text>
    <Text size={12} tone="third">
      {time ?? ''}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  header: { padding: space.margin, gap: size(8) },
  tool: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  picture: { width: size(24), height: size(24), borderRadius: size(6) },
});
