import { userNoteQuery, userNoteUpsert } from '#/api/counsellors';
import { isSameId } from '#/lib/ids';
import { headOf } from '#/lib/messages';
import { runAfter } from '#/platform/backgroundTimer';
import { voiceRoomLog } from '#/shell/logUtils';
import type { NoteInfo } from '../types';

export const MAX_NOTE_LENGTH = 140;
/** A note is saved when its writer has paused for so long. */
const QUIET = 2000;

interface Note extends NoteInfo {
  text: string;
  status: 'untouched' | 'unsaved' | 'saved';
  /** Counts the changes, so that an answer about an older text is known as one. */
  version: number;
  cancelSave?: () => void;
}

/**
 * The counsellor's notes that are being written. Each keeps its own text and its own timer, so no
 * order of opening, closing and late answers can put one customer's words under another's name.
 */
export class Notebook {
  /** The one the editor shows, or showed last. */
  current?: Note;
  private unsaved: Note[] = [];

  constructor(private onChange: () => void) {}

  async open({ userId, liveMicrophoneId }: NoteInfo) {
    const known = [this.current, ...this.unsaved].flatMap((note) => note ?? []);
    const note = known.find(
      (each) => isSameId(each.userId, userId) && isSameId(each.liveMicrophoneId, liveMicrophoneId),
    ) ?? { userId, liveMicrophoneId, text: '', status: 'untouched', version: 0 };
    this.unsaved = known.filter((each) => each !== note && each.status === 'unsaved');
    this.current = note;
    this.onChange();

    const { status, version } = note;
    try {
      const stored = await userNoteQuery(liveMicrophoneId);
      // What was typed here is newer than anything the server knows.
      if (status === 'unsaved' || note.version !== version) return;
      note.text = stored ?? '';
      this.onChange();
    } catch {
      // The counsellor can write all the same.
    }
  }

  type(typed: string) {
    voiceRoomLog('WriteNote', 'handleTextChange');
    const note = this.current;
    const text = headOf(typed, MAX_NOTE_LENGTH);
    if (!note || text === note.text) return;
    note.text = text;
    note.status = 'unsaved';
    note.version += 1;
    note.cancelSave?.();
    note.cancelSave = runAfter(QUIET, () => void this.save(note));
    this.onChange();
  }

  /** Empties the editor and calls off the saves that are due. */
  clear() {
    for (const note of [this.current, ...this.unsaved]) note?.cancelSave?.();
    this.unsaved = [];
    this.current &&= { ...this.current, text: '', status: 'untouched' };
    this.onChange();
  }

  private async save(note: Note) {
    voiceRoomLog('WriteNote', 'saveData');
    const { userId, text, liveMicrophoneId, version } = note;
    // After a failure the editor goes on saying that it saves, and the next change tries again.
    const isSaved = await userNoteUpsert(userId, text, liveMicrophoneId).catch(() => false);
    if (!isSaved || note.version !== version) return;
    note.status = 'saved';
    this.onChange();
  }
}
