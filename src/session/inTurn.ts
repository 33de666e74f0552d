import { rememberUser } from './user';

/**
 * For the saves of one setting: each leaves when the one before has ended, and none after its user
 * has gone. Side by side, the third of on, off, on would share the first one's reply and never leave.
 */
export function savesInTurn() {
  let last: Promise<unknown> = Promise.resolve();
  let open = 0;
  return {
    /** Answers what `send` does; undefined when it was not sent. */
    add<Reply>(send: () => Promise<Reply>): Promise<Reply | undefined> {
      const isSameUser = rememberUser();
      open += 1;
      const reply = last
        .then(() => (isSameUser() ? send() : undefined))
        .finally(() => {
          open -= 1;
        });
      // The failure is the caller's; the next save leaves all the same.
      last = reply.catch(() => {});
      return reply;
    },
    /** The server may still hold an older value than the phone. */
    isBusy: () => open > 0,
  };
}
