import { useNavigation } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { checkText } from '#/api/moderation';
import { TYPE_ENUM } from '#/api/questionRecords';
import type { TarotCard } from '#/features/tarot/deck';
import { drawHand } from '#/features/tarot/shuffle';
import { NavigationService } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { useSteady } from '#/ui/hooks/useSteady';
import { useProfileRoad } from './profileRoad';
import type { WrittenQuestion } from './types';

/** From "确定" to the order page, which gets the question and whatever is in `extras` by then. */
export function useSubmitQuestion(orderRoute: string, extras?: object) {
  const navigation = useNavigation();
  const { promptRef, pick } = useProfileRoad();

  const { openOrder } = useSteady({
    /** Above the ask page, in the place of the cards or the picker if there were any. */
    openOrder(written: WrittenQuestion) {
      const isOpen = NavigationService.getState()?.routes.at(-1)?.name === orderRoute;
      const open = navigation.isFocused() ? NavigationService.push : NavigationService.replace;
      if (!isOpen) open(orderRoute, { ...written, ...extras });
    },
  });

  async function handleSubmit(written: Omit<WrittenQuestion, 'cardList'>) {
    const content = written.question.trim();
    if (!content) return;
    // A check that got no reply has been told by the request.
    const verdict = await checkText({ content }).catch(() => undefined);
    if (!verdict || !navigation.isFocused()) return;
    if (verdict.content) return showToast('请输入合规内容~');

    Keyboard.dismiss();
    const resolveCard = (cardList: readonly TarotCard[] = []) =>
      openOrder({ ...written, cardList });
    if (written.type === TYPE_ENUM.EmotionalCounseling) return resolveCard();
    if (written.type !== TYPE_ENUM.TAROT) return pick(written.type, () => resolveCard());
    NavigationService.push('Card', {
      selectCardList: drawHand(3),
      selectCardType: '三牌阵',
      mode: 'masterAsk',
      icon: '',
      resolveCard,
    });
  }

  return { promptRef, handleSubmit };
}
