import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { Text } from '#/ui/Text';
import { touch } from '#/ui/tokens';
import { serviceAgreement } from './serviceAgreement';

interface Props {
  /** Of the button; without it the agreement's line stands alone. */
  text?: string;
  handleClick?: () => unknown;
  /** Asks to agree first. */
  openModal?: () => void;
  isRredArgeement: boolean;
  setIsRredArgeement: (agreed: boolean) => void;
  goArgeement: () => void;
}

/** The foot of an order for a counsellor's service: the button, and what the customer agrees to. */
export const BottomBar = ({
  text,
  handleClick,
  openModal,
  isRredArgeement: agreed,
  setIsRredArgeement: setAgreed,
  goArgeement,
}: Props) => (
  <View>
    {text ? <Button title={text} onPress={agreed ? handleClick : openModal} /> : null}
    <View style={styles.line}>
      <CustomCheckBox
        iconSize={14}
        value={agreed}
        onChange={setAgreed}
        aria-label={`同意《${serviceAgreement.title}》`}
      />
      <Text
        size={11}
        tone="second"
        onPress={() => setAgreed(!agreed)}
        style={[styles.words, styles.first]}
      >
        同意
      </Text>
      <Text size={11} tone="action" role="link" onPress={goArgeement} style={styles.words}>
        {`《${serviceAgreement.title}》，`}
      </Text>
      <Text size={11} tone="second">
        承诺理性对待服务内容
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  line: {
    minHeight: touch,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
  },
  first: { marginLeft: size(5) },
  /** A finger needs more than it sees. */
  words: { paddingVertical: 13 },
});
