/*
 * Draws one order as a card with its status, price, payment details and whatever action is left.
 * In the counsellor's list the whole card can be tapped, and both that tap and the process button
 * run `check`, which asks for the current status before it opens the question. A cancelled order
 * gives a toast and a fresh list instead. In the customer's list the card itself takes no tap. The
 * countdown comes from `useClosingText`, which reports the end through `orderDetail`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { queryOrderStatus } from '#/api/answering';
import type { OrderRecord } from '#/api/orders';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { getTokenInfo } from '#/session/tokenInfo';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { ENUM_ORDER_STATUS, isCancelled, isOpen, PAY_TYPE, statusTexts } from './orderStatus';
import { useClosingText } from './useClosingText';

interface Props {
  item: OrderRecord;
  /** Absent in the customer's list. */
  platform?: 'teacher';
  /** Told when the order's time has run out. */
  orderDetail?: (questionId: string) => void;
  /** A tap on the card opens the question. */
  isCardJump?: boolean;
  /** Loads the list anew. */
  getOrderList?: (pageNo: 1) => void;
}

/**
 * Just the types that have an evaluation page of their own; `evaluate` treats each other value as
 * a question.
 */
const OrderType = { LINK: 1, PRODUCT: 4 };

/**
 * Chooses the evaluation page by the kind of order. The comparison is strict, so a type that came
 * as the text "4" would end in the last branch. Type 4 opens `IMEvaluation` with the trade number,
 * type 1 opens the same page with `liveId` and the user's own id, read at the moment of the tap.
 */
function evaluate({ orderType, liveId, outTradeNo, counselorUserId, questionId }: OrderRecord) {
  const masterUserId = counselorUserId;
  if (orderType === OrderType.LINK)
    navigate('IMEvaluation', { liveId, userId: getTokenInfo().userId, masterUserId });
  else if (orderType === OrderType.PRODUCT)
    navigate('IMEvaluation', { outTradeNo, evaluateType: 2, masterUserId });
  else navigate('QuestionEvalution', { questionId });
}

/** The card of an order, for the counsellor who serves it or the customer who paid. */
export function OrderHistoryDetail({
  item,
  platform,
  orderDetail,
  isCardJump,
  getOrderList,
}: Props) {
  const { questionId, questionStatus } = item;
  const isTeacher = platform === 'teacher';
  // Without `orderDetail` no timer runs and the text stays at its fixed value.
  const countdown = useClosingText(item, orderDetail);
  const navigation = useNavigation();

  /** The order may have been closed since the list came. */
  async function check(opens?: boolean) {
    // Of a call without a reply the client has told the user.
    const reply = await queryOrderStatus({ questionId }).catch(() => undefined);
    // The user may have left while the reply was on its way; a toast or a jump would then hit
    // another page. A failed call, turned into undefined above, ends here too.
    if (!reply || !navigation.isFocused()) return;
    // A reply without a status doesn't count as cancelled: it becomes NaN, which equals neither 4
    // nor 10, so the question still opens if `opens` is set.
    if (isCancelled(reply.content?.status)) {
      showToast(reply.content?.statusDesc || '订单已取消');
      // Starts again from the first page, since the card on show is out of date.
      getOrderList?.(1);
    } else if (opens) navigate('QuestionAndAnswerDetail', { questionId });
  }

  // The counsellor sees the full description, a customer two lines at most. The one-to-many badge
  // needs at least two people, and a missing number counts as 0. Both evaluation flags must be the
  // number 1 to have an effect.
  const card = (
    <Card style={styles.card}>
      <View style={[styles.row, styles.heading]}>
        <Text tone="second">{item.type}</Text>
        {isTeacher && (item.numberOfPeopleAnsweringQuestions ?? 0) > 1 && (
          <Text size={10} tone="onAction" style={styles.badge}>
            一对多
          </Text>
        )}
        <OrderStatus status={questionStatus} />
      </View>
      <View style={[styles.main, !isTeacher && styles.row]}>
        <Text size={15} bold numberOfLines={isTeacher ? undefined : 2} style={styles.fill}>
          {item.description}
        </Text>
        <Amount order={item} hasLabel={isTeacher} />
      </View>
      <Text size={12} tone="second">{`支付时间 ${item.paymentTime ?? ''}`}</Text>
      <Text
        size={12}
        tone="second"
      >{`支付方式 ${item.paymentMethod || item.payTypeName || ''}`}</Text>
      <OrderClosure
        platform={platform}
        status={questionStatus}
        countdown={countdown}
        onProcessOrder={() => check(true)}
        onPressEvaluate={() => evaluate(item)}
        showEvaluateBtn={item.showEvaluate === 1}
        isEvaluated={item.isEvaluated === 1}
      />
    </Card>
  );
  // A customer's card is left without a touch target. For the counsellor a tap always checks the
  // status, but without `isCardJump` it can only report a cancellation and never opens the
  // question.
  if (!isTeacher) return card;
  // It holds a button, which no other button may.
  return (
    <Touch role="link" onPress={() => check(isCardJump)}>
      {card}
    </Touch>
  );
}

/**
 * The red of a waiting order depends on who is signed in, not on the `platform` of the list.
 * Statuses 1 and 7 wait; a status without an entry in `statusTexts` leaves the place blank.
 */
function OrderStatus({ status }: { status: number }) {
  const waits = status === ENUM_ORDER_STATUS.PENDING || status === ENUM_ORDER_STATUS.TO_BE_ROBBED;
  const color = waits && identityIsTeacher() ? day.danger : 'rgba(0, 0, 0, 0.26)';
  return (
    <Text bold style={[styles.last, { color }]}>
      {statusTexts[status]}
    </Text>
  );
}

/**
 * `payType` may be a number or a text, so both sides are converted: 4 and "4" both show the coin.
 * Anything else, also a missing type, shows the yuan sign. The price is printed as it came,
 * without conversion.
 */
const Amount = ({ order, hasLabel }: { order: OrderRecord; hasLabel: boolean }) => (
  <View style={styles.amount}>
    {hasLabel && (
      <Text size={11} tone="third">
        订单金额
      </Text>
    )}
    <View style={[styles.row, styles.price]}>
      {Number(order.payType) === Number(PAY_TYPE.LUMI_COIN) ? <CoinIcon /> : <Text bold>¥</Text>}
      <Text size={20} number bold>
        {order.price}
      </Text>
    </View>
  </View>
);

interface ClosureProps {
  platform?: 'teacher';
  status: number;
  /**
   * Read only for an open order on the counsellor's side.
   */
  countdown: string;
  /**
   * Hands back the promise of `check`, so the button gets it as the result of its press.
   */
  onProcessOrder: () => unknown;
  onPressEvaluate: () => void;
  showEvaluateBtn: boolean;
  isEvaluated: boolean;
}

/** What is left to do with the order, if anything. */
function OrderClosure({ platform, status, countdown, ...rest }: ClosureProps) {
  // This branch comes first, so a counsellor with work left never sees the evaluation button. A
  // follow-up question, status 5, gets the process button but no countdown, because only statuses
  // up to 2 are open.
  if (platform === 'teacher' && (isOpen(status) || status === ENUM_ORDER_STATUS.WAITING))
    return (
      <View style={[styles.row, styles.footer]}>
        {isOpen(status) && (
          <Text size={12} tone="second">
            <Text tone="danger" bold style={styles.clock}>
              {countdown}
            </Text>
            后订单关闭
          </Text>
        )}
        <Button title="立即处理" small onPress={rest.onProcessOrder} style={styles.last} />
      </View>
    );
  // Customers come here with any status, counsellors once nothing is left to process. From here
  // the two flags alone decide.
  if (!rest.showEvaluateBtn || rest.isEvaluated) return null;
  return (
    <View style={[styles.row, styles.footer]}>
      <Button title="去评价" small onPress={rest.onPressEvaluate} style={styles.last} />
    </View>
  );
}

/**
 * `last` takes up the free space on its left, which pushes the status and the buttons to the right
 * edge. `clock` gives all digits one width; otherwise the words after the countdown would shift
 * with each second.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: size(16), paddingTop: size(12), gap: size(2) },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  last: { marginLeft: 'auto' },
  heading: { gap: size(6), paddingBottom: size(10), borderBottomWidth: 1, borderColor: day.line },
  badge: {
    paddingHorizontal: size(5),
    borderRadius: size(4),
    overflow: 'hidden',
    backgroundColor: '#757FF8',
  },
  main: { flexDirection: 'row', gap: size(16), marginTop: size(10), marginBottom: size(6) },
  amount: { alignItems: 'flex-end' },
  price: { gap: size(3) },
  footer: { marginBottom: size(-6) },
  clock: { fontVariant: ['tabular-nums'] },
});
