/**
 * For a question that is always worded the same, like "my profiles", while its answer changes.
 * Equal requests share the reply that is under way, and that one may be from before the change: a
 * deleted profile would stay in the list. This waits until the last is answered, and asks anew.
 *
 *     const askForList = askAnew(getProfilesList); // once, outside the function that asks
 *     await deleteProfile(id);
 *     const { content } = await askForList(); // surely without the deleted one
 */
export function askAnew<Reply>(ask: () => Promise<Reply>): () => Promise<Reply> {
  let last: Promise<unknown> = Promise.resolve();
  let waiting: Promise<Reply> | undefined;

  return () => {
    const start = () => {
      waiting = undefined;
      return ask();
    };
    // One that has not left yet will serve whoever asks meanwhile.
    waiting ??= last.then(start, start);
    last = waiting;
    return waiting;
  };
}
