/*
 * The parts that the tables of a chart's figures are built from. A table draws its headings from
 * the columns and then its children, without looking at them; the two line up because both are
 * flex cells that share the width by number. TextCell and SymbolCell wrap their content in Cell,
 * and a row or a text cell can dim under a finger through Pressed, which carries no handler.
 */
import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';

interface Column {
  /**
   * Also the React key of the heading, so two columns of a table may not have the same name.
   */
  name: string;
  /** Its share of the width; 1 when absent. */
  width?: number;
}

interface TableProps {
  title: string;
  columns: Column[];
  children: ReactNode;
}

/** A card with rows of centred columns. */
export const Table = ({ title, columns, children }: TableProps) => (
  <Card style={styles.card}>
    <Text size={16} bold role="heading" style={styles.title}>
      {title}
    </Text>
    <View style={styles.row}>
      {columns.map(({ name, width = 1 }) => (
        <TextCell key={name} text={name} width={width} tone="second" />
      ))}
    </View>
    {children}
  </Card>
);

interface RowProps {
  children: ReactNode;
  /** Answers a finger; there is nothing behind it yet. */
  touchable?: boolean;
}

/**
 * The line is on top of each row, which parts the first one from the headings as well.
 */
export function Row({ children, touchable }: RowProps) {
  const theme = useTheme();
  // The later style wins, so a row is at least size(40) high, while the headings keep the size(36)
  // of styles.row.
  const style = [styles.row, styles.line, { borderTopColor: theme.line }];
  return touchable ? (
    <Pressed style={style}>{children}</Pressed>
  ) : (
    <View style={style}>{children}</View>
  );
}

interface CellProps {
  children?: ReactNode;
  width?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * The caller's style comes last and so wins over the centring and the share of the width.
 */
export const Cell = ({ children, width = 1, style }: CellProps) => (
  <View style={[styles.cell, { flex: width }, style]}>{children}</View>
);

interface TextCellProps extends CellProps {
  /**
   * When undefined, the cell stays in its place without words, and those after it do not shift.
   */
  text?: string | number;
  tone?: ComponentProps<typeof Text>['tone'];
  touchable?: boolean;
}

/**
 * Width and style go on to Cell, so they act on the cell and not on the text.
 */
export function TextCell({ text, tone, touchable, ...cell }: TextCellProps) {
  const words = (
    <Text size={12} tone={tone} center>
      {text}
    </Text>
  );
  // The cell centres its content, which would shrink the pressed area to the words; styles.target
  // stretches it over the whole cell.
  return (
    <Cell {...cell}>{touchable ? <Pressed style={styles.target}>{words}</Pressed> : words}</Cell>
  );
}

/** The symbol for a glyph letter. The chart that leads here has loaded the font. */
export const PointSymbol = ({ letter }: { letter: string }) => (
  <Text size={16} center style={styles.symbol}>
    {letter}
  </Text>
);

export const SymbolCell = ({ letter, ...cell }: CellProps & { letter: string }) => (
  <Cell {...cell}>
    <PointSymbol letter={letter} />
  </Cell>
);

/** Dims under a finger, and is no button for those who hear the page. */
const Pressed = ({ children, style }: CellProps) => (
  <Touch role="none" focusable={false} style={style}>
    {children}
  </Touch>
);

/**
 * With a basis of 0 the content has no say in the width of a column: a share of 2 beside 1 and 1
 * gets half of the row.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: size(4), paddingBottom: size(4) },
  title: { paddingHorizontal: size(10), paddingBottom: size(4) },
  row: { flexDirection: 'row', alignItems: 'stretch', minHeight: size(36) },
  line: { borderTopWidth: 1, minHeight: size(40) },
  cell: { flexBasis: 0, alignItems: 'center', justifyContent: 'center' },
  target: { alignSelf: 'stretch', flex: 1, justifyContent: 'center' },
  symbol: { fontFamily: 'vozovedo' },
});
