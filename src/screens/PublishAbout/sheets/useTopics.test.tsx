/*
 * Checks that `useTopics` keeps the latest search and loads one further page at a time. `Sheet`
 * exposes the hook's result through `found`, and the mocked request stays open until the test
 * answers it, in whatever order it likes.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { communityTopicsApi } from '#/api/posts';
import { setUpDrawing } from '#/ui/testing';
import { useTopics } from './useTopics';

vi.mock('#/api/posts', () => ({ communityTopicsApi: vi.fn() }));

const draw = setUpDrawing();
let found: ReturnType<typeof useTopics>;
function Sheet() {
  found = useTopics();
  return null;
}

it('shows the topics for the latest word, and pages on with it', async () => {
  const answers: (() => void)[] = [];
  vi.mocked(communityTopicsApi).mockImplementation(
    ({ searchWords, pageNo }) =>
      new Promise((resolve) => {
        const topic = { topicId: answers.length, title: `${searchWords}${pageNo}`, desc: '' };
        answers.push(() => resolve({ records: [topic], hasNext: true }));
      }),
  );
  const answer = (call: number) => act(async () => answers[call]!());
  const titles = () => found.topics.map(({ title }) => title);

  draw(<Sheet />);
  act(() => void found.search(''));
  act(() => void found.search('猫'));
  // The later search is answered first; the late reply to the empty word must then change nothing.
  await answer(1);
  await answer(0);
  expect([titles(), found.loading]).toEqual([['猫1'], false]);

  // Each call has its own `act`, so the second one sees `loading` set and sends nothing: two
  // searches and one page make three requests.
  act(() => void found.loadMore());
  act(() => void found.loadMore());
  await answer(2);
  expect([titles(), answers.length]).toEqual([['猫1', '猫2'], 3]);
});
