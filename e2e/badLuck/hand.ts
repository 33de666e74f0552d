/*
 * Picks what to touch among the targets in sight and carries it out by tap, keyboard or wheel.
 * chooseOnWay follows the errand given to setOut, while choose weighs everything by how often it
 * was tried; both only pick and count, and the caller then taps or types. Typing is remembered
 * until the next tap, which makes sending likely.
 */
import type { Page } from '@playwright/test';
import type { Dice } from './dice';
import type { Sight, Target } from './sight';

/** Without a liking for these, hardly any payment, reading or link would come to its end. */
const leadsOn =
  /支付|购买|充值|确[认定]|发送|发布|提交|连麦|上麦|直播|开播|开始|抽|提问|下一步|完成|同意|继续|允许|录音|抢|保存|解读|通过验证/;
const leadsAway = /^(返回|关闭|取消|支付失败|暂不|不允许|广告|《)|青少年|注销|退出/;

/** What stands in the way of any errand. */
const always = [/^(允许|同意并继续|确认支付|购买|我知道了|跳过|a card)$/, /^我已阅读/];

const sentences = ['最近总是睡不好', '我该换工作吗，想听听建议', '他还会回来吗', '<b>"&\'%s 🌙'];

/** Taps and types as somebody would who is curious: most of all what they have not tried yet. */
export class Hand {
  private readonly tried = new Map<string, number>();
  private hasJustTyped = false;
  /**
   * Order matters: the first pattern that fits a fresh target wins, so what stands in the way
   * comes before the errand.
   */
  private way: RegExp[] = [];
  private readonly taken = new Map<string, number>();

  constructor(
    private readonly page: Page,
    private readonly onPress: () => void,
  ) {}

  get triedCount() {
    return this.tried.size;
  }

  setOut(way: RegExp[]) {
    this.way = [...always, ...way];
    this.taken.clear();
  }

  /** The next thing on the way of the errand, if one is in sight that has not been worn out. */
  chooseOnWay({ route, targets }: Sight, dice: Dice) {
    const timesOf = ({ label }: Target) => this.taken.get(`${route} ${label}`) ?? 0;
    // Limits keep an errand from going round in circles: four times for an empty field, twelve for
    // a card, three for the rest. Sending depends on fresh words instead.
    const isFresh = (target: Target) => {
      if (target.field) return target.field.isEmpty && timesOf(target) < 4;
      if (target.label === '发送') return this.hasJustTyped;
      return timesOf(target) < (target.label === 'a card' ? 12 : 3);
    };
    const fresh = targets.filter(isFresh);
    const next = this.way.find((pattern) => fresh.some(({ label }) => pattern.test(label)));
    const alike = fresh.filter(({ label }) => next?.test(label));
    // With nothing alike, between gives 0 + floor(roll * 0) = 0, and the empty list yields
    // undefined.
    const target = alike[dice.between('which', 0, alike.length - 1)];
    if (target) this.taken.set(`${route} ${target.label}`, timesOf(target) + 1);
    return target;
  }

  choose({ route, targets }: Sight, dice: Dice) {
    // Digits become 0, so numbered entries of one list share a single count and weight.
    const nameOf = ({ label }: Target) => `${route} ${label.replace(/\d+/g, '0')}`;
    const liking = (target: Target) => {
      const { label, field } = target;
      const times = this.tried.get(nameOf(target)) ?? 0;
      if (field) return field.isEmpty ? 2 + 10 / (1 + times) : 0.2;
      if (!label || leadsAway.test(label)) return 0.1;
      // Plain targets fall off fast, 1, 1/4, 1/9; those that lead on slowly, 10, 5, 3.3, or from
      // 40 after typing.
      if (label.length > 12 || !leadsOn.test(label)) return 1 / (1 + times) ** 2;
      return (this.hasJustTyped ? 40 : 10) / (1 + times);
    };
    const name = dice.pick(Object.fromEntries(targets.map((one) => [nameOf(one), liking(one)])));
    if (!name) return undefined;
    this.tried.set(name, (this.tried.get(name) ?? 0) + 1);
    const alike = targets.filter((target) => nameOf(target) === name);
    return alike[dice.between('which', 0, alike.length - 1)];
  }

  async tap({ x, y }: Pick<Target, 'x' | 'y'>, times = 1) {
    this.hasJustTyped = false;
    for (let time = 0; time < times; time++) {
      this.onPress();
      await this.page.touchscreen.tap(x, y);
    }
  }

  /** Gives what it typed. */
  async type(target: Target, mark: string, dice: Dice) {
    const words = sentences[dice.between('sentence', 0, sentences.length - 1)];
    const text = target.field?.takesDigits ? '123456' : `${mark}${words}`;
    await this.tap(target);
    await this.page.keyboard.insertText(text);
    if (dice.roll('enter') < 0.4) {
      this.onPress();
      await this.page.keyboard.press('Enter');
    }
    // Set last, because the tap into the field has just cleared it.
    this.hasJustTyped = true;
    return text;
  }

  async scroll(dice: Dice) {
    await this.page.mouse.move(187, dice.between('y', 200, 700));
    await this.page.mouse.wheel(0, dice.between('far', -300, 900));
  }
}
