/*
 * Maps a master's type to the look of its payment sheet: the row in the head, the PRO badge and
 * the colours.
 */
import type { ComponentType } from 'react';
import { day, night, type Palette } from '#/ui/tokens';
import { AstrolabeEquity, BeginEquity, HighEquity } from '../sheetParts';
import type { SheetHost } from '../sheetParts/sheetHost';
import { MoYunSou, Suhe } from './equities';

/**
 * The head and the panel have palettes of their own, since a dark head can stand above a light
 * panel.
 */
interface SheetTheme {
  /** As CSS writes it. */
  background: string;
  head: Palette;
  panel: Palette;
}

const black: SheetTheme = {
  background: 'linear-gradient(160deg, #462693, #191822 46%)',
  head: night,
  panel: day,
};

/**
 * Laid over `day` in both parts of the yellow theme, so head and panel share these colours.
 */
const brown = { action: '#94661C', actionText: '#94661C', chosen: '#FBF4E2' };
const yellow: SheetTheme = {
  background: 'linear-gradient(180deg, #F8E7BE, #FDF8EC 46%)',
  head: { ...day, ...brown, gold: '#B9832A' },
  panel: { ...day, ...brown },
};

interface MasterLook {
  /** What stands under the number of questions. */
  Equity?: ComponentType<SheetHost>;
  isPro?: boolean;
  theme?: SheetTheme;
}

/** By `masterType`. */
const looks: Record<number, MasterLook> = {
  1: { Equity: BeginEquity },
  2: { Equity: HighEquity, isPro: true },
  5: { Equity: AstrolabeEquity, isPro: true },
  7: { isPro: true },
  27: { Equity: AstrolabeEquity },
  28: { Equity: Suhe, theme: yellow },
  40: { Equity: MoYunSou, isPro: true, theme: yellow },
};

/**
 * An entry's own theme wins over black: 28 gives yellow, 1 stays black. A type without an entry,
 * or none at all, gets black alone.
 */
export const lookOf = (masterType = 0) => ({ theme: black, ...looks[masterType] });
