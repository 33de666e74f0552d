/*
 * Tests the two phone login forms by typing, pressing and letting time pass, with spies in place
 * of the page around them. They pin down what counts as input, that a press or a full code is
 * handed over just once, and that the wait for another code follows the clock.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { PhoneNumberForm } from './PhoneNumberForm';
import { VerifyCodeForm } from './VerifyCodeForm';

const draw = setUpDrawing();
const nothing = () => {};

/**
 * Each form has a single input, so the first one found is the right one.
 */
const field = () => document.querySelector('input')!;
/** As the browser does it: the key first, then the new text. */
const type = (text: string, key = text.at(-1) ?? '') =>
  act(() => {
    field().dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    // React puts its own `value` setter on the element to notice changes. Writing through the
    // prototype's setter goes round it, so the input event then counts as a real change and
    // `onChangeText` runs.
    const write = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!;
    write.call(field(), text);
    field().dispatchEvent(new Event('input', { bubbles: true }));
  });

it.each([
  ['138 0000-0001', '13800000001'],
  ['手机1a3', '13'],
  ['138000000019', '13800000001'],
])('keeps the digits of a number: %s', (text, expected) => {
  const setPhone = vi.fn();
  draw(<PhoneNumberForm phone="" setPhone={setPhone} onSubmit={nothing} />);
  type(text);
  expect(setPhone).toHaveBeenLastCalledWith(expected);
});

// The second press at 200 ms starts the 300 ms anew. Had the first one kept its timer, the spy
// would have been called 100 ms into the second wait.
it.each([
  ['12800000001', 0],
  ['1380000000', 0],
  ['13800000001', 1],
])('asks for a code once, and only for a mobile number: %s', async (phone, times) => {
  const submit = vi.fn();
  draw(<PhoneNumberForm phone={phone} setPhone={nothing} onSubmit={submit} />);
  press('获取验证码');
  await wait(200);
  press('获取验证码');
  await wait(299);
  expect(submit).not.toHaveBeenCalled();
  await wait(1);
  expect(submit).toHaveBeenCalledTimes(times);
});

it('hands over a complete code once, and takes another after a wrong one', () => {
  const complete = vi.fn();
  draw(<VerifyCodeForm phone="13800000001" onRequestCode={nothing} onComplete={complete} />);
  type('1234');
  type('123', 'Backspace');
  // Had the Backspace key deleted as well as the shorter text, only 12 would be left.
  expect(shown()).toContain('123重新获取');
  type('123456');
  // The seventh digit is cut off, which leaves the code already handed over, so nothing is
  // reported again.
  type('1234567');
  expect(complete).toHaveBeenCalledTimes(1);
  expect(complete.mock.lastCall![0]).toBe('123456');

  // The second argument is `fail`: it empties the field and takes the focus back, after which the
  // same code counts as new.
  act(() => complete.mock.calls[0]![1]());
  expect(field().value).toBe('');
  expect(document.activeElement).toBe(field());
  type('123456');
  expect(complete).toHaveBeenCalledTimes(2);

  // The third argument is `clear`: the field is emptied but stays without focus.
  act(() => complete.mock.lastCall![2]());
  expect(field().value).toBe('');
  expect(document.activeElement).not.toBe(field());
});

it('counts by the clock, and anew with every request', async () => {
  const request = vi.fn();
  draw(<VerifyCodeForm phone="13800000001" onRequestCode={request} onComplete={nothing} />);
  expect(buttons()).toEqual(['重新获取(59s)']);
  await wait(1000);
  expect(buttons()).toEqual(['重新获取(58s)']);
  // The phone slept, and its timers with it.
  vi.setSystemTime(Date.now() + 40_000);
  // One second, 40 of sleep and one more make 42, and 59 less 42 is 17. Counting ticks would give
  // 57.
  await wait(1000);
  expect(buttons()).toEqual(['重新获取(17s)']);
  await wait(17_000);
  press('重新获取');
  expect(request).toHaveBeenCalledWith('13800000001');
  expect(buttons()).toEqual(['重新获取(59s)']);
  await wait(59_000);
  expect(buttons()).toEqual(['重新获取']);
});
