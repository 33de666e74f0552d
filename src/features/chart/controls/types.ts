import type { ChartSetting } from '#/api/charts';
import type { ChartMode, ChartTab } from './chartTypes';

/** "light" only on the counsellor's answering page; the others follow the person's theme. */
export type Look = 'dark' | 'light' | 'whiteLight';

/** Without it a control looks as the person's theme says. The room's chart is always "dark". */
export interface Styled {
  style?: Look;
}

/** Controls that need people to act on ask first; else they only lead to the profiles. */
export interface ProfileGate {
  /** Whether the chart has the profiles it needs. */
  fileManageState: () => boolean;
  /** Leads to adding or choosing them. */
  fileManage: () => void;
}

/** The chart that a setting belongs to, as it was when "设置" was tapped. */
export interface SettingOwner {
  type: string;
  format: number;
}

export interface CheckModeProps extends Styled, ProfileGate {
  astrolabeType: ChartMode;
  checkedTab: ChartTab;
  onCheck: (choice: { checkMode: ChartTab }) => void;
}

export interface IntroProps extends Styled {
  /** The short name of the chart's type. */
  checkedModeName: string;
  /** A and B. */
  astrolabeUser: { nickname?: string }[];
}

export interface SettingBarProps extends Styled, ProfileGate {
  astrolabeType: ChartMode;
  checkedTab: ChartTab;
  /** The chart's own: 1 modern, 0 classical. */
  format: number;
  /** Of this type and format; leave it out until it has loaded, then the editor loads it. */
  setting?: ChartSetting;
  /** The bar also keeps the format under `formatKey(astrolabeType)`. */
  onModelChange: (format: number) => void;
  /** The editor hands the setting back for the chart it was opened for, shown or not. */
  updateSetting: (setting: ChartSetting, owner: SettingOwner) => void;
}

/** What the route `AstrolabeSetting` takes. */
export interface SettingEditorParams {
  astroType?: ChartMode;
  checkedTabType?: string;
  checkedTabName?: string;
  format?: number;
  setting?: ChartSetting;
  updateSetting?: (setting: ChartSetting) => void;
}
