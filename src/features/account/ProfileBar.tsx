/*
 * Shows one value beside its title in a `Row` and hands a press on to the caller; it keeps no
 * state.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Row } from '#/ui/Row';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

interface Props {
  title: string;
  content: string;
  onPress: () => void;
}

/** One fact about a person, and the way to change it. */
export const ProfileBar = ({ title, content, onPress }: Props) => (
  <Row
    title={title}
    bold
    onPress={onPress}
    right={
      <View style={styles.end}>
        <Text tone="second" numberOfLines={1} style={styles.content}>
          {content}
        </Text>
        <Glyph name="forward" size={16} color={day.third} />
      </View>
    }
  />
);

/**
 * The right end takes at most three quarters of the width. Only the text may shrink there, so a
 * long value is cut while the glyph stays whole.
 */
const styles = StyleSheet.create({
  end: {
    maxWidth: '75%',
    height: size(64),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
  content: { flexShrink: 1 },
});
