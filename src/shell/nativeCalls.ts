import { getMessage } from '#/lib/messages';
import type { ChannelEvent, Params } from './contract';
import { voiceRoomLog } from './logUtils';
import { MASK, mask } from './mask';
import { mdRNEventEmitter, onChannelEvent } from './nativeModule';
import { owners } from './owners';

/**
 * Calls of any shell method by name, each with its result in the shell's log. Only the call
 * itself and reading its answer can fail; the shell module `mdRNEventEmitter` calls without a log.
 */
export { mdRNEventEmitter };

/** Subscribes to an event on the platform's own channel. */
export const addListener = <Payload>(name: ChannelEvent, listener: (payload: Payload) => void) =>
  onChannelEvent(name, listener);

/** What chats ask for, in records of any shape. */
const privateCalls = new Set(['imFetchInfoRespose']);

/** A token, names and portraits as a bare text, which no field name gives away. */
const privateAnswers = new Set(['attributionToken', 'localMember', 'allMemberList']);

function logCall(step: string, name: string, params: object) {
  const { requestId, requestMethod } = params as Params;
  voiceRoomLog(step, name, privateCalls.has(name) ? { requestId, requestMethod } : params);
}

function logResult(step: string, name: string, params: object, result: unknown) {
  try {
    owners.recordRoomCall(name, params as Params, result);
  } catch (error) {
    voiceRoomLog('recordRoomCall error', name, error);
  }
  voiceRoomLog(step, name, privateAnswers.has(name) ? MASK : result);
}

const logFailure = (step: string, name: string, error: unknown) =>
  voiceRoomLog(step, name, getMessage(mask(error)));

const ask = (name: string, params: object) => mdRNEventEmitter.nativeMethod(name, params as Params);

const askNow = (name: string, params: object) =>
  mdRNEventEmitter.syncNativeMethod(name, params as Params)?.result;

export async function nativeMethod<Result = unknown>(
  name: string,
  params: object = {},
): Promise<Result> {
  logCall('nativeMethod', name, params);
  try {
    const result = await ask(name, params);
    logResult('nativeMethodResult', name, params, result);
    return result as Result;
  } catch (error) {
    logFailure('nativeMethodResult error', name, error);
    throw error;
  }
}

/** For methods that answer JSON text in `rtcResult`. */
export async function nativeMethodRtcParse<Result = unknown>(
  name: string,
  params: object = {},
): Promise<Result> {
  voiceRoomLog('nativeMethodRtcParse', name, params);
  try {
    const { rtcResult } = (await ask(name, params)) as { rtcResult: string };
    const value = JSON.parse(rtcResult);
    logResult('nativeMethodRtcParseResult', name, params, value);
    return value;
  } catch (error) {
    logFailure('nativeMethodRtcParseResult error', name, error);
    throw error;
  }
}

/** Blocks until the shell answers: for flags and short questions. */
export function nativeSyncMethod<Result = unknown>(name: string, params: object = {}): Result {
  // Writing a log line is itself this call.
  if (name === 'voiceRoomLog') return askNow(name, params) as Result;

  if (name !== 'localMember') logCall('nativeSyncMethod', name, params);
  const result = askNow(name, params);
  logResult('nativeSyncMethodResult', name, params, result);
  return result as Result;
}

/** For methods that answer JSON text at once. */
export function nativeSyncMethodParse<Result = unknown>(name: string, params: object = {}): Result {
  voiceRoomLog('nativeSyncMethodParse', name, params);
  const value = JSON.parse(askNow(name, params) as string);
  logResult('nativeSyncMethodParseResult', name, params, value);
  return value;
}
