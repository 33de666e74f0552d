import { Refusal } from '../../server/area';
import { type Channel, type LineCall, linesOf, type Peer } from '../../server/line';
import { beside, type Person } from '../../server/state';
import { type KitMethod, kit } from '../kit';
import { ownPlace, placeOf, type Room } from '../room';

declare module '../../server/state' {
  interface World {
    /** False stills the played people. */
    played: boolean;
  }
}

type Params = LineCall['params'];

/** The played people who are in a room now. */
export const actors = beside(() => new Set<Actor>());

/** What a played person was refused, they do without. */
export function attempt<Result>(act: () => Result) {
  try {
    return act();
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
}

/**
 * Somebody played, for one stay in one room. A part is an async function that waits with `until`
 * and `wait`: it stands still while the played people are stilled, and goes no further after the stay.
 */
export class Actor implements Peer {
  readonly isPhone = false;
  readonly userId: string;
  private readonly listeners: { method: string; hear: (params: never) => unknown }[] = [];
  private waits: { isOver: () => unknown; goOn: () => void }[] = [];

  private constructor(
    readonly room: Room,
    person: Person,
  ) {
    this.userId = person.userId;
  }

  /** Nobody is played who is at their own phone, or in a room already. */
  static enter(room: Room, person: Person) {
    const { state, live } = room;
    if (live.endedAt || linesOf(state, person).length > 0 || placeOf(state, person)) return;
    const actor = new Actor(room, person);
    if (!actor.call('joinRoom', { params: { roomUuid: live.liveId } })) return;
    actors(state).add(actor);
    return actor;
  }

  get person() {
    return this.room.state.byId(this.userId)!;
  }

  get member() {
    return ownPlace(this.room.state, this)?.member;
  }

  send(_channel: Channel, method: string, params: object) {
    if (!this.room.state.world.played) return;
    for (const listener of this.listeners) {
      // At the next beat: the hub is still in the middle of what it tells.
      if (listener.method === method)
        this.perform(this.wait(0).then(() => listener.hear(params as never)));
    }
  }

  on<Heard>(method: string, hear: (params: Heard) => unknown) {
    this.listeners.push({ method, hear });
  }

  /** A part that fails ends, and the sandbox goes on. */
  perform(part: Promise<unknown>) {
    part.catch((error) => console.error(`Playing ${this.userId} failed:`, error));
  }

  /** Whether the hub did it. */
  call(method: KitMethod, params: Params = {}) {
    const { state } = this.room;
    state.keep();
    return attempt(() => [kit[method]({ state, peer: this, params })]) !== undefined;
  }

  post = (type: string, ext?: object) =>
    this.call('sendTextMessage', { content: JSON.stringify({ type, ext }) });

  say = (text: string) => this.post('text', { text });

  /** Until something is so, or `seconds` have passed. */
  until(isSo: () => unknown, seconds = Infinity) {
    const end = Date.now() + seconds * 1000;
    return new Promise<void>((goOn) => {
      this.waits.push({ isOver: () => Date.now() >= end || isSo(), goOn });
    });
  }

  wait = (seconds: number) => this.until(() => false, seconds);

  /** A few times a second. */
  beat() {
    const { member } = this;
    if (member?.isAudioOn && this.room.isWatched) {
      // They have no voice, but their bars move as if: a phrase, a breath, a phrase.
      const phrase = Math.sin(Date.now() / 900 + Number(this.userId));
      member.level = Math.max(0, Math.round(35 + 40 * phrase + 15 * Math.random()));
    }
    const over = this.waits.filter(({ isOver }) => isOver());
    this.waits = this.waits.filter((wait) => !over.includes(wait));
    for (const { goOn } of over) goOn();
  }
}
