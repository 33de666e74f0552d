import { expect, it } from 'vitest';
import { askAnew } from './askAnew';

it('never answers with what was asked before, and asks once for all who wait', async () => {
  const replies: PromiseWithResolvers<string>[] = [];
  const ask = askAnew(() => {
    replies.push(Promise.withResolvers());
    return replies.at(-1)!.promise;
  });
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  const first = ask();
  await settle();
  const [second, third] = [ask(), ask()];
  await settle();
  expect(replies).toHaveLength(1);

  // A question that fails holds nobody up.
  replies[0]!.reject('offline');
  await expect(first).rejects.toBe('offline');
  await settle();
  expect(replies).toHaveLength(2);
  replies[1]!.resolve('new');
  expect(await Promise.all([second, third])).toEqual(['new', 'new']);
});
