import type { HeavenStem } from 'tyme4ts';
import { godOf, listed, type Pillars } from './pillars';

/** Each feeds the next one and holds back the one after that. */
const cycle = ['木', '火', '土', '金', '水'] as const;
export type Element = (typeof cycle)[number];

/** What an element is to a person, by its steps from their own. */
const roles = ['同类', '食伤', '财星', '官杀', '印星'] as const;
export type Role = (typeof roles)[number];

const godsOfRole: Record<Role, string[]> = {
  同类: ['比肩', '劫财'],
  食伤: ['食神', '伤官'],
  财星: ['正财', '偏财'],
  官杀: ['正官', '七杀'],
  印星: ['正印', '偏印'],
};

/** What the stems hidden in a branch weigh. */
const hiddenWeights: Record<number, number[]> = { 1: [1], 2: [0.7, 0.3], 3: [0.6, 0.3, 0.1] };

interface ElementShare {
  element: Element;
  role: Role;
  gods: string[];
  /** Whole percents; all five make 100. */
  share: number;
}

export type Strength = '身旺' | '偏强' | '中和' | '偏弱' | '身弱';

export type Character = ReturnType<typeof characterOf>;

export function characterOf(pillars: Pillars) {
  const self = pillars.day.getHeavenStem();
  const own = elementOf(self);
  const shares = sharesOf(pillars, own);
  const support = shares
    .filter(({ role }) => role === '同类' || role === '印星')
    .reduce((sum, { share }) => sum + share, 0);
  const strength = strengthOf(support);
  return {
    self: self.getName(),
    own,
    shares,
    support,
    strength,
    pattern: patternOf(pillars),
    useful: usefulOf(shares, strength, pillars.month.getEarthBranch().getName()),
  };
}

const elementOf = (stem: HeavenStem) => stem.getElement().getName() as Element;

function sharesOf(pillars: Pillars, own: Element): ElementShare[] {
  const weights = new Map<Element, number>(cycle.map((element) => [element, 0]));
  const add = (stem: HeavenStem, weight: number) =>
    weights.set(elementOf(stem), weights.get(elementOf(stem))! + weight);
  for (const pillar of listed(pillars)) {
    add(pillar.getHeavenStem(), 1);
    const hidden = pillar.getEarthBranch().getHideHeavenStems();
    // The season rules the chart: the branch of the month counts twice.
    const times = pillar === pillars.month ? 2 : 1;
    for (const [place, each] of hidden.entries()) {
      add(each.getHeavenStem(), times * hiddenWeights[hidden.length]![place]!);
    }
  }
  const percents = wholePercents([...weights.values()]);
  return cycle.map((element, place) => {
    const role = roles[(place - cycle.indexOf(own) + 5) % 5]!;
    return { element, role, gods: godsOfRole[role], share: percents[place]! };
  });
}

/** Rounded so that they still make 100: what is left goes to the largest fractions. */
export function wholePercents(weights: number[]) {
  const total = weights.reduce((sum, weight) => sum + weight);
  const exact = weights.map((weight) => (weight / total) * 100);
  const left = 100 - exact.reduce((sum, percent) => sum + Math.floor(percent), 0);
  const up = exact
    .map((percent, place) => ({ place, rest: percent % 1 }))
    .sort((one, other) => other.rest - one.rest)
    .slice(0, left)
    .map(({ place }) => place);
  return exact.map((percent, place) => Math.floor(percent) + (up.includes(place) ? 1 : 0));
}

/** A person's own stem always counts, so an even chart gives them a little less than half. */
function strengthOf(support: number): Strength {
  if (support >= 68) return '身旺';
  if (support >= 53) return '偏强';
  if (support >= 42) return '中和';
  return support >= 27 ? '偏弱' : '身弱';
}

/** The 格局: what the month holds for the person, first of all what also shows in a stem. */
function patternOf({ year, month, day, hour }: Pillars) {
  const self = day.getHeavenStem();
  const hidden = month.getEarthBranch().getHideHeavenStems();
  const held = hidden.map((each) => each.getHeavenStem());
  const isEarth = '辰戌丑未'.includes(month.getEarthBranch().getName());
  const main = godOf(held[0]!, self);
  if (!isEarth && main === '比肩') return '建禄格';
  if (!isEarth && main === '劫财')
    return '甲丙戊庚壬'.includes(self.getName()) ? '羊刃格' : '月劫格';

  const shown = [year, month, hour].map((pillar) => pillar?.getHeavenStem().getName());
  const others = held.filter((stem) => !godsOfRole.同类.includes(godOf(stem, self)));
  const chosen = others.find((stem) => shown.includes(stem.getName())) ?? others[0]!;
  return `${godOf(chosen, self)}格`;
}

/** The 用神: the element that brings the chart nearest to balance. */
function usefulOf(shares: ElementShare[], strength: Strength, month: string): Element {
  const by = (role: Role) => shares.find((each) => each.role === role)!;
  if (strength === '身旺' || strength === '偏强') {
    // Too much of what feeds a person is held back by wealth; too many equals by duty or by work.
    if (by('印星').share > by('同类').share) return by('财星').element;
    return by('官杀').share > 0 ? by('官杀').element : by('食伤').element;
  }
  if (strength === '偏弱' || strength === '身弱') {
    const drain = Math.max(by('食伤').share, by('官杀').share);
    return by(by('财星').share > drain ? '同类' : '印星').element;
  }
  if ('亥子丑'.includes(month)) return '火';
  if ('巳午未'.includes(month)) return '水';
  return shares.reduce((least, each) => (each.share < least.share ? each : least)).element;
}
