import { useState } from 'react';
import type { Id } from '#/api/calls';
import { onLogout } from '#/session/logout';

// A guest on the microphone takes the page away unasked.
const drafts = new Map<string, string>();
onLogout(() => drafts.clear());

/** What was typed for a question and not sent yet. It outlasts the page, but not the login. */
export function useDraft(questionId: Id) {
  const key = String(questionId);
  const kept = () => drafts.get(key) ?? '';
  const [draft, show] = useState(kept);

  function setDraft(text: string) {
    drafts.set(key, text);
    show(text);
  }

  /** What was typed while `sent` was on its way stays. */
  function dropSent(sent: string) {
    if (kept().startsWith(sent)) setDraft(kept().slice(sent.length));
  }

  return { draft, setDraft, dropSent };
}
