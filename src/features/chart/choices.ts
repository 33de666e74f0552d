import { parseJson } from '#/lib/json';
import { getDataSync, setDataSync } from '#/shell/storage';
import { type ChartMode, type ChartTab, formatKey } from './controls/chartTypes';
import type { Skin } from './tables';

/** How a person wants to see their charts. */
export interface Choices {
  checkedTab: ChartTab;
  /** 1 modern, 0 classical. */
  format: number;
  /** Symbols instead of characters. */
  iconType: boolean;
  pifu: Skin;
}

/** Whose choices they are: charts of one person and of two have their own, and so have the room's. */
export interface ChoiceOwner {
  astrolabeType: ChartMode;
  inRoom: boolean;
}

function keyOf(choice: keyof Choices, { astrolabeType, inRoom }: ChoiceOwner) {
  const keys = {
    checkedTab: `LS_ASTROLABE_CHECKEDTAB_${astrolabeType}`,
    format: formatKey(astrolabeType),
    iconType: `LS_ASTROLABE_ICONTYPE${astrolabeType}`,
    pifu: 'LS_ASTROLABE_ACTIVE_PIFU',
  };
  return `${inRoom ? '_' : ''}${keys[choice]}`;
}

/** Nothing while nothing was chosen. */
export const readChoice = <Name extends keyof Choices>(name: Name, owner: ChoiceOwner) =>
  parseJson(getDataSync(keyOf(name, owner))) as Choices[Name] | undefined;

export function keepChoices(choices: Partial<Choices>, owner: ChoiceOwner) {
  for (const [name, value] of Object.entries(choices))
    setDataSync(keyOf(name as keyof Choices, owner), JSON.stringify(value));
}

export function forgetChoices(owner: ChoiceOwner) {
  for (const name of ['checkedTab', 'format', 'iconType', 'pifu'] as const)
    setDataSync(keyOf(name, owner), '');
}

const firstTabs: Record<ChartMode, ChartTab> = {
  single: { name: '本命', type: 'natal' },
  combin: { name: '比较盘A', type: 'synastryA' },
};

/** What a chart starts with. A room's chart always starts with the same type. */
export const firstChoices = (owner: ChoiceOwner, initAstrolabe?: ChartTab): Choices => ({
  checkedTab:
    (owner.inRoom ? initAstrolabe : readChoice('checkedTab', owner)) ??
    firstTabs[owner.astrolabeType],
  format: readChoice('format', owner) === 0 ? 0 : 1,
  iconType: readChoice('iconType', owner) ?? false,
  pifu: readChoice('pifu', owner) ?? '经典深色',
});
