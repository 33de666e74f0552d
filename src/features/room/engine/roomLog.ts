import { DateTimeUtils } from '#/lib/clock';
import type { Params } from '#/shell/contract';
import { mask, toLogText } from '#/shell/mask';
import { provide } from '#/shell/owners';
import { kitCalls } from './kitCalls';

interface RoomLogEntry {
  /** What happened: a call or event of the voice-room kit, or "goRoom". */
  pt: string;
  /** The local time of the first entry; after it, the milliseconds since then. */
  d: string;
  /** The call's result, shortened. */
  b?: string | number | boolean;
  /** Its arguments, or the event's record, without empty texts. */
  a?: Params;
}

const MAX_ENTRIES = 50;
const MAX_LENGTH = 200;

/** "26-12-26 20:05:09", without the date library, which every start would have to read. */
const localTime = () => DateTimeUtils.getCurrentFormattedTime().slice(2, 19);

function shorten(body: unknown) {
  if (body === undefined || typeof body === 'number' || typeof body === 'boolean') return body;
  return (typeof body === 'string' ? body : toLogText(body)).slice(0, MAX_LENGTH);
}

/** A short trail of what the voice-room kit did since the user entered the room. */
class RoomLog {
  _roomLog: RoomLogEntry[] = [];
  private startedAt = 0;

  addLog(pt: string, params: object = {}, body?: unknown) {
    const now = Date.now();
    if (!this._roomLog.length) this.startedAt = now;
    const filled = Object.entries(mask(params) as Params).filter(([, value]) => value !== '');

    this._roomLog.push({
      pt,
      d: this._roomLog.length ? String(now - this.startedAt) : localTime(),
      b: shorten(body),
      ...(filled.length && { a: Object.fromEntries(filled) }),
    });
    if (this._roomLog.length > MAX_ENTRIES) this.sendLog();
  }

  /** Starts the trail afresh; it is read in a debugger and never leaves the phone. */
  sendLog() {
    this._roomLog = [];
  }
}

const roomLog = new RoomLog();
export default roomLog;

provide({
  recordRoomCall(name, params, result) {
    if (kitCalls.has(name)) roomLog.addLog(name, params, result);
  },
});
