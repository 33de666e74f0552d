import { rememberUser } from './user';

/**
 * For the saves of one setting: each leaves when the one before has ended, and none after its user
 * has gone. Side by side, the third of on, off, on would share the first one's reply and never
 * leave: the switch shows "on", and the server keeps "off".
 *
 *     const saves = savesInTurn(); // one for the setting, outside the component
 *     saves.add(() => saveTheme(theme)).catch(ignore); // at each tap on the switch
 *     const mayBeOlder = saves.isBusy(); // before the server is asked for its value
 */
export function savesInTurn() {
  let last: Promise<unknown> = Promise.resolve();
  const open = new Set<() => boolean>();
  return {
    /** Answers what `send` does; undefined when it was not sent. */
    add<Reply>(send: () => Promise<Reply>): Promise<Reply | undefined> {
      const isSameUser = rememberUser();
      open.add(isSameUser);
      const reply = last
        .then(() => (isSameUser() ? send() : undefined))
        .finally(() => {
          open.delete(isSameUser);
        });
      // The failure is the caller's; the next save leaves all the same.
      last = reply.catch(() => {});
      return reply;
    },
    /** The server may still hold an older value of this user than the phone. */
    isBusy: () => [...open].some((isSameUser) => isSameUser()),
  };
}
