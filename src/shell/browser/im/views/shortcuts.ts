/*
 * Decides from the user types of both sides which buttons a chat offers and whether the peer's
 * portrait leads to a page. Nothing happens until a returned function is called; it then passes
 * the ids on through click, custom, jump or emit.
 */
import type { LucideIcon } from 'lucide-react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Gift from 'lucide-react-native/icons/gift';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Mic from 'lucide-react-native/icons/mic';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Ticket from 'lucide-react-native/icons/ticket';
import Wallet from 'lucide-react-native/icons/wallet';
import { emit } from '../../events';
import { click, custom, jump } from '../application';
import type { Chat, Party } from '../wire';

/**
 * These are the values of userType; Row has tags for 2 and 3 as well.
 */
const [CUSTOMER, COUNSELLOR, AGENT] = [1, 2, 3];
const LINK_COUPONS = 20001;

type Shortcut = [text: string, icon: LucideIcon, act: () => void];

/** The buttons above the field, by who writes to whom. */
export function shortcutsOf(me: Party, { sessionId, peer }: Chat): Shortcut[] {
  const { userId } = peer;
  // Checked before the peer's type, so an agent gets these three buttons with anyone, even another
  // agent.
  if (me.userType === AGENT)
    return [
      ['历史订单', ReceiptText, () => click('orderList', { userId })],
      ['账户信息', Wallet, () => click('accountInfo', { userId })],
      ['入驻信息', BadgeCheck, () => click('joinInfo', { userId })],
    ];
  // Anyone else who writes to an agent gets this one button, whatever their own type.
  if (peer.userType === AGENT) return [['发送订单', ReceiptText, () => click('sendOrder')]];
  if (me.userType === CUSTOMER && peer.userType === COUNSELLOR)
    return [
      ['连麦', Mic, () => custom('join_chat', { userId, sessionId })],
      ['连麦券包', Ticket, () => click('micCouponBuy', { rightType: LINK_COUPONS })],
    ];
  if (me.userType === COUNSELLOR && peer.userType === CUSTOMER)
    return [
      ['常用语', MessageSquareText, () => custom('common_expressions')],
      ['赠送连麦券', Gift, () => click('micCouponSend', { userId, sessionId })],
    ];
  // Pairs such as two customers have no buttons; the styles hide an empty im-shortcuts bar.
  return [];
}

/** What opens the peer's page, where they have one for this person. */
export function pageOpener(me: Party, { userId, userType }: Party) {
  // Only customer and counsellor have pages for each other. Any other pair falls through to
  // undefined, so the caller must allow for having no function.
  if (me.userType === CUSTOMER && userType === COUNSELLOR)
    return () => emit('openTalentHomePage', { userId });
  if (me.userType === COUNSELLOR && userType === CUSTOMER)
    return () => jump('CustomerIndex', { masterUserId: userId });
}
