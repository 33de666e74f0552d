/*
 * Pins down what `mask` hides and what `toLogText` makes of values that JSON cannot hold. Inside a
 * record the field's name decides whether its text is shown, while numbers, booleans and empty
 * texts pass as they are.
 */
import { createElement } from 'react';
import { expect, test } from 'vitest';
import { mask, toLogText } from './mask';

// An array takes over the decision for its field: "im1" is shown because of `userUuids`, "a.jpg"
// is hidden two levels down. The date becomes a text through `toJSON` and is then masked like one.
test('only texts that name a thing of the system are shown, at any depth, in a copy', () => {
  const order = {
    userUuids: ['im1'],
    payType: '1',
    extraParams: { content: '他会回来吗', skuId: 3, note: '' },
    profiles: [{ relationId: '7', nickname: '小满', birthday: new Date(0), isSelf: true }],
    pictures: [['a.jpg']],
  };
  expect(mask(order)).toEqual({
    userUuids: ['im1'],
    payType: '1',
    extraParams: { content: '***', skuId: 3, note: '' },
    profiles: [{ relationId: '7', nickname: '***', birthday: '***', isSelf: true }],
    pictures: [['***']],
  });
  expect(order.extraParams.content).toBe('他会回来吗');
  expect(mask(['a line', order.profiles])).toMatchObject(['a line', [{ nickname: '***' }]]);
});

// A code is shown only next to a `message` that is itself a text; an object there, as in the last
// row, does not count.
test.each([
  [{ code: '1021', message: 'seat taken' }, '1021'],
  [{ code: 'one to log in with' }, '***'],
  [{ code: 'of a voucher', message: { text: 'hello' } }, '***'],
])('the code of %j is logged as %s', (record, code) => {
  expect(mask(record)).toMatchObject({ code });
});

test('whatever is logged becomes a text', () => {
  const circular: Record<string, unknown> = { id: 'a' };
  circular.self = { circular };
  const unreadable = {
    get value() {
      throw new Error('gone');
    },
  };
  const shared = { n: 1 };
  const view = createElement('p');

  expect(toLogText(circular)).toBe('{"id":"a","self":{"circular":"[circular]"}}');
  // Only a value inside itself is circular; the same object twice side by side is written out
  // twice.
  expect(toLogText([shared, shared])).toBe('[{"n":1},{"n":1}]');
  expect(toLogText([view, document.body, 5n])).toMatch(/^\["\[view\]","\[\w+\]","5"\]$/);
  expect(toLogText(new Date(0))).toBe('"1970-01-01T00:00:00.000Z"');
  // The getter throws while the fields are read, and `mask` gives the placeholder for the whole
  // value.
  expect(toLogText(unreadable)).toBe('"[unreadable]"');
  expect(toLogText(undefined)).toBe('undefined');
});

test('an error keeps its message, its stack and its own fields', () => {
  // `name` is an own field here and would be masked, but the error's real name is put in after the
  // fields. `code` stays because an error has a text as its message.
  const error = Object.assign(new Error('no answer'), { name: 'Late', code: 'E7', text: 'secret' });
  expect(mask({ error })).toEqual({
    error: { name: 'Late', message: 'no answer', stack: error.stack, code: 'E7', text: '***' },
  });
});
