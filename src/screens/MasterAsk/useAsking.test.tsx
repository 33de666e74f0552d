/*
 * Checks that the question from a link fills an empty field but never replaces what the user typed
 * while the card was still on its way. The hook runs in a component that draws nothing, and the
 * test decides when the card arrives.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpDrawing } from '#/ui/testing';
import { useAsking } from './useAsking';

/**
 * queryCounselorInfo puts its promise's resolver here, so the card stays under way until the test
 * calls arrive.
 */
const card = vi.hoisted(() => ({ arrive: (_: object) => {} }));
vi.mock('#/api/questions', () => ({
  queryCounselorSkill: async () => ({ success: true, content: [] }),
  queryCounselorInfo: () => new Promise((resolve) => (card.arrive = resolve)),
}));

const draw = setUpDrawing();
/**
 * Set anew at each drawing. Read it after act, since an object kept from before holds the old
 * question.
 */
let page: ReturnType<typeof useAsking>;
function Page() {
  page = useAsking({ masterId: 7, defaultQuestion: '我们合适吗？' });
  return null;
}

it.each([
  ['fills the empty field', '', '我们合适吗？'],
  ['leaves alone what was typed before the card had come', '我想换工作', '我想换工作'],
])('the question of a link %s', async (_, typed, question) => {
  draw(<Page />);
  // Lets replies that are already settled, such as the tools, be worked through before anything is
  // typed.
  await act(async () => {});
  if (typed) act(() => page.setQuestion(typed));
  // The reply has no success, which useAsking counts as a failure, yet it still goes on to the
  // question of the link.
  await act(async () => card.arrive({ content: {} }));
  expect(page.question).toBe(question);
});
