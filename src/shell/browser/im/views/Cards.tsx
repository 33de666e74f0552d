/*
 * Draws the two paper-like cards of a chat, one for a finished answer and one for an order.
 * Neither keeps state: a press is passed to the application as a link, carrying ids for the
 * answer's detail page and the whole order as JSON for the order. Whether the extra button or the
 * order's press is available is decided by the caller through the props.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import { click, custom, jump } from '../application';
import type { AnswerCard, OrderCard } from '../wire';
import { Button, Icon } from './parts';

/** `counsellorId` is there for the asker, who may follow the answer up. */
export function Answer({ answer, counsellorId }: { answer: AnswerCard; counsellorId?: string }) {
  // With a `followUp` the card announces the reply and shows it; without one it shows the question
  // that was answered.
  const { questionId, consultType, consultTypeName, icon, question, followUp } = answer;
  // Sends the original question as `content`, even when the card is showing a follow-up.
  const askMore = (userId: string) =>
    custom('go_append_ask', { userId, questionId, consultType, content: question });
  // The two buttons stand side by side, not one inside the other, so asking more does not also
  // open the detail page.
  return (
    <article className="im-paper" aria-label={`${consultTypeName}解答`}>
      <Button onClick={() => jump('QuestionAndAnswerDetail', { questionId })}>
        <span className="im-paper-head">
          <img src={icon} alt="" />
          <b>{followUp ? '追问已回复' : `${consultTypeName}解答已完成`}</b>
        </span>
        <span className="im-paper-text">{followUp ?? question}</span>
        <span className="im-paper-foot">
          查看解答
          <Icon of={ChevronRight} size={14} />
        </span>
      </Button>
      {counsellorId && (
        <Button className="im-paper-action" onClick={() => askMore(counsellorId)}>
          追问
        </Button>
      )}
    </article>
  );
}

/** Only an agent can open it. */
export const Order = ({ order, opens }: { order: OrderCard; opens: boolean }) => (
  <article className="im-paper" aria-label="订单">
    <Button
      disabled={!opens}
      onClick={() => click('orderInfo', { orderInfo: JSON.stringify(order) })}
    >
      <span className="im-paper-head">
        <Icon of={ReceiptText} size={18} />
        <b>{order.type}</b>
      </span>
      <span className="im-paper-text">{order.description}</span>
      <span className="im-paper-foot">
        {order.paymentTime.slice(0, 16)}
        <em>{order.inCoins ? `${order.price}璐米币` : `¥${order.price}`}</em>
      </span>
    </Button>
  </article>
);
