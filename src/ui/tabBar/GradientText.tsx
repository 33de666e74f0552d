/*
 * Draws a tab's label, shaded while the tab is focused and plain grey otherwise, with the first
 * shade chosen by the theme around it.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { ShadedText } from '../ShadedText';
import { Text } from '../Text';
import { useTheme } from '../theme';

/** The label of a tab. */
export function GradientText({ text, isFocused }: { text: string; isFocused: boolean }) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      {isFocused ? (
        // The deep violet would drown in a dark bar.
        <ShadedText text={text} from={theme.night ? '#C9B6FF' : '#453093'} to="#F3B8E4" />
      ) : (
        <Text style={styles.label}>{text}</Text>
      )}
    </View>
  );
}

/**
 * The row's height is fixed, so the icon above does not shift when focus swaps one kind of text
 * for the other.
 */
const styles = StyleSheet.create({
  row: { height: size(15), flexDirection: 'row' },
  label: { fontSize: size(10), lineHeight: size(15), fontWeight: '500', color: '#A4A1AD' },
});
