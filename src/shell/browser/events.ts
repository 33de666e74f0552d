import type { ChannelEvent, Subscription } from '../contract';

type Listener = (payload: unknown) => void;

const listeners: Record<ChannelEvent, Set<Listener>> = {
  onMessageFromNative: new Set(),
  onRtcMessage: new Set(),
};

export function onChannelEvent(
  name: ChannelEvent,
  listener: (payload: never) => void,
): Subscription {
  const own: Listener = (payload) => listener(payload as never);
  listeners[name].add(own);
  return { remove: () => listeners[name].delete(own) };
}

/** The shell sends the payload of these as JSON text, of all others as it is. */
const textEvents = new Set([
  'imFetchInfo',
  'openSessionPage',
  'imUpdateBadgeSum',
  'imHeaderClick',
  'openTalentHomePage',
  'onQuestionReminder',
  'onVolumeChange',
  'reportBuryingPoint',
]);

const asText = (params: unknown) =>
  typeof params === 'string' ? params : JSON.stringify(params ?? {});

function deliver(channel: ChannelEvent, payload: unknown) {
  for (const listener of [...listeners[channel]]) {
    try {
      listener(payload);
    } catch (error) {
      // As on a phone: an uncaught error of the application, not of whoever sent the event.
      reportError(error);
    }
  }
}

/** Sends a shell event. "onRtcMessage" takes `{method, params}` of the voice-room kit's callback. */
export function emit(event: string, params?: unknown) {
  if (event === 'onRtcMessage') {
    const callback = params as { method: string; params?: unknown };
    deliver('onRtcMessage', { method: callback.method, params: asText(callback.params) });
  } else {
    const payload = textEvents.has(event) ? asText(params) : params;
    deliver('onMessageFromNative', { method: event, params: payload });
  }
}
