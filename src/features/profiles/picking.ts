import type { ArchiveProfile } from '#/api/profiles';

/** What the list of profiles (`ArchiveManage`) is opened for. */
export interface ArchiveManageParams {
  /** 0: to look after them; 1: to choose one; 2: to choose a pair. Links write it as a text. */
  select?: number | string;
  /**
   * "fate": the choice is whose fortune the home tab shows; "single": a pair is not possible;
   * "single_or_combin": one or a pair, as the user likes.
   */
  selectLimit?: string;
  /** Lets the user change between one and a pair. */
  showTab?: unknown;
  /** Gets the choice and leads on from there: the list itself stays open. */
  pageCb?: (result: ArchivePickResult) => void;
}

export interface ArchivePickResult {
  type: 'single' | 'combin';
  /** Copies; a pair in the order in which it was chosen. */
  data: ArchiveProfile[];
  /** How many profiles the user has. */
  profilesCount: number;
}
