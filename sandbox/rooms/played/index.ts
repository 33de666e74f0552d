/*
 * Runs the played people of the sandbox from one timer. On each beat the Director first drops
 * actors who have lost their place or whose person has come online by phone, then tends the open
 * rooms, and last lets the actors' own waits go on. Seeded rooms are refilled when somebody is
 * missing, and rooms hosted from a phone get visitors. With world.played false the dropping still
 * happens, but the Director brings nobody in and no wait ends.
 */
import type { Area } from '../../server/area';
import { linesOf } from '../../server/line';
import type { State } from '../../server/state';
import { openRooms, type Room } from '../room';
import { Actor, actors } from './actor';
import { fill, openSeeded } from './seededRooms';
import { type Seed, seeds } from './seeds';
import { visitors } from './visitors';

const BEAT = 250;
/** So long a seeded room's counsellor stays away: a phone that only reloads is back before that. */
const ABSENCE = 20_000;

/** Sends the played people into their rooms and gives them their beat. */
class Director {
  private readonly seeded = new Map<Room, { seed: Seed; wasWholeAt: number }>();
  /** Of real counsellors' rooms: since when they are on air, and who has had their cue. */
  private readonly visited = new WeakMap<Room, { since: number; cued: Set<string> }>();

  constructor(private readonly state: State) {
    for (const seed of seeds) {
      const room = openSeeded(state, seed);
      if (room) this.seeded.set(room, { seed, wasWholeAt: Date.now() });
    }
  }

  beat() {
    const { state } = this;
    for (const actor of actors(state)) {
      if (linesOf(state, actor).length > 0) actor.call('leaveRoom');
      // Comes after leaveRoom, so that an actor who has just left is dropped in the same beat.
      if (!actor.member) actors(state).delete(actor);
    }
    for (const room of openRooms(state).values()) {
      // A link for show waits for somebody to see it.
      if (room.link?.isForShow && !room.isWatched) room.link.record.startedAt = Date.now();
      if (!state.world.played) continue;
      if (room.live.isPlayed) this.refill(room);
      this.sendVisitors(room);
    }
    if (state.world.played) for (const actor of actors(state)) actor.beat();
  }

  private refill(room: Room) {
    const seeded = this.seeded.get(room);
    if (!seeded) return;
    const { host, listeners, guests } = seeded.seed;
    const isMissed = (account: string) => {
      const person = this.state.byPhone(account)[0]!;
      const isHere = room.members.some(
        ({ peer }) => peer.userId === person.userId && !peer.isPhone,
      );
      // Somebody online by phone does not count as missing, so the room stays whole and the
      // absence is counted from when the phone goes.
      return !isHere && linesOf(this.state, person).length === 0;
    };
    const isWhole = ![host, ...listeners, ...(guests?.accounts ?? [])].some(isMissed);
    // wasWholeAt moves along on each beat that finds the room whole. A phone gone for 10 seconds
    // changes nothing; after 20 the empty places are filled.
    if (!isWhole && Date.now() - seeded.wasWholeAt < ABSENCE) return;
    if (!isWhole) fill(room, seeded.seed);
    seeded.wasWholeAt = Date.now();
  }

  private sendVisitors(room: Room) {
    const host = room.member(room.hostAccount);
    if (!host?.peer.isPhone || !host.seat) return;
    const visit = this.visited.get(room) ?? { since: Date.now(), cued: new Set() };
    this.visited.set(room, visit);

    for (const { account, comesAfter, says, part } of visitors) {
      if (visit.cued.has(account) || Date.now() - visit.since < comesAfter * 1000) continue;
      // Marked before entering: a visitor who cannot come in now, being at their phone or in
      // another room, is not tried again for this room.
      visit.cued.add(account);
      const actor = Actor.enter(room, this.state.byPhone(account)[0]!);
      actor?.perform(
        actor.wait(1.5).then(() => {
          actor.say(says);
          return part(actor);
        }),
      );
    }
  }
}

export const played: Area = {
  world: () => ({ played: true }),
  start(state) {
    const director = new Director(state);
    const timer = setInterval(() => director.beat(), BEAT);
    return () => {
      clearInterval(timer);
      actors(state).clear();
    };
  },
};
