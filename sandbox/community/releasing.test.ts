// @vitest-environment node
import { expect, it } from 'vitest';
import { pass, runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';
import { commentsOf, postById } from '../world/posts';
import { suggestedQuestions } from './editorTexts';

// Starts with played people switched off, so the refusal tests get no reactions; the last test
// turns them on.
runHub({ played: false });

/**
 * The defaults make a valid post, so a case states just what it changes.
 */
const release = (wish: object) =>
  new TestPhone(who.customer).http<{ postId: number }>('/post/release', {
    type: 3,
    content: '你好',
    ...wish,
  }).postId;
const vote = (...options: string[]) => ({
  vote: { title: '选哪个', options: options.map((desc, at) => ({ optionId: at + 1, desc })) },
});

// The last row spreads a string into six options, one more than allowed.
it.each([
  { type: 7 },
  { content: ' ' },
  { type: 2, title: '' },
  { title: '长'.repeat(21) },
  { content: '长'.repeat(1001) },
  { imageUrls: Array(10).fill('/files/a.png') },
  { imageUrls: ['blob:a'] },
  { visibility: 4 },
  { type: 1, anonymousName: {} },
  { type: 1, anonymousAvatar: 'https://elsewhere.example/a.png' },
  vote('甲'),
  vote('甲', '长'.repeat(15)),
  vote(...'甲乙丙丁戊己'),
])('refuses what no editor sends (%#)', (wish) => {
  expect(() => release(wish)).toThrow();
});

it('sends no reader to another host for a picture', () => {
  const postId = release({ imageUrls: ['https://elsewhere.example/files/a.png'] });
  expect(postById(state, postId)!.imageUrls).toEqual(['/files/a.png']);
});

it('suggests only questions that can be released as they stand', () => {
  // Sent without content, so the title alone has to satisfy the rules, its limit of 20 included.
  for (const title of Object.values(suggestedQuestions).flat())
    expect(release({ type: 2, title, content: '' })).toBeGreaterThan(0);
});

// The last row asks for a chart without a profile, which leaves too short a reading and brings the
// general answer.
it.each([
  { consultType: 1, people: 0, says: /太阳.*月亮.*星星/ },
  { consultType: 2, people: 1, says: /本命/ },
  { consultType: 3, people: 2, says: /组合/ },
  { consultType: 4, people: 1, says: /戊寅/ },
  { consultType: 2, people: 0, says: /下次附上/ },
])('lets a counsellor answer from the reading: %o', async ({ consultType, people, says }) => {
  state.world.played = true;
  const dangan = state.byId('100001')!.profiles.slice(0, people);
  const card = ['正位太阳', '逆位月亮', '正位星星'].map((name) => ({ name }));
  const tool = JSON.stringify({ dangan, card });
  const post = postById(state, release({ type: 2, title: '该换工作吗', consultType, tool }))!;
  // Has to carry the clock past the review, the four seconds of delay and a tick of the timer.
  await pass(20);
  // A played customer may comment as well, so only counsellors are counted.
  const answers = commentsOf(state, post).filter(
    ({ authorId }) => state.byId(authorId)!.userType === 2,
  );
  // An array of one also demands that exactly one counsellor answered.
  expect(answers).toMatchObject([{ content: expect.stringMatching(says) }]);
  expect(answers[0]!.content).not.toMatch(/阿川|1998|1996/);
});
