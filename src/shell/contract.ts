/** What the native shell offers to this script layer, and what it sends. */

export type Params = Record<string, unknown>;

/** The shell's record of the installed application and the device. All text unless it says otherwise. */
export interface AppParameters {
  appVersion: string;
  /** The distribution channel, "huawei" or "juliang" for example. */
  channelBrand: string;
  /** The device's maker. */
  brand: string;
  /** The channel's advertising code. */
  channelCode: string;
  buildVersion: number;
  osVersion: string;
  os: string;
  model: string;
  deviceModel: string;
  name: string;
}

/** A message on the event bus. `params` is a record or JSON text; each event has its own form. */
export interface HandlerData {
  method: string;
  params: unknown;
}

export interface Subscription {
  remove(): void;
}

/** The native module `mdRNEventEmitter`. */
export interface ShellModule {
  nativeMethod(name: string, params: Params): Promise<unknown>;
  syncNativeMethod(name: string, params: Params): { result?: unknown } | null | undefined;
  writeString(key: string, value: string): boolean;
  readString(key: string, fallback: string): string;
  writeInt(key: string, value: number): boolean;
  readInt(key: string, fallback: number): number;
  writeDouble(key: string, value: number): boolean;
  readDouble(key: string, fallback: number): number;
  getAppParameter(): AppParameters | null | undefined;
  imSwitchToTabSync(): void;
  showToast(text: string, first: number, second: number): void;
}

/** The two events that arrive on the platform's own channel for native modules. */
export type ChannelEvent = 'onMessageFromNative' | 'onRtcMessage';
