/*
 * Draws a component that does nothing but call `useTagList`, and reads the hook's latest result
 * from a variable outside it.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { setUpDrawing, wait } from '#/ui/testing';
import { useTagList } from './useTagList';

// Tags a and b are stored as chosen, c is not.
vi.mock('#/api/interestTags', () => ({
  interestTagsApi: async () => ({
    content: ['a', 'b', 'c'].map((code) => ({ skillSaveName: code, select: code !== 'c' })),
  }),
}));

const draw = setUpDrawing();
let tags: ReturnType<typeof useTagList>;
function Page() {
  tags = useTagList();
  return null;
}

it('starts with the stored tags and knows when the choice differs from them', async () => {
  draw(<Page />);
  expect(tags).toMatchObject({ selectedTags: [], isModify: false });
  await wait(100);
  expect(tags).toMatchObject({ selectedTags: ['a', 'b'], isModify: false });

  // Each step builds on the one before. A tag chosen again goes to the end, so the last choice is
  // b, a; it still counts as unmodified against a, b, since order is ignored.
  const steps: [code: string, selected: string[], isModify: boolean][] = [
    ['a', ['b'], true],
    ['c', ['b', 'c'], true],
    ['a', ['b', 'c', 'a'], true],
    ['c', ['b', 'a'], false],
  ];
  for (const [code, selectedTags, isModify] of steps) {
    act(() => tags.toggleTag(code));
    expect(tags).toMatchObject({ selectedTags, isModify });
  }
});
