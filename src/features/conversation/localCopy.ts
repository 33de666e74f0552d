import { isSameId } from '#/lib/ids';
import { currentUser } from '#/session/user';
import { getDataSync, removeDataSync, setDataSync } from '#/shell/storage';
import type { AiStage, ChatBubble } from './types';

/** A conversation as it was left, so that it can be continued on this phone. */
interface LocalCopy<State> {
  tarotSessionState: State;
  components: ChatBubble[];
  tarotStage: AiStage;
  /** Whether one person or two were chosen last, as it is stored. */
  astrolabeMode?: string;
}

const keyOf = (masterId: number) => `tarotSession${masterId}`;

export const writeLocalCopy = <State>(masterId: number, copy: LocalCopy<State>) =>
  setDataSync(keyOf(masterId), JSON.stringify(copy));

export const removeLocalCopy = (masterId: number) => removeDataSync(keyOf(masterId));

/** The phone keeps one copy a master, whoever talked: another person's is none. */
export function readLocalCopy<State>(masterId: number): LocalCopy<State> | undefined {
  const userId = currentUser()?.userId;
  try {
    const copy: LocalCopy<State> = JSON.parse(getDataSync(keyOf(masterId)));
    const isOwn = copy.components.some(({ openId }) => isSameId(openId, userId));
    return isOwn && copy.tarotSessionState ? copy : undefined;
  } catch {
    // Empty or unreadable: there is nothing to continue.
    return undefined;
  }
}

/** Changes one field of the record that is stored under the key, if there is one. */
export function updateStorage(key: string, field: string, value: unknown) {
  const text = getDataSync(key);
  if (text) setDataSync(key, JSON.stringify({ ...JSON.parse(text), [field]: value }));
}
