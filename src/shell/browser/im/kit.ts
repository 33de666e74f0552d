/*
 * Turns the shell's calls into changes of the chat memory, the hub connection and the stage. Login
 * and logout decide whose memory is in use, the page calls decide whether a chat counts as being
 * read, and the remaining methods mostly store what they are told, from where the views pick it
 * up. The two functions at the end differ in that their callers wait for a result or an error.
 */
import type { Params } from '../../contract';
import * as line from '../line';
import { forgetRequests, takeAnswer } from './application';
import { clearBanner } from './banners';
import {
  chatInFront,
  loadAiTalks,
  loadInbox,
  loadTextsLeft,
  readChatInFront,
  stage,
} from './inbox';
import { beginAnew, keepChats, keepRefusal, memory, remember, tellBadge, watch } from './memory';
import { abandonSending, send, sendAtOnce } from './sending';
import type { Notice } from './wire';

/**
 * Drops all that belongs to the last person. The blank memory has an empty outbox, which also
 * stops messages still being prepared, because `deliver` looks for them there before it sends.
 */
function changePerson(account: string) {
  forgetRequests();
  abandonSending();
  clearBanner();
  beginAnew(account);
}

/** Only customers talk to AI masters, and who this is may be known later than the list shows. */
function loadAiTalksOfCustomer() {
  const { me } = memory();
  if (me) return void (me.userType === 1 && loadAiTalks());
  // The watcher has to remove itself before it loads: storing the talks calls `remember`, which
  // would wake it again and load them without end.
  const stop = watch(() => {
    if (!memory().me) return;
    stop();
    loadAiTalksOfCustomer();
  });
}

/** The shell's methods that answer nothing. */
export const methods = {
  imLogin({ yxUserId, imToken }) {
    const account = String(yxUserId);
    // A repeated login of the same account keeps chats, drafts and outbox and just opens the line
    // again. For another account the memory is changed first, since blanking it after the opening
    // could wipe what had already come in.
    if (account !== memory().account) changePerson(account);
    line.open({ account, token: String(imToken) });
  },
  imLogout() {
    line.close();
    changePerson('');
  },
  imFetchInfoRespose: takeAnswer,

  imOnSessionPage() {
    // Names and pictures may have changed.
    loadInbox();
    loadAiTalksOfCustomer();
  },
  imOnP2PMessagingPage() {
    // Must be set before the next call, because `chatInFront` gives nothing while it is false and
    // the chat would stay unread. If no view is drawn yet, the view does the reading itself when
    // it mounts.
    stage.isInFront = true;
    readChatInFront();
    stage.view?.onFront();
  },
  imLeaveP2PMessagingPage() {
    // The view may still be drawn, but from here on new messages in its chat stay unread and raise
    // a banner.
    stage.isInFront = false;
  },

  setNewMessageCommunity: (counts) => remember({ community: counts as Record<string, number> }),
  updateABTestSwitch({ communityAbTest }) {
    remember({ hasCommunity: Boolean(communityAbTest) });
    // The badge mounts later than the login, and has missed what was said then.
    tellBadge();
  },

  setPrivateChatPermission({ sessionId, flag, message }) {
    // An empty message is replaced by a default text, because the chat view takes an empty refusal
    // for permission to write.
    keepRefusal(String(sessionId), flag ? undefined : String(message || '暂时不能给对方发消息'));
  },
  common_expressions({ content }) {
    const sessionId = chatInFront();
    if (sessionId) send(sessionId, { kind: 'text', text: String(content) });
  },
  refresh_send_count: ({ userId }) => loadTextsLeft(String(userId)),
  saveRemark({ yxUserId, text }) {
    const chat = memory().chats[String(yxUserId)];
    // Only a chat already in memory gets the remark; an absent `text` clears it.
    if (chat) keepChats([{ ...chat, remark: String(text ?? '') }]);
  },
  foldKeyboardFocus: () => stage.view?.blur(),
} satisfies Record<string, (params: Params) => unknown>;

export async function fetchHistoryMessage({ sessionId, lastId }: Params) {
  if (!lastId) clearBanner(String(sessionId));
  const datas = await line.call<Notice[]>('imNotices', { sessionId, lastId });
  return { params: { success: true, datas } };
}

export async function sendOrderInfo({ orderInfo }: Params) {
  // This way round the outbox and its queue, a failed send or unreadable `orderInfo` rejects to
  // the caller and leaves nothing in the chat.
  const sessionId = chatInFront();
  if (!sessionId) throw new Error('请先打开一个会话');
  await sendAtOnce(sessionId, { kind: 'order', order: JSON.parse(String(orderInfo)) });
}
