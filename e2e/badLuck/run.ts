import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { Phone } from '../phone';
import { answerWithPhoto } from '../photos';
import type { Sandbox } from '../sandbox';
import { cast, type Place } from './cast';
import { Dice } from './dice';
import { Hand } from './hand';
import { Money } from './money';
import { Network } from './network';
import { type Target, unlessRestart } from './sight';
import { PATIENCE, Witness } from './witness';

/** After so many steps on one page or dialog, somebody has had enough of it. */
const BOREDOM = 30;

/** So many times an errand waits for what leads on, before it is given up. */
const ERRAND_WAITS = 3;

const tabs =
  /^(Start|Home|Explore|LiveBroadcast|InstantMessaging|Mine|(Workbench|Message|Mine)Screen)$/;

/** The buttons between the login page and the tabs; of those in sight, the first is pressed. */
const wayIn = ['允许', '继续登录', '同意并继续', '一键登录'];

/** One phone in changing hands, on a bad network. It goes on after a fault, to find the others. */
export class Run {
  readonly witness: Witness;
  private readonly dice: Dice;
  private readonly phone: Phone;
  private readonly hand: Hand;
  private readonly network: Network;
  private money!: Money;

  private step = 0;
  private turn = 0;
  private turnEndsAt = 0;
  /** Who was logged in at the last step. */
  private userId = '';
  private onPageSince = 0;
  private loggedOutAt = 0;
  /** The errand's waits that are left; 0 when nobody is on an errand. */
  private errandWaits = 0;
  private readonly opened = new Map<string, number>();
  private readonly done: Record<string, number> = {};

  constructor(
    private readonly page: Page,
    private readonly sandbox: Sandbox,
    uncaught: string[],
    private readonly settings: { seed: number; steps: number },
  ) {
    this.witness = new Witness(page, uncaught, settings.seed);
    this.dice = new Dice(settings.seed);
    this.phone = new Phone(page);
    this.hand = new Hand(page, () => this.money.presses++);
    this.network = new Network(
      this.dice,
      (exchange) => {
        this.witness.secrets.hear(exchange);
        this.money.hear(exchange);
      },
      (mishap) => this.witness.diary.push(`      ${mishap}`),
    );
  }

  private get sight() {
    return this.witness.sight;
  }

  private get role() {
    return cast[this.turn % cast.length]!;
  }

  async play() {
    await this.walk().catch((error) => this.witness.find([`The run broke off: ${error.stack}`]));
  }

  private async walk() {
    await this.begin();
    for (this.step = 1; await this.goesOn(); this.step++) {
      const { route } = this.sight;
      await this.move(this.dice.of(this.step)).catch(unlessRestart);
      await this.breathe();
      if (this.sight.route !== route) this.onPageSince = this.step;
      if (this.userId && this.userId !== this.sight.userId) await this.afterLogout();
      this.userId = this.sight.userId;
    }
    await this.awaitRest(true);
    const { faults, paid } = await this.money.audit();
    this.witness.find(faults);
    if (!paid) this.witness.find(['nobody has paid']);
    if (!this.done.texts) this.witness.find(['nobody has typed']);
  }

  /** Money and private words are what a walk is there for: it may go four times as far to meet both. */
  private async goesOn() {
    const { steps } = this.settings;
    if (this.step <= steps) return true;
    return this.step <= 4 * steps && !(this.done.texts && (await this.money.audit()).paid);
  }

  /** How far it got. */
  async coverage() {
    const counted = (counts: object) => Object.entries(counts).map(([name, n]) => `${n} ${name}`);
    return [
      `${this.step - 1} steps: ${counted(this.done).join(', ')}`,
      `replies: ${counted(this.network.spoiled).join(', ')}`,
      (await this.money.audit()).summary,
      `${this.hand.triedCount} different things tapped on ${this.witness.reached.size} pages: ${[...this.witness.reached].join(' ')}`,
    ].join('\n  ');
  }

  private async begin() {
    const { page, sandbox, phone } = this;
    await sandbox.setWorld({ homePopups: true });
    await sandbox.setState({ phone: '13800000013', coins: 300 });
    this.money = await Money.from(sandbox);
    await this.witness.begin();
    // Both fail when the page that asked is gone by then.
    page.on('filechooser', (album) => answerWithPhoto(album).catch(() => {}));
    page.on('popup', (other) => other.close().catch(() => {}));

    await page.goto(this.settings.seed % 2 ? '/' : '/?os=ios');
    await phone.login(this.role.number);
    await this.network.standBefore(page, sandbox.address);
    await this.beginTurn();
    await this.witness.awaitStart();
  }

  private async beginTurn() {
    const { number, pages } = this.role;
    this.errandWaits = 0;
    const longest = Math.min(this.settings.steps / 3, pages.length ? 180 : 30);
    this.turnEndsAt = this.step + longest * (0.5 + this.dice.roll(`turn ${this.turn}`) / 2);
    // Whom the carrier and WeChat know: so the next user comes without a new start of the page.
    await this.phone.answer('oneClickLoginAuth', { token: `sandbox-${number}` });
    await this.phone.answer('wxLogin', { code: `sandbox-${number}` });
  }

  private async move(dice: Dice) {
    const { userId, route, targets } = this.sight;
    if (this.sight.text.includes('发生错误')) return this.reload();
    if (!userId) return this.logIn(dice);
    if (this.step >= this.turnEndsAt) return this.logOut(dice);

    if (this.errandWaits > 0 && dice.roll('strays') > 0.12) return this.pursueErrand(dice);

    const isBored = this.step - this.onPageSince > BOREDOM;
    const isAtTabs = tabs.test(route);
    const move = dice.pick({
      tap: targets.length ? 80 : 0,
      anywhere: 3,
      scroll: 6,
      linger: targets.length ? 2 : 20,
      back: isBored ? 40 : 3,
      open: this.errandWaits ? 0 : isAtTabs || isBored ? 40 : 6,
      cut: this.errandWaits ? 20 : 2,
      reload: isBored ? 3 : 0.5,
    });

    if (move === 'tap') return this.use(this.hand.choose(this.sight, dice)!, dice);
    if (move === 'anywhere') {
      const spot = { x: dice.between('x', 5, 370), y: dice.between('y', 400, 800) };
      this.note('taps anywhere', `${spot.x}, ${spot.y}`);
      return this.hand.tap(spot);
    }
    if (move === 'open') return this.openPlace(dice);
    if (move === 'cut') return this.cutLines();
    if (move === 'reload') return this.reload();
    this.note(`${move}s`);
    if (move === 'scroll') return this.hand.scroll(dice);
    return move === 'back' ? this.phone.back() : wait(700);
  }

  private async pursueErrand(dice: Dice) {
    const target = this.hand.chooseOnWay(this.sight, dice);
    if (!target) {
      this.errandWaits -= 1;
      this.note('lingers');
      return wait(this.sight.route === 'Card' ? 1200 : 400);
    }
    this.errandWaits = ERRAND_WAITS;
    await this.use(target, dice);
  }

  private async use(target: Target, dice: Dice) {
    if (target.field) {
      const text = await this.hand.type(target, this.witness.secrets.newMark(this.sight), dice);
      return this.note('texts', `${target.label}: ${text}`);
    }
    const isDouble = dice.roll('double') < 0.1;
    this.note(isDouble ? 'double taps' : 'taps', target.label);
    await this.hand.tap(target, isDouble ? 2 : 1);
  }

  /** Rather an errand than another page, and best of all one where somebody else has typed. */
  private async openPlace(dice: Dice) {
    const { errands, pages } = this.role;
    const typed = [...this.witness.secrets.typed.values()];
    const places = new Map(
      [...pages, ...errands].map((place) => [
        `${place.route} ${JSON.stringify(place.params ?? {})}`,
        place,
      ]),
    );
    const liking = (name: string, place: Place) => {
      const hasTraces = typed.some(
        ({ route, userId }) => route === place.route && userId !== this.userId,
      );
      const times = this.opened.get(`${this.userId} ${name}`) ?? 0;
      return ((place.way ? 30 : 1) + (hasTraces ? 30 : 0)) / (1 + times) ** 2;
    };
    const name = dice.pick(
      Object.fromEntries([...places].map(([name, place]) => [name, liking(name, place)])),
    )!;
    const key = `${this.userId} ${name}`;
    this.opened.set(key, (this.opened.get(key) ?? 0) + 1);
    this.note('links', name);
    const { route, params, way } = places.get(name)!;
    this.hand.setOut(way ?? []);
    this.errandWaits = way ? ERRAND_WAITS : 0;
    await this.phone.open(route, params);
  }

  private async cutLines() {
    const { number } = this.role;
    this.note('cut lines');
    await this.sandbox.drop(number);
    await this.sandbox.match(number, { drop: true });
    await this.sandbox.setState({ phone: number, aiStream: { breakAfter: 5, times: 1 } });
  }

  private async reload() {
    this.note('reloads');
    await this.page.reload();
    await this.witness.awaitStart();
  }

  private async logIn(dice: Dice) {
    const { targets } = this.sight;
    const [target] = wayIn.flatMap((name) => targets.filter(({ label }) => label === name));
    // Without one, something of the system's lies over the page, or of the user before.
    const next = target ?? (dice.roll('back') < 0.5 ? undefined : targets.at(-1));
    this.note('steps to log in', next?.label);
    await (next ? this.hand.tap(next) : this.phone.back());
    await wait(400);
    if (this.step - this.loggedOutAt < 60) return;
    this.witness.find([`no way to log in, with ${targets.map(({ label }) => label)} in sight`]);
    this.loggedOutAt = this.step;
    await this.reload();
  }

  /** By the settings, or thrown out in the middle of whatever goes on. */
  private async logOut(dice: Dice) {
    const leave = this.sight.targets.find(({ label }) => label === '退出账号');
    if (this.step > this.turnEndsAt + 4 || this.dice.roll(`leaving ${this.turn}`) < 0.6)
      return this.throwOut();
    this.note('steps to log out', leave?.label);
    if (leave) return this.hand.tap(leave, dice.between('times', 1, 2));
    await this.phone.open(this.userId.startsWith('2') ? 'TeacherConfig' : 'Setting');
    await wait(400);
  }

  private async throwOut() {
    this.note('forced logouts');
    await this.phone.emit('reLogin', {}).catch(unlessRestart);
  }

  private async afterLogout() {
    this.note('logouts in all');
    this.loggedOutAt = this.step;
    // Every other time the next user is quick, and meets the late replies of the one before.
    await this.awaitRest(this.turn % 2 === 1);
    this.witness.find((await this.money.audit()).faults);
    // Youth mode would keep its user away from everything for the rest of the run.
    await this.page.evaluate(() => {
      for (const key of Object.keys(localStorage))
        if (key.includes('key_youth')) localStorage.removeItem(key);
    });
    this.turn += 1;
    await this.beginTurn();
  }

  /** The login page needs nothing that runs. Toasts and the like end by themselves, in a while. */
  private async awaitRest(isThorough: boolean) {
    const began = Date.now();
    for (let calm = 0; calm < 2; await wait(100)) {
      await this.witness.see();
      // The last user of the run, or a login that was pressed before the logout and answered late.
      if (this.sight.userId) await this.throwOut();
      const running = this.sight.running.filter(
        ({ kind, what }) => isThorough || kind !== 'timeout' || Number.parseInt(what, 10) > 5000,
      );
      if (Date.now() - began > PATIENCE) {
        this.witness.find(running.map(({ kind, what }) => `after the logout: ${kind}, ${what}`));
        // Or the next user would be blamed for it.
        return running.length ? this.reload() : undefined;
      }
      calm =
        this.sight.userId || running.length || (isThorough && this.network.heldBack) ? 0 : calm + 1;
    }
  }

  /** Long enough for most replies, and short enough to tap into what is still moving. */
  private async breathe() {
    await wait(60);
    for (let waits = 0; waits < 10 && this.network.underWay.size; waits++) await wait(30);
    await this.witness.see();
    if (this.errandWaits || !this.sight.userId) await this.witness.awaitStillness();
  }

  private note(move: string, detail = '') {
    this.done[move] = (this.done[move] ?? 0) + 1;
    const { userId, route } = this.sight;
    this.witness.diary.push(
      `${String(this.step).padStart(4)}  ${userId} ${route}: ${move} ${detail}`,
    );
  }
}
