import { NativeEventEmitter, NativeModules } from 'react-native';
import type { ChannelEvent, ShellModule, Subscription } from './contract';

/** The native shell. A browser has `nativeModule.web.ts` in its place. */
export const mdRNEventEmitter: ShellModule = NativeModules.mdRNEventEmitter;

const channel = new NativeEventEmitter(NativeModules.mdRNEventEmitter);

export const onChannelEvent = (
  name: ChannelEvent,
  listener: (payload: never) => void,
): Subscription => channel.addListener(name, listener as (payload: unknown) => void);
