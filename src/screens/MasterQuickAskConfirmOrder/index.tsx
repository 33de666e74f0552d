/*
 * Shows the written question, lets the user choose who answers it and takes the payment that this
 * choice needs. `confirm` is the fork: a human opens one of the two coin drawers, whose pack goes
 * to `handlePay`; a master opens the talk through `askMaster`, at once if the user already has the
 * right and otherwise after `TarotPay`. The `order` hook is shared by these roads: it gathers the
 * profiles, checks and buys, and feeds the summary and the recharge panel. `shown` says which
 * payment panel is open.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import type { MasterInfo } from '#/api/masters';
import type { GoodsSku } from '#/api/orders';
import { QuestionType } from '#/api/questionRecords';
import { queryLiveGrayUser, type ResponderOption } from '#/api/questions';
import { openMaster } from '#/features/counsellors/masterTalk';
import { onMatchConsultantPopupChange } from '#/features/matching/popup';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { pay } from '#/features/payments/pay';
import { TarotPay } from '#/features/payments/TarotPay';
import type { PayResult } from '#/features/payments/types';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { keepChartMode } from '#/features/profiles/chartMode';
import { OrderNotes, OrderSummary } from '#/features/questions/asking/OrderSummary';
import { profilesNeeded } from '#/features/questions/asking/profileRoad';
import { useQuestionOrder } from '#/features/questions/asking/useQuestionOrder';
import { useServiceAgreement } from '#/features/questions/asking/useServiceAgreement';
import { NavigationService } from '#/navigation/service';
import { currentUser } from '#/session/user';
import { PayType } from '#/shell/constants';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { Screen } from '#/ui/Screen';
import { CounselorSkuDrawer } from './CounselorSkuDrawer';
import { isHuman, ResponderSelector } from './ResponderSelector';

const POINT_NAME = '非定向提问订单确认页';

/** The kind of question follows the drawer that has sold it. */
const drawers = [
  { masterType: '10003', questionType: QuestionType.UNDIRECTED, pointName: POINT_NAME },
  { masterType: '10005', questionType: QuestionType.LIVE, pointName: '非定向提问转直播订单确认页' },
] as const;

const notes = ['2、问题一经发出无法修改或撤回，请补充好相关信息；'];
/** The conversation's chart mode, by the number of profiles. */
const chartModes: Record<number, 'single' | 'combin'> = { 1: 'single', 2: 'combin' };
/**
 * These open the talk in the 'yellow' theme; others, and a missing type, which counts as 0, in
 * 'black'.
 */
const yellowMasterTypes = [28, 40];

/** The last look at a quick question, and the choice of who answers it. */
export default function MasterQuickAskConfirmOrder() {
  const navigation = useNavigation();
  const order = useQuestionOrder('MasterQuickAskScreen');
  const { question, type, cardList } = order.written;
  // False until the reply is in, and it stays false if the request fails.
  const [isLiveGrayUser, setLiveGrayUser] = useState(false);
  const [responder, setResponder] = useState<ResponderOption>();
  /** The one whose questions are on sale: a return to this page changes the responder, not this. */
  const [master, setMaster] = useState<MasterInfo>();
  // One value for all three panels, so two can never be open together; undefined closes them.
  const [shown, setShown] = useState<'10003' | '10005' | 'TarotPay'>();
  // The cost of the pack last sent to pay, for `LumiCoinPay`.
  const [price, setPrice] = useState(0);
  const close = () => setShown(undefined);

  useEffect(() => {
    reportBuryingPoint('master_quick_ask_confirm_order', { userId: currentUser()?.userId });
    queryLiveGrayUser().then(
      ({ content }) => setLiveGrayUser(Boolean(content)),
      // The question is then answered in writing.
      () => {},
    );
  }, []);

  // The order of the checks matters: a call that arrives when another page is in front does
  // nothing, and the agreement is asked for before any panel opens. `agreement` is declared
  // further down, which works because this body runs only after the render has finished.
  const confirm = useDebounced(() => {
    if (!navigation.isFocused()) return;
    if (!agreement.isAgreed) return agreement.ask();
    if (!responder) return;
    if (isHuman(responder)) return setShown(isLiveGrayUser ? '10005' : '10003');
    const chosen = responder.masterInfo ?? undefined;
    // `TarotPay` and its success handler read the master from state, so it is set before the panel
    // opens.
    setMaster(chosen);
    // Passes `chosen` itself, as the state just set is not visible until the next render.
    if (responder.aiHaveRight) askMaster(chosen);
    else setShown('TarotPay');
  }, 500);
  // Takes `confirm`, while `confirm` reads `agreement`: each needs the other, but only when
  // called.
  const agreement = useServiceAgreement(confirm);

  // The talk opens inside the callback of `gather`, because the chart mode depends on the profiles
  // it hands over. Two profiles give 'combin'; with none, the number that the question type needs
  // is used instead. A count outside the table, such as 3, leaves the chart mode as it was.
  function askMaster(asked?: MasterInfo) {
    order.gather((profiles) => {
      // A pair that was just picked may not be here yet.
      const mode = chartModes[profiles.length || profilesNeeded(type)];
      if (mode) keepChartMode(mode);
      const theme = yellowMasterTypes.includes(asked?.masterType ?? 0) ? 'yellow' : 'black';
      const talk = { customInputContent: question, existCardList: cardList, theme };
      openMaster(NavigationService.push, asked, talk, 5);
    });
  }

  // The cost is stored first, so `LumiCoinPay` has the price of this pack even when `canBegin`
  // refuses and nothing is bought.
  async function handlePay({ skuId, price: cost }: GoodsSku, questionType: number) {
    setPrice(cost);
    if (!(await order.canBegin(cost))) return;
    order.buy({
      price: cost,
      request: { questionType },
      // Puts the question's id beside the fields of the payment result, under the name that
      // `onAsked` reads.
      async pay(extraParams) {
        const result = await pay({ skuId, payType: PayType.LUMI_PAY, extraParams });
        return { ...result, questionId: questionIdIn(result) };
      },
      // Leaves this page first, so the matching popup is called for after the move to the history.
      // Written questions never bring it up.
      onAsked({ questionId }, isNew) {
        order.leaveFor('QuestionHistory', {});
        // One that had been paid before may have its answer.
        if (questionType === QuestionType.LIVE && isNew) offerMatching(questionId);
      },
    });
  }

  const footer = (
    <>
      <Button title="立即提问" onPress={confirm} />
      {agreement.line}
    </>
  );
  // Both drawers stay mounted and only `shown` makes one visible, so each has its own list and
  // choice from the start.
  return (
    <Screen title="确认订单" scroll bottom={footer}>
      <OrderSummary {...order.written} onProfiles={order.handleFiles} />
      <ResponderSelector consultType={type} selected={responder} onChange={setResponder} />
      <OrderNotes further={notes} />
      {agreement.modal}
      {drawers.map(({ masterType, questionType, pointName }) => (
        <CounselorSkuDrawer
          key={masterType}
          masterType={masterType}
          pointName={pointName}
          isVisible={shown === masterType}
          onClose={close}
          onPay={(sku) => handlePay(sku, questionType)}
        />
      ))}
      <TarotPay
        useProvider={false}
        navigation={NavigationService}
        master={master}
        residueTimes={0}
        pointName={POINT_NAME}
        isVisibleTarotPay={shown === 'TarotPay'}
        setIsVisibleTarotPay={(visible) => setShown(visible ? 'TarotPay' : undefined)}
        onChargeSucc={() => {
          // Closes the panel before the talk opens. `master` is the one the payment was opened
          // for, even if the selector has since moved on.
          close();
          askMaster(master);
        }}
      />
      <LumiCoinPay {...order.recharge} price={price} scene="一对多提问" />
      <CombinArchivePopup ref={order.promptRef} />
    </Screen>
  );
}

/**
 * Each step may be missing, so the lookup is optional all the way: a reply without `content` or
 * `addRightVO` gives undefined instead of throwing.
 */
function questionIdIn({ content }: PayResult) {
  const paid = content as { addRightVO?: { questionId?: Id | null } | null } | null | undefined;
  return paid?.addRightVO?.questionId;
}

/**
 * The popup needs an id to match for; without one the user gets a toast.
 */
function offerMatching(questionId?: Id | null) {
  if (questionId) onMatchConsultantPopupChange({ visible: true, questionId });
  else showToast('问题id不能为空');
}
