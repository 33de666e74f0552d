import { isIos } from '#/platform/device';
import { openSocket, type Socket, type SocketOptions } from '#/platform/socket';
import { getTokenInfo } from '#/session/tokenInfo';
import { WEBSOCKET_URL } from '#/shell/environment';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';
import type { AiChatRequest } from './types';

interface AiSocketCallbacks extends Pick<SocketOptions, 'onOpen' | 'onClose' | 'onError'> {
  /** `data` is the JSON text of an `AiChatFrame`, or should be. */
  onMessage?: (event: { data: string }) => void;
}

// "platfrom" is what the service looks for.
const protocols = [
  `lumi-version=${getVersionEnv('-')}`,
  `lumi-platfrom=${isIos ? 'ios' : 'android'}`,
  `lumi-brand=${getVersionInfoSync().brand}`,
];

/** Connects to the AI service and asks one thing. Closing and trying again are up to the caller. */
export function createWebSocketConnection(
  msgId: string,
  request: AiChatRequest,
  { onOpen, onMessage, onClose, onError }: AiSocketCallbacks = {},
): Socket {
  const { openId, userId = '' } = getTokenInfo();
  const address = `${WEBSOCKET_URL}?openId=${openId || userId}&msgId=${msgId}&userId=${userId}`;
  const socket = openSocket(address, {
    protocols,
    onOpen() {
      onOpen?.();
      socket.send(JSON.stringify(request));
    },
    onText: (data) => onMessage?.({ data }),
    onClose,
    onError,
  });
  return socket;
}
