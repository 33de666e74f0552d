import { getMessage } from '#/lib/messages';
import { postToChatBot } from './chatBot';
import { IS_OPEN_LOG } from './environment';
import { mask, toLogText } from './mask';
import { mdRNEventEmitter } from './nativeModule';
import { owners } from './owners';

const toText = (value: unknown) => (typeof value === 'object' ? toLogText(value) : String(value));

class LogUtils {
  /** Writes one line to the shell's log, each item in brackets. Throws when the shell does. */
  print(...args: unknown[]) {
    const items = args.map((arg) => `[${toText(arg)}]`).join(' ');
    mdRNEventEmitter.syncNativeMethod('voiceRoomLog', { log: `[rn log] [LogUtils] ${items}` });
  }

  /** For `catch` blocks: never throws itself. */
  printError(...args: unknown[]) {
    printSafely('error', ...args);
    if (IS_OPEN_LOG) console.error(...args);
  }

  /** Alerts the people behind the chat bot; the alert names the user. Never fails. */
  send2FeiShu(title: string, fields: Record<string, unknown> = {}) {
    const { userId = '', yxUserId = '' } = owners.currentUser();
    Object.assign(fields, { userId, yxUserId });
    printSafely('LogUtils', 'sendFeiShu', title);

    const lines = Object.entries(mask(fields) as typeof fields).map(
      ([name, value]) => `${name}: ${toText(value)}\n`,
    );
    postToChatBot(title, lines).catch((error) => printSafely('sendFeiShuError', getMessage(error)));
  }
}

const logUtils = new LogUtils();
export default logUtils;

/** For places where a broken log must not break the work it tells of. */
export function printSafely(...args: unknown[]) {
  try {
    logUtils.print(...args);
  } catch (error) {
    if (IS_OPEN_LOG) console.error(error);
  }
}

/** A line about shell calls or the voice room in the shell's log. Never throws. */
export const voiceRoomLog = (...args: unknown[]) => printSafely('RoomLog', ...args);
