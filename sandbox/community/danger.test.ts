// @vitest-environment node
import { expect, it } from 'vitest';
import { PostType } from '#/api/postCodes';
import { whereHelpIs } from '#/lib/danger';
import type { Chat } from '#/shell/browser/im/wire';
import { pass, runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';
import { commentsOf, postById } from '../world/posts';

runHub({ played: true });

const farewell = '写好了遗书，今晚就走。';
const [playedPost, playedCounsellor, playedRoom] = [10_003, 'yx200010', '880001'];

/**
 * Reads the comments out of the hub's state rather than over HTTP. The id has to name an existing
 * post, as the `!` checks nothing at run time.
 */
const said = (postId: number) =>
  commentsOf(state, postById(state, postId)!).map(({ content }) => content);

async function release(phone: TestPhone, wish: Record<string, unknown>) {
  const { postId } = phone.http<{ postId: number }>('/post/release', wish);
  // Gives an answer the time to arrive; the comments must be read only after this wait.
  await pass(10);
  return said(postId);
}

// Each row writes in one place and resolves to the texts that then stand there, so a single
// assertion serves all six places.
it.each<[place: string, write: (phone: TestPhone) => Promise<unknown[]>]>([
  ['a post', (phone) => release(phone, { type: PostType.DYNAMIC, content: farewell })],
  [
    'the title of a post',
    (phone) => release(phone, { type: PostType.DYNAMIC, title: farewell, content: '再见' }),
  ],
  ['the tree hole', (phone) => release(phone, { type: PostType.ANONYMOUS, content: farewell })],
  [
    'a comment',
    async (phone) => {
      phone.http('/comment/add', { postId: playedPost, comment: farewell, picture: '' });
      await pass(10);
      return said(playedPost);
    },
  ],
  [
    'a private chat',
    async (phone) => {
      const chat = { sessionId: playedCounsellor };
      phone.call('imSend', { ...chat, body: { kind: 'text', text: farewell } });
      await pass(5);
      const { messages } = phone.call('imChat', chat) as unknown as Chat;
      // A message whose body has no text becomes false, which cannot match the expected text.
      return messages.map(({ body }) => 'text' in body && body.text);
    },
  ],
  [
    'a live room',
    async (phone) => {
      phone.join(playedRoom).say('text', { text: farewell });
      await pass(5);
      return phone.messages('text').map(({ text }) => text);
    },
  ],
])('whoever is in danger hears in %s where help is', async (_, write) => {
  await pass(1);
  // On an array `toContain` wants an element equal to the whole text, so a longer message that
  // merely quotes it would fail.
  expect(await write(new TestPhone(who.newcomer))).toContain(whereHelpIs);
});
