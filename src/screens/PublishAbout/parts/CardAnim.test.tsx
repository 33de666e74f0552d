/*
 * Plays one failed reading through `CardAnim`: draw, lose the picture, draw again, and compare the
 * hands. The record lives outside the component, and each update merges into it and redraws, as
 * the editor around it would.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { buttons, press, setUpDrawing, wait } from '#/ui/testing';
import { type Change, type PublishEditorState, withoutReading } from '../record';
import { CardAnim } from './CardAnim';

vi.mock('expo-image', () => ({ Image: () => null }));
// Passes the children straight through, so the phases run on their timers alone.
vi.mock('#/platform/moving', () => ({ Moving: ({ children }: { children: unknown }) => children }));
vi.mock('#/store', () => ({ useAppSelector: () => '' }));

const draw = setUpDrawing();
let state: PublishEditorState;

/**
 * Accepts both forms of change; a function gets the record as it stands at the call.
 */
function updateState(change: Change | ((now: PublishEditorState) => Change)) {
  state = { ...state, ...(typeof change === 'function' ? change(state) : change) };
  draw(<CardAnim latest={() => state} updateState={updateState} />);
}

beforeEach(() => {
  state = {
    textTitle: '',
    textContent: '',
    tools: [],
    toolData: { selectTool: { type: 1, name: '' } },
  };
});

it('turns the same cards again after their picture has failed', async () => {
  updateState({});
  press('点击抽牌');
  // The turn comes 1200 ms after the press, so by 2000 the hand is in the record, and the button
  // stays away until the cards are withdrawn.
  await wait(2000);
  const { card } = state.toolData;
  expect(card).toHaveLength(3);
  expect(buttons()).toEqual([]);
  updateState(withoutReading);
  press('点击抽牌');
  await wait(2000);
  expect(state.toolData.card).toEqual(card);
});
