/*
 * Lays out pillars as columns and the given rows as lines, where each row's own words function
 * says what a pillar contributes to it. The number of columns picks one of two sets of sizes for
 * the whole table. In rows marked as explained, the name and the words can be tapped; the tapped
 * text is sent to the server, and the post it answers with is opened.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { getPostIdByText } from '#/api/birthCalendar';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import type { Pillar } from './pillars';
import type { TableRow } from './rows';

interface Column {
  /**
   * Also the React key of the column, so no two columns of a table may share a title.
   */
  title: string;
  /** Without one the column stays empty. */
  pillar?: Pillar;
  /** A line parts it from the next one. */
  isLast?: boolean;
}

interface Props {
  columns: Column[];
  rows: TableRow[];
}

/** Opens the post about a word of the chart, if there is one and the person is still here. */
function useTermPosts() {
  const navigation = useNavigation();
  return async (text: string) => {
    // A failed request becomes an undefined reply, so a tap then simply does nothing.
    const reply = await getPostIdByText({ text }).catch(() => undefined);
    // Asked after the answer, not before the request: the person may have gone to another screen
    // meanwhile, and the post must not open on top of that.
    if (reply?.success && navigation.isFocused())
      NavigationService.navigate('BlogDetail', { postId: reply.content });
  };
}

/** Pillars side by side; more than four stand closer together. */
export function PillarTable({ columns, rows }: Props) {
  const handlePostDetailInfo = useTermPosts();
  // The four pillars of a birth alone are roomy; with a period and a year there are six columns,
  // and the table is dense.
  const isDense = columns.length > 4;
  const looks = isDense ? dense : roomy;
  const label = [styles.label, { width: looks.label }];
  // The head and the body use the same cell style, so the columns and the parting line stay in one
  // line all the way down.
  const cell = ({ isLast }: Column) => [styles.cell, isLast && styles.last];

  return (
    <View role="table">
      <View role="row" style={styles.row}>
        <View style={label} />
        {columns.map((column) => (
          <View key={column.title} role="columnheader" style={cell(column)}>
            <Text bold center style={looks.plain}>
              {column.title}
            </Text>
          </View>
        ))}
      </View>
      {rows.map(({ label: name, words, look = 'plain', explained }, index) => {
        // Undefined for rows without an explanation, which makes Word draw plain text.
        const open = explained ? handlePostDetailInfo : undefined;
        // The count starts at 0, so the first, third and fifth rows are shaded.
        return (
          <View key={name} role="row" style={[styles.row, index % 2 === 0 && styles.shaded]}>
            <View role="rowheader" style={label}>
              <Word text={name} isAlone style={looks.small} onPress={open} />
            </View>
            {columns.map((column) => (
              <View key={column.title} role="cell" style={cell(column)}>
                {column.pillar &&
                  words(column.pillar).map(({ text, color }, line, { length }) => (
                    <Word
                      key={line}
                      text={text}
                      isAlone={length === 1}
                      isLarge={look === 'large'}
                      style={[looks[look], color ? { color } : undefined]}
                      onPress={open}
                    />
                  ))}
              </View>
            ))}
          </View>
        );
      })}
    </View>
  );
}

interface WordProps {
  text: string;
  /**
   * Larger words are also set in bold serif.
   */
  isLarge?: boolean;
  /** All of the cell is its own, for the finger too. */
  isAlone: boolean;
  /**
   * Comes after the default ink, so a colour given here wins.
   */
  style: TextStyle | (TextStyle | undefined)[];
  onPress?: (text: string) => void;
}

function Word({ text, isLarge, isAlone, style, onPress }: WordProps) {
  const word = (
    <Text serif={isLarge} bold={isLarge} center style={[styles.ink, style]}>
      {text}
    </Text>
  );
  // An empty word gets no touch area, as there would be nothing to look up.
  if (!onPress || !text) return word;
  return (
    <Touch onPress={() => onPress(text)} style={[styles.term, isAlone && styles.alone]}>
      <View style={styles.underlined}>{word}</View>
    </Touch>
  );
}

/** Chinese below 10 cannot be read, on however narrow a phone. */
const letters = (length: number, line: number): TextStyle => ({
  fontSize: Math.max(10, size(length)),
  lineHeight: Math.max(10, size(length)) * line,
});

/**
 * The names plain, small and large are the looks a row can ask for, so both sets must have all
 * three.
 */
const roomy = {
  label: size(44),
  plain: letters(14, 1.5),
  small: letters(13, 1.5),
  large: letters(28, 1.2),
};
/**
 * Where size(10.5) comes to less than 10, the letters stay at 10 and their lines at 10 × 1.5 = 15.
 */
const dense = {
  label: size(25),
  plain: letters(11.5, 1.5),
  // Four signs must fit on the narrowest phone.
  small: { ...letters(10.5, 1.5), letterSpacing: -0.5 },
  large: letters(21, 1.2),
};

const ink = 'rgba(0, 0, 0, 0.9)';

/**
 * Labels have a fixed width from the chosen set, and the cells share what is left equally.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: touch },
  shaded: { backgroundColor: '#FAF8F5' },
  label: { justifyContent: 'center' },
  cell: { flex: 1, justifyContent: 'center', paddingVertical: size(4) },
  last: { borderRightWidth: 1, borderRightColor: '#EADFD2' },
  ink: { color: ink },
  term: { alignItems: 'center', paddingVertical: size(4) },
  alone: { flexGrow: 1, justifyContent: 'center' },
  // Says that there is more to read.
  underlined: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#00000038' },
});
