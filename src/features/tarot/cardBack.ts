import { type CardBack, getCardBackSelected, saveCardBack } from '#/api/tarot';
import { savesInTurn } from '#/session/inTurn';
import { rememberUser } from '#/session/user';
import { store } from '#/store';
import { setUserInfo } from '#/store/userInfo';
import { latestCall } from '#/ui/hooks/useLatestCall';

const saves = savesInTurn();
const choices = latestCall();

const show = ({ cardBackUrl, cardId }: CardBack) =>
  store.dispatch(setUserInfo({ cardBackUrl, cardId }));

/** Counts at once, everywhere. One that could not be saved lasts until the server is asked again. */
export function chooseCardBack(back: CardBack) {
  choices.drop();
  saves.add(() => saveCardBack({ cardId: back.cardId })).catch(() => {}); // The client has told the user.
  show(back);
}

/** Shows what the server holds, unless it may be older than the user's choice. */
export async function loadCardBack() {
  const isSameUser = rememberUser();
  const isNewest = choices.watch();
  const isSaving = saves.isBusy();
  const { content } = await getCardBackSelected();
  if (content && !isSaving && isNewest() && isSameUser()) show(content);
}
