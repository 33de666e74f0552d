/**
 * For questions without a word about their subject, which only the server knows. Equal calls share
 * the reply that is under way, and that one may be about the subject before. So a question waits
 * until the last one is answered, and then is asked anew.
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
