import { userNoteQuery, userNoteUpsert } from '#/api/counsellors';
import { isSameId } from '#/lib/ids';
import { headOf } from '#/lib/messages';
import { runAfter } from '#/platform/backgroundTimer';
import { rememberUser } from '#/session/user';
import { voiceRoomLog } from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { ignore } from '../engine/stay';
import type { NoteInfo } from '../types';

export const MAX_NOTE_LENGTH = 140;
/** A note is saved when its writer has paused for so long. */
const QUIET = 2000;
/** How soon a save that got no reply is sent again. */
const AGAIN = 10_000;

interface Note extends NoteInfo {
  text: string;
  status: 'untouched' | 'unsaved' | 'refused' | 'saved';
  /** Counts the changes, so that an answer about an older text is known as one. */
  version: number;
  /** While a save is due. */
  cancelSave?: () => void;
  /** The last save got no reply. */
  isLost?: boolean;
}

/**
 * The notes that a counsellor has opened. Each keeps its own text and its own timer, so no order of
 * opening, closing and late answers can put one customer's words under another's name.
 */
export class Notebook {
  /** The one the editor shows, or showed last. */
  current?: Note;
  private notes: Note[] = [];
  private isSameUser = rememberUser();

  constructor(private onChange: () => void) {}

  async open({ userId, liveMicrophoneId, onClose }: NoteInfo) {
    let note = this.notes.find(
      (each) => isSameId(each.userId, userId) && isSameId(each.liveMicrophoneId, liveMicrophoneId),
    );
    if (!note) {
      note = { userId, liveMicrophoneId, text: '', status: 'untouched', version: 0 };
      this.notes.push(note);
    }
    note.onClose = onClose;
    this.current = note;
    this.onChange();

    const { status, version } = note;
    // What was typed here is newer than anything the server knows.
    if (status === 'unsaved' || status === 'refused') {
      if (!note.cancelSave) void this.save(note);
      return;
    }
    try {
      const stored = await userNoteQuery(liveMicrophoneId);
      if (note.version !== version) return;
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
    Object.assign(note, { text, status: 'unsaved', version: note.version + 1, isLost: false });
    this.saveIn(QUIET, note);
    this.onChange();
  }

  /** Empties the editor and calls off the saves that are due. One that got lost is still sent. */
  clear() {
    for (const note of this.notes) {
      if (note.isLost) continue;
      note.cancelSave?.();
      note.cancelSave = undefined;
    }
    this.current = undefined;
    this.onChange();
  }

  private saveIn(ms: number, note: Note) {
    note.cancelSave?.();
    note.cancelSave = runAfter(ms, () => void this.save(note));
  }

  private async save(note: Note) {
    note.cancelSave = undefined;
    // After a logout it would go out under the next login.
    if (!this.isSameUser()) return;
    voiceRoomLog('WriteNote', 'saveData');
    const { userId, text, liveMicrophoneId, version, isLost: quiet } = note;
    const reply = await userNoteUpsert(userId, text, liveMicrophoneId, { quiet }).catch(ignore);
    if (note.version !== version || !this.isSameUser()) return;
    note.isLost = !reply;
    if (!reply) return this.saveIn(AGAIN, note);

    note.status = reply.content ? 'saved' : 'refused';
    this.onChange();
    // The list that it was opened from may have been loaded before.
    if (reply.content) note.onClose?.();
    else showToast(reply.errorMsg);
  }
}
