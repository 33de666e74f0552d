import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { AgreementUrlType } from '#/shell/constants';
import { Text } from '#/ui/Text';

/** What the carrier says of this phone; empty texts until it has answered. */
export interface CarrierInfo {
  phone: string;
  /** The carrier's own agreement, which its login needs. */
  protocolName: string;
  protocolUrl: string;
}

interface Props {
  /** What is said of the agreements. */
  text: string;
  carrier: CarrierInfo;
  size: number;
  tone?: 'second';
  /** Stands before the first word. */
  children?: ReactNode;
}

/** One sentence with the agreements as links. A name goes to the next line as a whole. */
export function Agreements({ text, carrier, size, tone, children }: Props) {
  const { protocolName, protocolUrl } = carrier;
  const link = (name: string, url: string) => (
    <Text
      size={size}
      tone="action"
      role="link"
      onPress={() =>
        NavigationService.navigate('WebViewContainer', { uri: encodeURIComponent(url) })
      }
      style={styles.part}
    >
      {`《${name}》`}
    </Text>
  );
  const words = (part: string) => (
    <Text size={size} tone={tone} style={styles.part}>
      {part}
    </Text>
  );
  return (
    <View style={styles.sentence}>
      {children}
      {words(text)}
      {link('用户协议', AgreementUrlType.UserAgreement)}
      {words('和')}
      {link('隐私政策', AgreementUrlType.PrivacyPolicy)}
      {protocolName && protocolUrl ? link(protocolName, protocolUrl) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  sentence: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
  },
  part: { paddingVertical: 2 },
});
