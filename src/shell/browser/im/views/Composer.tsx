/*
 * Draws the bar for writing in one chat and hands text and pictures to send, each behind a
 * mayWrite check. Typed text lives in two places: the component's state, which redraws the field,
 * and the drafts in memory, from which that state starts on mount. The Return key and the send
 * button both go through submit.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import { type KeyboardEvent, type Ref, useState } from 'react';
import { pickFile } from '#/platform/filePicker';
import { isPlainReturn } from '#/platform/keyboard.web';
import { showToast } from '#/platform/panels';
import { request } from '../application';
import { memory } from '../memory';
import { mayWrite, send } from '../sending';
import { Button, IconButton } from './parts';

const LONGEST_TEXT = 1000;

async function sendPicture(sessionId: string) {
  if (!mayWrite(sessionId)) return;
  // The account is kept from before the waits. If another one is logged in by the time a file is
  // picked, the picture is dropped and not sent in the wrong name.
  const { account } = memory();
  if (!(await request('requestPermission', { permission: 'photo' })).content) {
    // This request is not awaited: the tap ends here, and after granting the permission the user
    // taps again.
    request('requestPermission', { permission: 'photo', showDialog: true });
    return;
  }
  try {
    const file = await pickFile();
    if (!file || account !== memory().account) return;
    send(sessionId, { kind: 'picture', url: file.uri, width: file.width, height: file.height });
  } catch {
    showToast('无法读取这张图片，请换一张', 2000);
  }
}

export function Composer({ sessionId, ref }: { sessionId: string; ref: Ref<HTMLTextAreaElement> }) {
  const [text, showText] = useState(memory().drafts[sessionId] ?? '');
  const isBlank = !text.trim();

  function setText(typed: string) {
    // The draft is changed in place for the next mount; showText does the redrawing.
    memory().drafts[sessionId] = typed;
    showText(typed);
  }

  function submit() {
    if (isBlank || !mayWrite(sessionId)) return;
    send(sessionId, { kind: 'text', text: text.trim() });
    setText('');
  }

  function sendOnReturn(event: KeyboardEvent) {
    if (!isPlainReturn(event.nativeEvent)) return;
    event.preventDefault();
    submit();
  }

  return (
    <div className="im-composer">
      <IconButton icon={ImageIcon} label="图片" onPress={() => sendPicture(sessionId)} />
      <textarea
        ref={ref}
        rows={1}
        value={text}
        maxLength={LONGEST_TEXT}
        placeholder="说点什么…"
        aria-label="输入消息"
        enterKeyHint="send"
        onChange={({ target }) => setText(target.value)}
        onKeyDown={sendOnReturn}
      />
      {/* The field keeps the focus, and the keyboard stays up. */}
      <Button
        className="im-send"
        disabled={isBlank}
        onMouseDown={(event) => event.preventDefault()}
        onClick={submit}
      >
        发送
      </Button>
    </div>
  );
}
