/*
 * Adds the shell's unread private messages to the community's new likes, followers and comments,
 * and draws the sum as a badge. The shell pushes its count through a listener, while the community
 * count is polled at the pace the server sets. A registered function lets other code ask for the
 * community count at once. The view also passes the experiment switches on to the shell.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { FUNCTION_KEY_NEW_MSG, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { identityIsCustomer } from '#/session/identity';
import { isLogin } from '#/session/isLogin';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { nativeMethod } from '#/shell/nativeCalls';
import { afterDrawing } from '#/ui/afterDrawing';
import { Text } from '#/ui/Text';
import { useNewMessageCommunity } from './useNewMessageCommunity';

/** Private messages nobody has read, as the shell counts them. */
function useImCount() {
  const [count, setCount] = useState(0);
  useEffect(
    () =>
      nativeBridge.addListener('imUpdateBadgeSum', (text: string) => {
        try {
          // The badge may come as text or as a number. Anything that gives `NaN` becomes 0,
          // whereas unreadable JSON throws before the state is set and so keeps the last count.
          setCount(Number(JSON.parse(text).badge) || 0);
        } catch (error) {
          logger.debug('[im]Failed to parse params:', error);
        }
      }),
    [],
  );
  return count;
}

/** The shell's conversations follow the same experiments as our pages. */
function useExperimentsInShell() {
  const { ABTestSwitch } = useConfigSettings();
  // Depends on the switches as text, so a new object with the same content does not call the shell
  // again.
  useEffect(() => {
    const switches = { ...ABTestSwitch, communityAbTest: !identityIsCustomer() };
    nativeMethod('updateABTestSwitch', switches).catch(() => {}); // Written down by the call itself.
  }, [JSON.stringify(ABTestSwitch)]);
}

/** Asks again and again, but only while the tabs are in front. */
function useCommunityCount() {
  const { newMessageCount, requestNewMessageCommunity } = useNewMessageCommunity();
  // A ref, because `poll` lives as long as the tabs are in front and would otherwise keep the
  // interval of the render it was made in.
  const seconds = useRef(newMessageCount.seconds);

  // Swallows its failures, so a lost request cannot break the chain in `poll`: the next round is
  // planned with the last known interval.
  async function refresh() {
    try {
      seconds.current = (await requestNewMessageCommunity()).seconds;
    } catch {
      // The last counts stay until the next time.
    }
  }
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_NEW_MSG, refresh), []);

  useFocusEffect(
    useCallback(() => {
      // A request may still be open when the tabs are covered, and `clearTimeout` cannot stop a
      // timer that is not yet set. The flag keeps `poll` from setting one afterwards.
      let isInFront = true;
      let next: ReturnType<typeof setTimeout> | undefined;
      async function poll() {
        // Without a login the request is skipped but the timer goes on, so polling picks up after
        // a login.
        if (isLogin()) await refresh();
        if (isInFront) next = setTimeout(poll, seconds.current * 1000);
      }
      const cancelFirst = afterDrawing(poll);
      return () => {
        isInFront = false;
        cancelFirst();
        clearTimeout(next);
      };
    }, []),
  );
  return newMessageCount;
}

/** How much is new, on a tab of this width. */
export function MsgCountView({ width }: { width: number }) {
  const imCount = useImCount();
  const { likesAndFavorites, newFollows, comments } = useCommunityCount();
  useExperimentsInShell();

  const total = imCount + likesAndFavorites + newFollows + comments;
  if (total <= 0) return null;
  return (
    <View style={[styles.badge, { left: width / 2 }]}>
      <Text style={styles.number}>{total > 99 ? '99+' : total}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 3,
    minWidth: 18,
    paddingHorizontal: 5,
    borderRadius: 9,
    backgroundColor: '#E34D59',
    alignItems: 'center',
  },
  number: { fontSize: size(12), lineHeight: 18, color: '#FFFFFF' },
});
