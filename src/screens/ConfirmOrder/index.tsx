/*
 * Shows a written question with its price and takes the payment for it. The order hook supplies
 * the written question and runs the purchase, while the agreement hook guards it with the user's
 * consent. A press passes the pause, the order's own check and the agreement, in that order,
 * before the purchase begins. Once the question is asked, the page gives way to its detail page.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { QuestionType } from '#/api/questionRecords';
import { submitMasterQuestion } from '#/api/questions';
import { BuyButton } from '#/features/payments/BuyButton';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { unsettle } from '#/features/payments/unsettled';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { CoinMethod } from '#/features/questions/asking/CoinMethod';
import { OrderNotes, OrderSummary } from '#/features/questions/asking/OrderSummary';
import { useQuestionOrder } from '#/features/questions/asking/useQuestionOrder';
import { useServiceAgreement } from '#/features/questions/asking/useServiceAgreement';
import { size } from '#/platform/windowSize';
import { currentUser } from '#/session/user';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';

/** Beside the written question. */
interface Params {
  masterId?: Id;
  /** In coins; the server takes its own. */
  price?: number;
}

/** For so many ms after a press that went on to the question, no other counts. */
const PAUSE = 3000;

const notes = [
  '2、问题一经发出无法撤回修改，请确认好相关信息是否完整准确；',
  '3、若24小时未回复，系统将自动退回璐米币。',
];

/** The last look at a question to one counsellor, and its payment. */
export default function ConfirmOrder() {
  // The defaults fill in for a value that is undefined, as when the page is opened without params.
  const { masterId = 1, price = 98 } =
    useRoute<RouteProp<{ ConfirmOrder: Params | undefined }>>().params ?? {};
  const order = useQuestionOrder('MasterAsk');
  // Goes on with the same order once the agreement hook calls back. It passes true outright,
  // because the flag held by this render can still be false.
  const agreement = useServiceAgreement(() => void handleClick(true));
  // A time in epoch milliseconds, kept in a ref so that a press sees it without waiting for a
  // render.
  const busyUntil = useRef(0);

  // Reported once for each mount; the user is looked up at that moment.
  useEffect(() => {
    const userId = currentUser()?.userId;
    reportBuryingPoint('master_ask_order_view', { counselor_userId: masterId, userId });
  }, []);

  async function handleClick(isAgreed: boolean) {
    // The pause is tested first, so a press within it does not even run the order's check.
    if (Date.now() < busyUntil.current || !(await order.canBegin(price))) return;
    // A press that ends here has not started the pause, so the callback from the agreement can go
    // straight on.
    if (!isAgreed) return agreement.ask();
    // A press let through at 10,000 sets 13,000: one at 12,500 is ignored, one at 13,000 counts
    // again.
    busyUntil.current = Date.now() + PAUSE;
    order.buy({
      price,
      loadingText: '提问中..',
      request: {
        counselorUserId: masterId,
        questionType: QuestionType.DIRECTED,
        parentQuestionId: '',
      },
      async pay(question) {
        // A rejected request goes to `unsettle` instead of straight to the purchase; a reply with
        // `success` false takes the ordinary path below.
        const { success, errorMsg, content } = await submitMasterQuestion(question).catch(unsettle);
        // Lifts the id out of the content, giving `onAsked` a flat result. The id is undefined
        // when the reply has no content.
        return { success, errorMsg, questionId: content?.questionId };
      },
      onAsked: ({ questionId }) => order.leaveFor('QuestionAndAnswerDetail', { questionId }),
    });
  }

  const footer = (
    <>
      <View style={styles.price}>
        <CoinIcon size={20} />
        <Text tone="second">
          <Text size={28} number tone="action">
            {price}
          </Text>
          /次
        </Text>
      </View>
      {/* Not beside the price: the small window of the room that the user came from lies there. */}
      <BuyButton title="立即支付" onPress={() => handleClick(agreement.isAgreed)} />
      {agreement.line}
    </>
  );
  return (
    <Screen title="确认订单" scroll bottom={footer}>
      <OrderSummary {...order.written} onProfiles={order.handleFiles} />
      <CoinMethod title="结算方式" />
      <OrderNotes further={notes} />
      {agreement.modal}
      <LumiCoinPay {...order.recharge} price={price} scene="一对一提问" />
      <CombinArchivePopup ref={order.promptRef} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  price: { flexDirection: 'row', alignItems: 'center', gap: size(6), marginBottom: size(4) },
});
