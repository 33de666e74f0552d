/*
 * Runs useHistory in a bare component against a stubbed API that answers after 100 ms with the
 * same single report.
 */
import { act, useEffect } from 'react';
import { expect, test, vi } from 'vitest';
import { setUpDrawing, wait } from '#/ui/testing';
import { useHistory } from './useHistory';

const report = { title: '事业报告', time: '', reportType: 2, uuid: 'career' };
vi.mock('#/api/reports', () => ({
  historyReport: () =>
    new Promise((resolve) => setTimeout(resolve, 100, { content: { reportHistory: [report] } })),
}));
vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => void) => useEffect(effect, [effect]),
}));

const draw = setUpDrawing();
const onReply = () => {};

test('a reply that left before a deletion does not bring the report back', async () => {
  let list!: ReturnType<typeof useHistory>;
  function Page() {
    list = useHistory(onReply);
    return null;
  }
  draw(<Page />);
  await wait(200);
  expect(list.history).toEqual([report]);

  // This reply is due 100 ms on. The drop comes halfway, and the check just after the reply is due
  // but before the drop's own reload, which would bring the stub's report again.
  act(() => void list.load());
  await wait(50);
  act(() => list.drop(report));
  await wait(50);
  expect(list.history).toEqual([]);
});
