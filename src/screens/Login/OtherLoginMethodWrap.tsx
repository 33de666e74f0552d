/*
 * Offers the phone number and, where the app is installed, WeChat as round buttons in a row. Both
 * presses pass the gate, which holds an action back until the agreements are accepted. WeChat then
 * also passes startLogin, which drops a second start that comes too soon; the phone entry merely
 * opens a page and does not need that.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import nativeBridge from '#/shell/nativeBridge';
import { Drawing } from '#/ui/Drawing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { weChatLogin } from './logins';
import type { Gate, StartLogin } from './types';

interface Props {
  gate: Gate;
  startLogin: StartLogin;
  openPhoneLogin: () => void;
}

export function OtherLoginMethodWrap({ gate, startLogin, openPhoneLogin }: Props) {
  const theme = useTheme();
  // False until the native side has answered, so the entry may appear a little later but is never
  // shown and then taken away.
  const [hasWeChat, setHasWeChat] = useState(false);
  useEffect(() => {
    // Without an answer the entry stays hidden.
    nativeBridge.isWXAppInstalled().then(setHasWeChat, () => {});
  }, []);

  return (
    <View style={styles.row}>
      <Method
        name="手机号"
        icon="M8 2h8a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2zM12 18h.01"
        color={theme.text}
        onPress={() => gate(openPhoneLogin)}
      />
      {hasWeChat && (
        <Method
          name="微信"
          icon="M12 3a9 9 0 0 1 0 18c-1.6 0-3-.4-4.300-1.100L3 21l1.200-4.500A9 9 0 0 1 12 3z"
          color={theme.good}
          onPress={() => gate(() => startLogin(weChatLogin))}
        />
      )}
    </View>
  );
}

interface MethodProps {
  name: string;
  /**
   * Path data of an SVG shape, drawn as an outline in a box of 24 units.
   */
  icon: string;
  color: string;
  onPress: () => void;
}

/**
 * Takes the circle's colour from the theme around it, so the buttons follow the mode that the page
 * sets.
 */
const Method = ({ name, icon, color, onPress }: MethodProps) => (
  <Touch onPress={onPress} style={styles.method}>
    <View style={[styles.circle, { backgroundColor: useTheme().page }]}>
      <Drawing size={size(20)} box={24} width={1.6} color={color} shapes={[{ d: icon }]} />
    </View>
    <Text size={12} tone="second">
      {name}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: size(48), marginTop: size(4) },
  method: { alignItems: 'center', gap: size(6) },
  circle: {
    width: touch,
    height: touch,
    borderRadius: touch / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
