/*
 * Draws the network quality of both ends of a link over the room, in the dev environment only.
 * Reports arrive through the `DEV_MANAGER_INVOKE` key and are gathered in local state.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FunctionUtils } from '#/navigation/functionUtils';
import { ENV } from '#/shell/environment';
import { TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { Text } from '#/ui/Text';
import { DEV_MANAGER_INVOKE, type NetworkEntry, type NetworkStatus } from '../devManager';
import { roomManager } from '../roomManager';

const Quality = ({ whose, entry }: { whose: string; entry?: NetworkEntry }) =>
  entry && (
    <>
      <Text size={12} tone="danger">{`${whose}的上行网速：${entry.upStatus}`}</Text>
      <Text size={12} tone="danger">{`${whose}的下行网速：${entry.downStatus}`}</Text>
    </>
  );

/** For developers: how good the line is at both ends of a link. */
export function Dev() {
  const [status, setStatus] = useState<NetworkStatus>({});
  // Merges by side: a report with only `other` keeps the known `me`, while the entry for `other`
  // is replaced as a whole.
  useEffect(
    () =>
      FunctionUtils.register(DEV_MANAGER_INVOKE, (stats: NetworkStatus) =>
        setStatus((known) => ({ ...known, ...stats })),
      ),
    [],
  );

  // Must stay below the hooks, which React needs in the same order on each render.
  if (ENV !== 'dev' || !roomManager.roomInfo) return null;
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none">
      <TopStatusBarPlaceholderCompat />
      <Quality whose="自己" entry={status.me} />
      <Quality whose="对方" entry={status.other} />
    </View>
  );
}
