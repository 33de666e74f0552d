/*
 * Draws a bar that leads to the invitation pages, in one of two looks. It starts in the look for
 * new users, with a countdown, and changes once the server's check answers with the state for old
 * ones. That same state decides which page a press opens.
 */
import Gift from 'lucide-react-native/icons/gift';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { checkInviteActive } from '#/api/invitations';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';
import { Countdown } from './Countdown';
import type { SheetHost } from './sheetHost';

/** The activity for new users is over for this one. */
const OLD_USER = 3;

/** Offers questions for free to those who invite friends. */
export function BeginEquity({ setIsVisibleTarotPay, navigation }: SheetHost) {
  const theme = useTheme();
  // Any state but `OLD_USER` draws the look for new users, so the bar is there at once and needs
  // no loading state.
  const [state, setState] = useState(1);
  const isOld = state === OLD_USER;

  // Asks once, when the bar is mounted. An answer without content leaves the state at 1, just as a
  // failed request does.
  useEffect(() => {
    checkInviteActive().then(
      ({ content }) => content && setState(content.state),
      // The bar for new users stays.
      () => {},
    );
  }, []);
  // The sheet belongs to the screen that is being left, so it is closed before the navigation
  // starts.
  const open = () => {
    setIsVisibleTarotPay(false);
    navigation.navigate(isOld ? 'OldSharePage' : 'NewbieSharePage');
  };

  // Old users see the reward for each friend and a button-like label, new ones the countdown and
  // an arrow. The whole bar is one touch target in both looks.
  return (
    <Touch
      label="邀请好友"
      onPress={open}
      style={[styles.bar, { backgroundColor: fade(theme.action, 0.28) }]}
    >
      <Gift size={size(28)} color={theme.gold} strokeWidth={1.5} />
      <View style={styles.words}>
        <Text bold>{isOld ? '邀请好友' : '邀请好友，免费问询'}</Text>
        {isOld ? (
          <Text size={12} tone="second">
            每邀一位好友，可获 <Text tone="gold">1</Text> 次问询
          </Text>
        ) : (
          <Countdown />
        )}
      </View>
      {isOld ? (
        <View style={[styles.invite, { backgroundColor: theme.action }]}>
          <Text size={12} bold tone="onAction">
            邀请
          </Text>
        </View>
      ) : (
        <Glyph name="forward" size={20} color={theme.second} />
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: size(64),
    paddingVertical: size(8),
    paddingHorizontal: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    borderRadius: radius.card,
  },
  words: { flex: 1, gap: size(2) },
  invite: { paddingVertical: size(4), paddingHorizontal: size(14), borderRadius: size(14) },
});
