import { isInDanger, whereHelpIs } from '#/lib/danger';
import { DialogUtils } from '#/ui/Dialog';
import type { ChatBubble } from './types';

/** Whether the user has cried for help in this conversation: from then on nothing is sold in it. */
export const hasCried = (items: Pick<ChatBubble, 'role' | 'content'>[]) =>
  items.some(({ role, content }) => role === 'user' && isInDanger(String(content)));

/** For a cry that no conversation answers. */
export const showWhereHelpIs = () =>
  DialogUtils.showDialog({ description: whereHelpIs, confirmText: '知道了', onConfirm() {} });
