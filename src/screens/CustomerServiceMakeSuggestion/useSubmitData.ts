/*
 * Keeps the text and contact details of a suggestion form and sends them with the caller's
 * pictures, answering a blank form or a failed call with a toast.
 */
import { useState } from 'react';
import { submitSuggestion } from '#/api/help';
import { showToast } from '#/shell/toast';

export function useSubmitData() {
  const [content, setSuggestion] = useState('');
  const [contactInfo, setContactInfo] = useState('');
  // Blank text counts as empty, yet the content goes out untrimmed.
  const submitDisabled = !content.trim();

  /** Whether the server took it; if not, the user has been told. */
  async function submit(picList: string[]) {
    if (submitDisabled) {
      showToast('请输入您的建议或问题');
      return false;
    }
    // A rejected call becomes undefined, which keeps a network error apart from a refusal by the
    // server.
    const reply = await submitSuggestion({ content, picList, contactInfo }).catch(() => undefined);
    if (!reply) showToast('网络错误，请稍后再试');
    else if (!reply.success) showToast(reply.errorMsg || '提交失败，请稍后再试');
    return Boolean(reply?.success);
  }

  return { content, setSuggestion, contactInfo, setContactInfo, submitDisabled, submit };
}
