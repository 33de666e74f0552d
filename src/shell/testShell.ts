import { vi } from 'vitest';
import type { AppParameters, HandlerData, Params } from './contract';

/** The shell of every unit test: `testSetup.ts` puts it in the place of the browser's. */
export const store = new Map<string, string>();

const write = (key: string, value: unknown) => {
  store.set(key, String(value));
  return true;
};

export const mdRNEventEmitter = {
  nativeMethod: vi.fn(async (_name: string, _params: Params): Promise<unknown> => ({})),
  syncNativeMethod: vi.fn((_name: string, _params: Params): { result?: unknown } | null => ({})),
  writeString: vi.fn(write),
  readString: vi.fn((key: string, fallback: string) => store.get(key) || fallback),
  writeInt: write,
  readInt: (key: string, fallback: number) => Number(store.get(key) ?? fallback),
  writeDouble: write,
  readDouble: (key: string, fallback: number) => Number(store.get(key) ?? fallback),
  getAppParameter: vi.fn((): Partial<AppParameters> | null => ({ appVersion: '4.16.2' })),
  imSwitchToTabSync: vi.fn(),
  showToast: vi.fn(),
};

const channel = new Map<string, (payload: never) => void>();

export const onChannelEvent = (name: string, listener: (payload: never) => void) => {
  channel.set(name, listener);
  return { remove: () => channel.delete(name) };
};

/** The shell sends a message to the event bus. */
export const sendFromShell = (message: HandlerData) =>
  channel.get('onMessageFromNative')?.(message as never);

/** What was written to the shell's log with `print`, newest last. */
export const printedLines = () =>
  mdRNEventEmitter.syncNativeMethod.mock.calls
    .filter(([name]) => name === 'voiceRoomLog')
    .map(([, params]) => String(params.log));
