/*
 * Keeps one unfinished question with its tool in storage and works out what the asking page begins
 * with. There is a single storage key for all counsellors, so a draft written for one can turn up
 * with another; openingDraft therefore checks its tool against those on offer.
 */
import type { ConsultTool } from '#/features/questions/asking/types';
import { parseJson } from '#/lib/json';
import StorageKeys from '#/shell/constants';
import { getDataSync, removeDataSync, setDataSync } from '#/shell/storage';

/**
 * Lies below every tool that can be chosen: the page and its hook test for a choice with
 * selectedTool >= 0.
 */
export const NO_TOOL = -1;

export interface AskDraft {
  selectedTool: number;
  question: string;
}

export const saveDraft = (draft: AskDraft) =>
  setDataSync(StorageKeys.ASK_DRAFT, JSON.stringify(draft));

/**
 * Missing storage content becomes an empty object. The cast checks nothing at run time, which is
 * why both fields are optional and the tool is tested before use.
 */
const readDraft = () => (parseJson(getDataSync(StorageKeys.ASK_DRAFT)) ?? {}) as Partial<AskDraft>;

/** What the page begins with: the tool that it was opened for, else the draft if its tool is offered. */
export function openingDraft(tools: ConsultTool[], preset: number | string): AskDraft {
  const isOffered = (code?: number): code is number => tools.some(({ id }) => id === code);
  // The comparison is strict, so a preset that comes from a link as text enters this branch, even
  // '-1'. Number() then makes it comparable with the numeric ids.
  if (preset !== NO_TOOL) {
    if (isOffered(Number(preset))) return { selectedTool: Number(preset), question: '' };
    // With tools 4, 2, 6 and a preset of 3, a stored draft of tool 2 is removed here. readDraft
    // then finds nothing, and the page begins with tool 4 and an empty question.
    removeDataSync(StorageKeys.ASK_DRAFT);
  }
  const { selectedTool, question } = readDraft();
  // The question is kept only together with its tool. If no tools are offered at all, the preset
  // itself comes back as a number, -1 by default.
  return isOffered(selectedTool)
    ? { selectedTool, question: question ?? '' }
    : { selectedTool: tools[0]?.id ?? Number(preset), question: '' };
}
