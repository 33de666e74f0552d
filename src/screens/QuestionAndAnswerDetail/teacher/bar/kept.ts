import type { Id } from '#/api/calls';
import type { PreparedTurn } from '#/features/questions/record';
import { onLogout } from '#/session/logout';
import { holdsRecording } from '../steps';
import { AudioRecorderManager } from './AudioRecorderManager';
import { type Clip, sendRecording } from './saving';

// What was recorded for a question stays until it is saved, refused or dropped, whatever page is
// open by then. It outlasts the page, but not the login.

interface Kept extends Clip {
  isSending: boolean;
}

/** By question. */
const kept = new Map<string, Kept>();
const listeners = new Set<() => void>();

function tell() {
  for (const listener of listeners) listener();
}

export function followKept(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const keptOf = (questionId: Id) => kept.get(String(questionId));

/** Whether the counsellor has to say what becomes of it. */
export const isUnsent = (questionId: Id) => keptOf(questionId)?.isSending === false;

export function keep(clip: Clip, isSending = false) {
  kept.set(String(clip.place.questionId), Object.assign(clip, { isSending }));
  tell();
}

export function drop(clip: Clip) {
  const { questionId } = clip.place;
  if (keptOf(questionId) === clip) kept.delete(String(questionId));
  void AudioRecorderManager.deleteAudioFile(clip.recorded.path);
  tell();
}

onLogout(() => kept.forEach(drop));

/** Answers whether it was saved: undefined while nobody knows, and then it is kept. */
export async function sendKept(clip: Clip) {
  keep(clip, true);
  const isSaved = await sendRecording(clip);
  if (isSaved !== undefined) drop(clip);
  else if (keptOf(clip.place.questionId) === clip) keep(clip);
  return isSaved;
}

/** A saving whose reply was lost may have arrived all the same. */
export function dropIfSaved(questionId: Id, turns: PreparedTurn[]) {
  const clip = keptOf(questionId);
  if (clip?.url && holdsRecording(turns, clip.url)) drop(clip);
}
