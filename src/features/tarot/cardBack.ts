import { type CardBack, getCardBackSelected, saveCardBack } from '#/api/tarot';
import { savedField } from '#/features/settings/savedField';
import { rememberUser } from '#/session/user';
import { store } from '#/store';
import { setUserInfo } from '#/store/userInfo';
import { latestCall } from '#/ui/hooks/useLatestCall';

const choices = latestCall();

const show = ({ cardBackUrl, cardId }: CardBack) =>
  store.dispatch(setUserInfo({ cardBackUrl, cardId }));

const save = savedField(show);

/** Counts at once, everywhere, unless the server does not take it. */
export function chooseCardBack(to: CardBack) {
  choices.drop();
  void save({
    from: store.getState().userInfo,
    to,
    send: () => saveCardBack({ cardId: to.cardId }),
  });
}

/** Shows what the server holds, unless it may be older than the user's choice. */
export async function loadCardBack() {
  const isSameUser = rememberUser();
  const isNewest = choices.watch();
  const isSaving = save.isBusy();
  const { content } = await getCardBackSelected();
  if (content && !isSaving && isNewest() && isSameUser()) show(content);
}
