/*
 * Changes the subject while a first question is under way and checks that the callers who come
 * after it share one newer answer.
 */
import { expect, it } from 'vitest';
import { askAnew } from './askAnew';

it('never answers with what was asked before, and asks once for all who wait', async () => {
  let subject = 'old';
  const asked: string[] = [];
  const ask = askAnew(async () => {
    const about = subject;
    asked.push(about);
    await new Promise((resolve) => setTimeout(resolve, 10));
    // A question that fails holds nobody up.
    if (about === 'old') throw new Error('offline');
    return about;
  });

  const first = ask();
  // Gives the first question time to leave with "old"; without this it would read "new".
  await Promise.resolve();
  subject = 'new';
  const later = Promise.all([ask(), ask()]);
  await expect(first).rejects.toThrow('offline');
  expect(await later).toEqual(['new', 'new']);
  expect(asked).toEqual(['old', 'new']);
});
