import { useEffect, useRef, useState } from 'react';
import { checkTextNewV2 } from '#/api/moderation';
import { roomManager } from '#/features/room/roomManager';
import { headOf } from '#/lib/messages';
import { showToast } from '#/shell/toast';

const LONGEST = 200;
/** Milliseconds from one send to the next. */
const PAUSE = 3000;

export const closeChat = () => roomManager.set({ openChat: false });

/** What the user is typing into the room's chat, and its way through the server's check. */
export function useChatText() {
  const [text, setText] = useState('');
  const latest = useRef(text);
  latest.current = text;
  const sending = useRef<{
    isChecking?: boolean;
    pause?: ReturnType<typeof setTimeout>;
    /** The text of a press that came during the pause. */
    due?: string;
  }>({}).current;
  useEffect(() => () => clearTimeout(sending.pause), []);

  async function check(typed: string) {
    const { stay } = roomManager;
    sending.isChecking = true;
    // The user was told of a request that got no reply.
    const reply = await checkTextNewV2(typed).catch(() => undefined);
    sending.isChecking = false;
    if (!reply || stay.isOver) return;
    if (!reply.success) return showToast('内容包含违规词汇，请修改后再发送');
    roomManager.sendChartMessage(reply.content ?? '');
    // Whoever has begun the next line meanwhile keeps it.
    if (latest.current !== typed) return;
    closeChat();
    setText('');
  }

  function send() {
    const typed = latest.current;
    if (!typed.trim() || sending.isChecking) return;
    if (sending.pause) {
      sending.due = typed;
      return;
    }
    sending.due = undefined;
    sending.pause = setTimeout(() => {
      sending.pause = undefined;
      if (sending.due === latest.current) send();
    }, PAUSE);
    void check(typed);
  }

  function change(typed: string) {
    if (typed.length > LONGEST) showToast('字数不能超过200字');
    setText(headOf(typed, LONGEST));
  }

  return { text, change, send };
}
