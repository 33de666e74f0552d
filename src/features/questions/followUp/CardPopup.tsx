import { useState } from 'react';
import { queryDrawnCards } from '#/api/questions';
import { cardPopup, type PopupOptions } from '#/features/payments/popups';
import type { TarotCard } from '#/features/tarot/deck';
import { drawHand } from '#/features/tarot/shuffle';
import { showToast } from '#/shell/toast';
import { Drawer } from '#/ui/Drawer';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { CardGame, stageHeight } from './CardGame';
import { onFollowBuyPopup } from './followBuy';
import { suggestionCardText } from './suggestionCard';
import { useReceiver } from './useReceiver';

const DECK = 78;
const noCard: readonly TarotCard[] = [];

/** Where the card is drawn that a paid follow-up to a tarot question is about. */
export function CardPopup() {
  const [visible, setVisible] = useState(false);
  const [options, setOptions] = useState<PopupOptions & { selectCardList: readonly TarotCard[] }>();
  /** Every opening has a wheel of its own, also one that finds the drawer open. */
  const [opening, setOpening] = useState(0);
  /** A list that comes late belongs to no later opening. */
  const calls = useLatestCall();

  function close() {
    calls.drop();
    setVisible(false);
  }

  async function onVisibleChange(request: PopupOptions) {
    if (!request.visible) return close();
    const isLatest = calls.begin();
    setOptions({ ...request, selectCardList: noCard });
    setOpening((count) => count + 1);
    setVisible(true);

    const { userId, questionId } = request;
    // The request has told the user of a failure.
    const reply = await queryDrawnCards({ userId, questionId }).catch(() => undefined);
    if (!isLatest()) return;
    const drawn = reply?.content;
    if (Array.isArray(drawn) && drawn.length < DECK) {
      return setOptions({ ...request, selectCardList: drawHand(1, drawn) });
    }
    if (Array.isArray(drawn)) showToast('您已抽完所有卡牌，无法继续抽牌');
    else if (reply?.errorMsg) showToast(reply.errorMsg);
    close();
  }
  useReceiver(cardPopup, onVisibleChange, [visible, options]);

  function handleCallback() {
    close();
    options?.successCb?.();
  }

  function handleSubmit() {
    const card = options?.selectCardList[0];
    if (!card) return;
    const params = { ...options, submitContent: suggestionCardText(card) };
    setTimeout(onFollowBuyPopup, 0, { visible: true, params, successCb: handleCallback });
  }

  return (
    <Drawer visible={visible} drawerHeight={stageHeight} hideHeader onClose={close}>
      <CardGame
        key={opening}
        selectCardList={options?.selectCardList ?? noCard}
        content={options?.content}
        onClose={close}
        handleSubmit={handleSubmit}
      />
    </Drawer>
  );
}
