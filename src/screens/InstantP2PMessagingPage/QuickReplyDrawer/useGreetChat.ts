import { useEffect, useState } from 'react';
import { greetingMessageGet, greetingMessageSave } from '#/api/greetings';
import { showToast } from '#/shell/toast';

const FAILED = '更新失败，请稍后再试';

/** Why the text is not saved; nothing when it is. */
async function save(content: string) {
  if (!content) return '您还未输入内容，请输入内容后保存';
  try {
    const reply = await greetingMessageSave({ content });
    return reply.errorMsg || (reply.content ? undefined : FAILED);
  } catch {
    return FAILED;
  }
}

/**
 * The counsellor's greeting, as it is saved and as it is being edited. It is asked for at each
 * change of `visible` until it has come.
 */
export function useGreetChat(visible: boolean) {
  const [saved, setSaved] = useState<string>();
  /** None until the editor is touched: only then a greeting that arrives late may fill it. */
  const [typed, setMessage] = useState<string>();
  const message = typed ?? saved ?? '';
  const resetMsg = () => setMessage(undefined);

  useEffect(() => {
    if (saved !== undefined) return;
    greetingMessageGet().then(
      ({ success, content }) => success && setSaved((newer) => newer ?? content?.content ?? ''),
      // The editor starts empty then.
      () => {},
    );
  }, [visible]);

  async function updateMessage(text: string) {
    const refusal = await save(text);
    if (refusal) showToast(refusal);
    else {
      setSaved(text);
      resetMsg();
    }
    return !refusal;
  }

  return { message, setMessage, isModifying: message !== (saved ?? ''), resetMsg, updateMessage };
}
