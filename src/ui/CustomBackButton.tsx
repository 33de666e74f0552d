import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { Glyph } from './Glyph';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { night } from './tokens';

interface Props {
  /** "block" is for dark headers. */
  type?: string;
  /** In place of going back. */
  onPress?: () => void;
}

/** At the left end of a navigator's header, which also hands it properties of its own. */
export function CustomBackButton({ type = '', onPress }: Props) {
  const navigation = useNavigation();
  const theme = useTheme();
  const goBack = () => navigation.canGoBack() && navigation.goBack();
  return (
    <Touch label="返回" onPress={onPress ?? goBack} style={styles.target}>
      <Glyph name="back" size={28} color={type === 'block' ? night.text : theme.text} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  target: { width: 44, height: 44, paddingLeft: 8, justifyContent: 'center' },
});
