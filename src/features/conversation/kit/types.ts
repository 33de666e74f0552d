import type { AstroBrief } from '#/api/charts';
import type { EvaluationConfig, MasterInfo } from '#/api/masters';
import type { ArchiveProfile } from '#/api/profiles';
import type { BlackStyle, ChatBubble, ProfileMode } from '../types';

export type { BlackStyle };

export interface Themed {
  /** Anything unknown draws as "black". */
  blackStyle?: BlackStyle;
}

/** Empty until the master has been loaded. */
export type ShownMaster = Partial<MasterInfo>;

/** Answers true while the master is still busy and the text was not taken. It may fail. */
export type Send = (text: string) => unknown;

/** What a screen gives every bubble. Its functions may be new at every drawing. */
export interface SharedOptions extends Themed {
  master?: ShownMaster;
  feedbackObj?: Partial<EvaluationConfig>;
  /** The bubble whose long-press menu is open; `useBubbleMenu` keeps both. */
  activeBox?: number;
  setActiveBox?(id: number): void;
  handleSend?: Send;
  /** 1 liked, 2 disliked. Not called for a bubble that has no `messageId` yet. */
  handleFeedBack?(messageId: string, feedbackType: number): void;
  bindGetMore?(): void;

  // Readings only.
  astrolabeUserList?: Partial<ArchiveProfile>[];
  useAstro?: Partial<AstroBrief>;
  selectAstro?(brief: AstroBrief): void;
  setAstrolabeMode?(mode: ProfileMode): void;
  handleEndTarot?(): void;
  onSwitchCard?(): void;

  // The healing chat only.
  setFeedbackState?(state: number, id: number): void;
}

/** The fields of an item, and over them the screen's options. */
export type BubbleProps = Partial<ChatBubble> & SharedOptions;

export type ArrowDirection = 'down' | 'top';

/** The header. The screen keeps it clear of the status bar. */
export interface SessionNavigationProps extends Themed {
  master?: ShownMaster;
  /** 0 turns the pill red. */
  residueTimes?: number;
  residueTimesStr?: string;
  navigateBack?(): void;
  bindCharge?(): void;
  hideForIosIAP?: boolean;
  /** Only healers have the arrow. */
  arrowDirection?: ArrowDirection;
  setArrowDirection?(direction: ArrowDirection): void;
  handleSingleTap?(): void;
}

/** The input bar. It keeps itself above the keyboard: its screen must not avoid that as well. */
export interface CustomTextInputProps extends Themed {
  master?: ShownMaster;
  placeholder?: string;
  send?: Send;
  /** The field has got the focus. */
  handleSingleTap?(): void;
  /** Replaces the text whenever it changes, unless it is empty. */
  customInputContent?: string;
  inputFocus?: boolean;
}

/** Pins itself to the lower edge of its parent, over the list. */
export interface ReadTarotBtnProps extends Themed {
  master?: ShownMaster;
  startBtnText?: string;
  enterTarotHouse?(): void;
  reInput?(): void;
}
