/*
 * Runs the hook inside a component that draws nothing, with the editor's state held in a variable
 * of this module. Every change goes through updateState, which merges it and draws again, so the
 * hook sees each new state as it would in the real editor. The cases cover a capture that brings
 * no picture, a wait that runs out, and a failure that arrives after its reading has been
 * replaced.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import type { ArchiveProfile } from '#/api/profiles';
import { FunctionUtils } from '#/navigation/functionUtils';
import { showToast } from '#/shell/toast';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { setUpDrawing, wait } from '#/ui/testing';
import {
  type Change,
  type PublishEditorState,
  ToolType,
  wantedPicture,
  withPeople,
} from './record';
import { useScreenshotCapture } from './useScreenshotCapture';

vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const her = [{ id: 1 }] as ArchiveProfile[];
const him = [{ id: 2 }] as ArchiveProfile[];
const tool = (type: number) => ({ type, name: '' });
let state: PublishEditorState;
let giveUp: (text?: string) => void;

/**
 * A function gets the state as it stands, so changes made one after another build on each other.
 * The redraw is what lets the hook's effects notice the change.
 */
function updateState(change: Change | ((now: PublishEditorState) => Change)) {
  state = { ...state, ...(typeof change === 'function' ? change(state) : change) };
  draw(<Editor />);
}

function Editor() {
  // Every draw replaces giveUp with one bound to the toolData of that draw, while latest reads the
  // variable and so is current even for an old giveUp.
  giveUp = useScreenshotCapture({ state, latest: () => state, updateState });
  return null;
}

beforeEach(() => {
  vi.clearAllMocks();
  const toolData = { selectTool: tool(ToolType.StingPan) };
  state = { textTitle: '', textContent: '', tools: [], toolData, listImg: ['own'] };
  draw(<Editor />);
});

it.each([
  { what: 'refused', take: () => Promise.reject(new Error('no memory')) },
  { what: 'empty', take: async () => '' },
])('chooses nobody at once when the picture is $what', async ({ take }) => {
  const forget = FunctionUtils.register(CaptureKeys.PublishAboutXing, take);
  updateState((now) => withPeople(now, her));
  // A chart is photographed only once dataUrl is there, 300 ms later; the wait below covers that
  // delay.
  updateState({ dataUrl: 'wheel' });
  await wait(300);
  forget();
  expect(showToast).toHaveBeenCalledExactlyOnceWith('图片没有做好，请重试');
  expect(wantedPicture(state)).toBeUndefined();
  expect(state).toMatchObject({ toolData: { dangan: undefined }, listImg: ['own'] });
  // The question would stand among those about charts, and an empty editor would ask about a draft.
  expect(state.cacheData).toBeUndefined();
});

it('lets the cards be drawn anew after half a minute without a picture', async () => {
  const selectTool = tool(ToolType.tarot);
  updateState({
    toolData: { selectTool, card: [{ number: '1', name: '', src: '' }] },
    makeTaLuoUrl: true,
    isAnim: true,
  });
  // No captureImg is set, so no capture starts and only the hook's limit of 30,000 ms can end the
  // wait.
  await wait(30_000);
  expect(showToast).toHaveBeenCalledOnce();
  expect(state).toMatchObject({ toolData: { selectTool }, makeTaLuoUrl: false, isAnim: false });
  expect(state.toolData.card).toBeUndefined();
});

it('keeps the people chosen since when the ones before them fail late', () => {
  updateState((now) => withPeople(now, her));
  // Bound to the toolData with her in it. Once he is chosen, latest() holds another toolData, so
  // this call must change nothing and show nothing.
  const late = giveUp;
  updateState((now) => withPeople(now, him));
  act(() => late('排盘失败'));
  expect(showToast).not.toHaveBeenCalled();
  expect(state.toolData.dangan).toBe(him);
});
