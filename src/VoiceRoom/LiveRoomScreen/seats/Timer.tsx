import { useEffect, useReducer } from 'react';
import { formatTime } from '#/features/room/formatTime';
import { roomManager } from '#/features/room/roomManager';
import { runEvery } from '#/platform/backgroundTimer';
import { Text } from '#/ui/Text';

/** How long the link or the order has run. It ticks by itself, and draws nothing else. */
export function Timer() {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  useEffect(() => runEvery(1000, tick), []);

  const { text, delay, hidden, showConnecting } = roomManager.getMicroInfo();
  if (hidden) return null;
  return (
    <Text size={12} tone="second" numberOfLines={1} role="timer">
      {text}
      {!showConnecting && (
        <Text tone="text" number size={15}>
          {` ${formatTime(delay)}`}
        </Text>
      )}
    </Text>
  );
}
