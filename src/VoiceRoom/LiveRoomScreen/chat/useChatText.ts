import { useEffect, useRef, useState } from 'react';
import { checkTextNewV2 } from '#/api/moderation';
import { roomManager } from '#/features/room/roomManager';
import { headOf } from '#/lib/messages';
import { showToast } from '#/shell/toast';

const LONGEST = 200;
/** Milliseconds from one send to the next. */
const PAUSE = 3000;

export const closeChat = () => roomManager.set({ openChat: false });

/** The guest of the anonymous link that the user is on: what the two write reaches nobody else. */
function privateLink() {
  const { isO2O, isOnSeat, seatMember } = roomManager.roomData;
  return isO2O && isOnSeat ? seatMember?.account : undefined;
}

/** A press of "send", and for whom its text was meant. */
interface Press {
  typed: string;
  stay: typeof roomManager.stay;
  link?: string;
}

/** What the user is typing into the room's chat, and its way through the server's check. */
export function useChatText() {
  const [text, setText] = useState('');
  const latest = useRef(text);
  latest.current = text;
  const sending = useRef<{
    /** What the server is looking at. */
    checked?: string;
    pause?: ReturnType<typeof setTimeout>;
    /** The last press that came during check or pause. */
    due?: Press;
  }>({}).current;
  useEffect(() => () => clearTimeout(sending.pause), []);

  async function check({ typed, stay, link }: Press) {
    // The user was told of a request that got no reply.
    const reply = await checkTextNewV2(typed).catch(() => undefined);
    if (!reply || stay.isOver) return;
    if (!reply.success) return showToast('内容包含违规词汇，请修改后再发送');
    if (!roomManager.roomData.me) return showToast('操作太快了，请重试');
    // The kit would drop the line, and this phone alone would show it as sent.
    if (roomManager.roomData.banned) return showToast('您已被禁言');
    // It would go to the whole room now, under the guest's real name.
    if (link && link !== privateLink()) return showToast('连麦已结束，消息未发送');
    roomManager.sendChartMessage(reply.content ?? '');
    // Whoever has begun the next line meanwhile keeps it.
    if (latest.current !== typed) return;
    closeChat();
    setText('');
  }

  function submit(press: Press) {
    if (!press.typed.trim() || press.typed === sending.checked) return;
    if (sending.checked || sending.pause) {
      sending.due = press;
      return;
    }
    sending.due = undefined;
    sending.pause = setTimeout(() => {
      sending.pause = undefined;
      submitDue();
    }, PAUSE);
    sending.checked = press.typed;
    void check(press).finally(() => {
      sending.checked = undefined;
      submitDue();
    });
  }
  function submitDue() {
    if (sending.due?.typed === latest.current) submit(sending.due);
  }
  const send = () => submit({ typed: latest.current, stay: roomManager.stay, link: privateLink() });

  function change(typed: string) {
    if (typed.length > LONGEST) showToast('字数不能超过200字');
    setText(headOf(typed, LONGEST));
  }

  return { text, change, send };
}
