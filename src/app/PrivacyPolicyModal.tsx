/*
 * Lays a consent dialog over the whole area of its parent while modalVisible is set. It keeps no
 * state of its own: links and consent go out through the callbacks, and refusal asks the shell to
 * exit. The dialog stays until the parent clears modalVisible, so a second tap on the consent
 * button can call onAgree again.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { AgreementUrlType } from '#/shell/constants';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';

interface Props {
  modalVisible?: boolean;
  /**
   * The result is not awaited here; waiting for slow work and ignoring repeated calls are up to
   * the parent.
   */
  onAgree?: () => unknown;
  /** Takes the address of an agreement. */
  handleLinkPress?: (url: string) => void;
}

/** Asks for consent before anything else starts. As a page of its own it is empty. */
export function PrivacyPolicyModal({ modalVisible, onAgree, handleLinkPress }: Props) {
  if (!modalVisible) return null;

  // Builds a tappable piece of text inside the sentence; without handleLinkPress a tap does
  // nothing.
  const link = (text: string, url: string) => (
    <Text tone="action" role="link" onPress={() => handleLinkPress?.(url)}>
      {text}
    </Text>
  );
  return (
    <Theme mode="day">
      <View style={styles.backdrop}>
        <View role="dialog" aria-modal aria-label="隐私政策协议" style={styles.card}>
          <Text size={18} bold center role="heading">
            隐私政策协议
          </Text>
          <ScrollView style={styles.scroll}>
            <Text style={styles.text}>
              请你务必审慎阅读、充分理解“服务协议”和“隐私政策”各条款，包括但不限于：为了更好的向你提供服务，我们需要收集你的设备标识、操作日志等信息用于分析、优化应用性能。
              {link('《服务协议》', AgreementUrlType.UserAgreement)}和
              {link('《隐私政策》', AgreementUrlType.PrivacyPolicy)}
              了解详细信息。如果你同意，请点击下面按钮开始接受我们的服务。
            </Text>
          </ScrollView>
          <View style={styles.buttons}>
            <Button
              title="暂不同意"
              look="quiet"
              style={styles.button}
              onPress={() => void nativeSyncMethod('exitApp')}
            />
            <Button title="同意并接受" style={styles.button} onPress={onAgree} />
          </View>
        </View>
      </View>
    </Theme>
  );
}

/**
 * The card's limit is worked out once, when the module loads: a window 800 high gives at most 640.
 * The scroll area takes no more room than its text needs and is the part that shrinks at that
 * limit, which keeps the buttons in view below it.
 */
const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  card: {
    width: '90%',
    maxHeight: windowSize.height * 0.8,
    paddingHorizontal: size(20),
    paddingTop: size(24),
    paddingBottom: size(20),
    gap: size(12),
    borderRadius: radius.hero,
    backgroundColor: day.card,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  text: { color: '#5C5B6E', lineHeight: size(23) },
  buttons: { flexDirection: 'row', gap: space.gap, marginTop: size(8) },
  button: { flex: 1, paddingHorizontal: size(8) },
});
