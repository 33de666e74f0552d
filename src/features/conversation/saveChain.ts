import type { Id } from '#/api/calls';
import { logger } from '#/shell/logger';

interface Save {
  /** From `rememberUser()`, asked when the conversation opened. */
  isSameUser: () => boolean;
  /** Sends the record and gives its id on the server. */
  post: () => Promise<Id | null | undefined>;
  /** Without an id: the save failed. */
  onEnd?: (messageId?: string) => void;
}

let chain: Promise<void> = Promise.resolve();

/**
 * Records reach the server in the order in which they are queued here, whatever became of those
 * before. Once its user has gone, a save neither leaves nor calls back.
 */
export function queueSave({ isSameUser, post, onEnd }: Save) {
  const log = (error: unknown) => void logger.error('[queueSave]', error);
  chain = chain
    .then(async () => {
      if (!isSameUser()) return;
      const messageId = await post().catch(log);
      if (isSameUser()) onEnd?.(messageId ? String(messageId) : undefined);
    })
    .catch(log);
}
