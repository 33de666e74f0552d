import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';

interface Props {
  title: string;
  /** The one button of the bar. */
  action: string;
  onAction: () => void;
  onBack?: () => void;
  hint?: string;
  children: ReactNode;
}

/** Ten of them fit the smallest phone without scrolling. */
export const ROW_HEIGHT = size(54);

/** The frame of the three pages on which a counsellor keeps their phrases. */
export const PhrasesPage = ({ title, action, onAction, onBack, hint, children }: Props) => (
  <Screen
    mode="day"
    title={title}
    onBack={onBack}
    right={
      <Touch onPress={onAction} style={styles.action}>
        <Text size={16} bold tone="action">
          {action}
        </Text>
      </Touch>
    }
  >
    {hint && (
      <Text size={12} tone="second" style={styles.hint}>
        {hint}
      </Text>
    )}
    {children}
  </Screen>
);

export const PhraseRow = ({ content, right }: { content: string; right?: ReactNode }) => (
  <View style={styles.row}>
    <Text size={15} numberOfLines={1} style={styles.words}>
      {content}
    </Text>
    {right}
  </View>
);

const styles = StyleSheet.create({
  // As far beyond the bar's side as keeps the title in the middle.
  action: {
    height: touch,
    marginLeft: -size(12),
    paddingHorizontal: size(12),
    justifyContent: 'center',
  },
  hint: { paddingHorizontal: space.margin, paddingVertical: size(8) },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
    paddingHorizontal: space.margin,
    borderBottomWidth: 1,
    borderColor: day.line,
    backgroundColor: day.card,
  },
  words: { flex: 1 },
});
