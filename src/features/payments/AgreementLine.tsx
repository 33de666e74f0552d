import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { Text } from '#/ui/Text';
import { touch } from '#/ui/tokens';

interface Props {
  agreed: boolean;
  onChange: (agreed: boolean) => void;
  /** Of the agreement, without its brackets. */
  title: string;
  onOpen: () => void;
  text?: string;
}

/** What a buyer has to tick, with the way to read it; stands under the pay button. */
export const AgreementLine = ({
  agreed,
  onChange,
  title,
  onOpen,
  text = '已阅读并同意',
}: Props) => (
  <View style={styles.line}>
    <CustomCheckBox
      iconSize={16}
      value={agreed}
      onChange={onChange}
      aria-label={`${text}《${title}》`}
    />
    <Text size={12} tone="second" onPress={() => onChange(!agreed)} style={styles.words}>
      {text}
    </Text>
    <Text size={12} tone="action" role="link" onPress={onOpen} style={[styles.words, styles.link]}>
      {`《${title}》`}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: {
    minHeight: touch,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
  /** A finger needs more than it sees. */
  words: { paddingVertical: 13 },
  link: { marginLeft: size(-4) },
});
