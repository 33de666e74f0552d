import { askAnew } from '#/lib/askAnew';
import type { RoomData, RoomMessage } from '../types';

/**
 * For calls whose failure changes nothing: the bridge or `request` has logged it, and the next
 * seat list or message of the server puts the room right.
 */
export const ignore = () => undefined;

/**
 * One visit to one room, or the time between two visits. Whatever waits for a reply or a timer
 * takes `room.stay` first and acts through it, so that nothing of one room reaches the next.
 */
export class Stay {
  isOver = false;

  /** Whom the last seat list had on the anonymous seat, also if the kit does not list them as a member. */
  anonymousGuest?: string;
  /** Until the seats are known, nobody can tell whose messages are private: they wait here. */
  heldBack?: RoomMessage[];
  /** The user has been on an anonymous link. Its lines stay in their chat. */
  hasPrivateLines = false;
  /** The user has ended their link, heard or not, and has not sat down since. */
  hasHungUp = false;
  /** How many seat lists have come. */
  seatLists = 0;
  /** Ends when everybody who was there first has been asked about. */
  meeting?: Promise<void>;
  /** On the counsellor's phone: whose request is about to be shown. */
  requester?: string;
  /** How often the microphone was told to close. */
  microphoneClosings = 0;
  /** Between two rooms: ends the wait for the next look for a live that a counsellor has left open. */
  cancelLook?: () => void;

  private readonly reloads = new Map<string, () => Promise<boolean>>();

  constructor(private readonly write: (fields: Partial<RoomData>) => void) {}

  /** Changes the room's data and shows it. */
  set(fields: Partial<RoomData>) {
    if (!this.isOver) this.write(fields);
  }

  /** Returns what cancels the task. */
  after(ms: number, task: () => void) {
    const timer = setTimeout(this.guard(task), ms);
    return () => clearTimeout(timer);
  }

  /**
   * Loads one thing of the room again and says whether it came; never fails. It waits for a reload
   * that is under way, whose reply may be older than the change that asks.
   */
  reload(what: 'queue' | 'record', load: () => Promise<boolean>): Promise<boolean> {
    const again = this.reloads.get(what) ?? askAnew(async () => !this.isOver && load());
    this.reloads.set(what, again);
    return again().catch(() => false);
  }

  /** The task as a callback that does nothing once the stay is over. */
  guard<Args extends unknown[]>(task: (...args: Args) => unknown) {
    return (...args: Args) => {
      if (!this.isOver) task(...args);
    };
  }
}

/** The same as `ignore` for a call that the shell answers at once. */
export function ignoring(call: () => unknown) {
  try {
    call();
  } catch {
    // See `ignore`.
  }
}
