/*
 * Checks that Drawer only asks its caller to close and stays drawn meanwhile, and that
 * `hideHeader` takes away the whole header.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { pressBackKey } from '#/platform/backKey.web';
import { Drawer } from './Drawer';
import { Text } from './Text';
import { buttons, press, setUpDrawing, shown, wait } from './testing';

const draw = setUpDrawing();

test('the cross, a tap above it and the back key ask to close; it stays until its caller hides it', async () => {
  // Never changes `visible`, so the drawer has to be there still at the end.
  const onClose = vi.fn();
  draw(<Drawer visible title="连麦申请" subTitle="按分钟计费" onClose={onClose} />);
  const tapAbove = () =>
    act(() => document.querySelector<HTMLElement>('[role=dialog] [aria-hidden]')?.click());
  tapAbove();
  expect(onClose, 'the second half of a double tap').not.toHaveBeenCalled();
  // Lets the time pass in which a tap beside a new drawer is ignored; without it the next tap
  // above would not count.
  await wait(400);
  press('关闭');
  tapAbove();
  act(pressBackKey);
  // Cross, tap above and back key make one call each; the early tap added none.
  expect(onClose).toHaveBeenCalledTimes(3);
  expect(shown()).toBe('连麦申请按分钟计费');
});

test('without its header it begins with the content', () => {
  draw(
    <Drawer visible hideHeader title="连麦申请" drawerHeight="auto">
      <Text>内容</Text>
    </Drawer>,
  );
  // The title is given and still not shown, and the cross went with it, so no button is left.
  expect([shown(), buttons()]).toEqual(['内容', []]);
});
