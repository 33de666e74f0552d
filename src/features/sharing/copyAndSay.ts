import { copyToClipboard } from '#/platform/clipboard';
import { showToast } from '#/shell/toast';

/** Says so only when the text really is on the clipboard; a browser may refuse. */
export async function copyAndSay(text: string, done = '已复制到剪贴板') {
  if (await copyToClipboard(text).catch(() => false)) showToast(done);
}
