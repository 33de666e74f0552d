import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { type Account, accounts, who } from '../world/people';
import type { Area } from './area';

export type UserType = 1 | 2 | 3;

/** One identity of one person, as everybody has it. */
export interface PersonBase {
  userId: string;
  /** The number by which the sandbox knows this person for good, bound or not. */
  account: string;
  /** The bound number; empty when there is none. */
  phone: string;
  /** 1 ordinary user, 2 counsellor, 3 customer-service agent. */
  userType: UserType;
  nickname: string;
  avatar: string;
  genderStr: '男' | '女';
  joinedAt: number;
}

/** Features add their fields with `declare module '../server/state'`. */
export interface Person extends PersonBase {}

interface WorldBase {
  lastId: number;
}

/** What belongs to nobody, or to everybody. Features add to it in the same way. */
export interface World extends WorldBase {}

interface Kept {
  people: PersonBase[];
  world: WorldBase;
}

const day = 86_400_000;

export class State {
  people!: Person[];
  world!: World;
  private written = '';
  /** It could not be written, and that has been said. */
  private isLost = false;
  private timer?: NodeJS.Timeout;
  private stops: (() => void)[] = [];

  /** Without a file nothing outlives the process. */
  constructor(
    private readonly areas: Area[],
    private readonly file?: string,
  ) {
    const kept = this.read();
    if (kept) this.fill(kept);
    else this.reset();
  }

  reset() {
    this.fill({ world: { lastId: 1000 }, people: accounts.map(begin) });
  }

  /** Sets going what the features do by themselves. */
  start() {
    this.stops = this.areas.flatMap((area) => area.start?.(this) ?? []);
  }

  stop() {
    for (const stop of this.stops.splice(0)) stop();
  }

  /** Puts one account back to how it began. */
  resetAccount(account: string) {
    const others = this.people.filter((person) => person.account !== account);
    const fresh = accounts.filter((row) => row.account === account).map(begin);
    this.people = [...others, ...fresh.map((person) => this.grown(person))];
  }

  nextId() {
    this.world.lastId += 1;
    return this.world.lastId;
  }

  byId = (userId: unknown) => this.people.find((person) => person.userId === String(userId));

  /** All identities behind a phone number; the ordinary user comes first. */
  byPhone(phone: string) {
    const bound = this.people.filter((person) => person.phone === phone);
    return bound.length ? bound : this.people.filter((person) => person.account === phone);
  }

  /** An unknown number becomes a new customer. */
  byPhoneOrNew(phone: string) {
    const known = this.byPhone(phone);
    if (known.length) return known;
    const userId = String(100_000 + this.nextId());
    const nickname = `璐米${phone.slice(-4)}`;
    return [this.add({ account: phone, userId, userType: 1, nickname, genderStr: '女' })];
  }

  /** Somebody who joins now. */
  add(row: Account) {
    const person = this.grown({ ...begin(row), joinedAt: Date.now() });
    this.people.push(person);
    return person;
  }

  /** Written a moment later, and only when something changed. */
  keep() {
    if (!this.file || this.timer) return;
    this.timer = setTimeout(() => this.write(), 200);
  }

  write() {
    clearTimeout(this.timer);
    this.timer = undefined;
    if (!this.file) return;
    const text = JSON.stringify({ people: this.people, world: this.world }, null, 1);
    if (text === this.written) return;
    try {
      mkdirSync(dirname(this.file), { recursive: true });
      writeFileSync(`${this.file}.new`, text);
      renameSync(`${this.file}.new`, this.file);
      this.written = text;
    } catch (error) {
      if (!this.isLost) console.error(`What is done now is not kept. ${(error as Error).message}`);
      this.isLost = true;
    }
  }

  private read(): Kept | undefined {
    if (!this.file) return undefined;
    try {
      const kept = JSON.parse(readFileSync(this.file, 'utf8'));
      if (kept.people && kept.world) return kept;
      throw new Error('It lacks the people or the world.');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
      console.error(`${this.file} cannot be read, starting afresh:`, error);
      renameSync(this.file, `${this.file}.broken`);
      return undefined;
    }
  }

  private fill({ people, world }: Kept) {
    const fields = this.areas.map((area) => area.world?.());
    this.world = Object.assign({}, ...fields, world);
    const added = accounts.filter((row) => !people.some(({ userId }) => userId === row.userId));
    this.people = [...people, ...added.map(begin)].map((person) => this.grown(person));
    for (const person of this.people) for (const area of this.areas) area.renew?.(person);
  }

  /** With the fields of every feature that the person does not have yet. */
  private grown(person: PersonBase): Person {
    return Object.assign({}, ...this.areas.map((area) => area.person?.(person)), person);
  }
}

const begin = ({ phoneless, ...row }: Account): PersonBase => ({
  ...row,
  phone: phoneless ? '' : row.account,
  avatar: `/pictures/avatar/${row.nickname}.svg`,
  joinedAt: Date.now() - (row.account === who.newcomer ? 0 : 100 * day),
});

/** Something that lives beside a state and is never written down: open lines, who sits where. */
export function beside<Value>(make: (state: State) => Value) {
  const values = new WeakMap<State, Value>();
  return (state: State) => {
    if (!values.has(state)) values.set(state, make(state));
    return values.get(state)!;
  };
}
