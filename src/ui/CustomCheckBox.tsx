import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { Text } from './Text';
import { Touch } from './Touch';
import { useTheme } from './theme';
import { fade } from './tokens';

interface Props {
  label?: string;
  value?: boolean;
  disabled?: boolean;
  /** In design lengths. */
  iconSize?: number;
  onChange?: (value: boolean) => void;
  /** In place of the drawn circles. */
  checkedImage?: ImageSourcePropType;
  uncheckedImage?: ImageSourcePropType;
  /** What a screen reader says where no label is shown. */
  'aria-label'?: string;
}

/** A round box to tick; its caller keeps the value. */
export function CustomCheckBox({
  label,
  value = false,
  disabled = false,
  iconSize = 20,
  onChange,
  checkedImage,
  uncheckedImage,
  'aria-label': spoken,
}: Props) {
  const side = size(iconSize);
  const picture = value ? checkedImage : uncheckedImage;
  return (
    <Touch
      role="checkbox"
      aria-checked={value}
      label={spoken ?? label}
      disabled={disabled}
      onPress={() => onChange?.(!value)}
      style={styles.line}
    >
      {picture ? (
        <Image source={picture} style={{ width: side, height: side }} />
      ) : (
        <Circle side={side} ticked={value} />
      )}
      {label ? <Text>{label}</Text> : null}
    </Touch>
  );
}

function Circle({ side, ticked }: { side: number; ticked: boolean }) {
  const theme = useTheme();
  const color = ticked ? theme.action : fade(theme.third, 0.8);
  return (
    <View
      style={[
        styles.circle,
        { width: side, height: side, borderRadius: side / 2, borderColor: color },
        ticked && { backgroundColor: color },
      ]}
    >
      {ticked && <Glyph name="check" size={side * 0.66} width={3} color={theme.onAction} />}
    </View>
  );
}

const styles = StyleSheet.create({
  /** A finger needs more than it sees; rows are laid out by what is seen. */
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    padding: 14,
    margin: -14,
  },
  circle: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
});
