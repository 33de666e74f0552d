import { copyToClipboard } from '#/platform/clipboard';
import { showToast } from '#/shell/toast';

/** Says `done` only when the text really is on the clipboard; a browser may refuse. */
export async function copyAndSay(text: string, done = '复制成功') {
  const isCopied = await copyToClipboard(text).catch(() => false);
  showToast(isCopied ? done : '复制失败，请重试');
}
