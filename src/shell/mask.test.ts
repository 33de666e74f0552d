import { createElement } from 'react';
import { expect, test } from 'vitest';
import { mask, toLogText } from './mask';

test('credentials are masked at any depth, in a copy', () => {
  const login = { yxUserId: 'im1', imToken: 'secret', extras: [{ appKey: 'secret', n: 1 }] };
  expect(mask(login)).toEqual({
    yxUserId: 'im1',
    imToken: '***',
    extras: [{ appKey: '***', n: 1 }],
  });
  expect(login.imToken).toBe('secret');
});

test('whatever is logged becomes a text', () => {
  const circular: Record<string, unknown> = { name: 'a' };
  circular.self = { circular };
  const unreadable = {
    get value() {
      throw new Error('gone');
    },
  };
  const shared = { n: 1 };
  const view = createElement('p');

  expect(toLogText(circular)).toBe('{"name":"a","self":{"circular":"[circular]"}}');
  expect(toLogText([shared, shared])).toBe('[{"n":1},{"n":1}]');
  expect(toLogText([view, document.body, 5n])).toMatch(/^\["\[view\]","\[\w+\]","5"\]$/);
  expect(toLogText(new Date(0))).toBe('"1970-01-01T00:00:00.000Z"');
  expect(toLogText(unreadable)).toBe('"[unreadable]"');
  expect(toLogText(undefined)).toBe('undefined');
});

test('an error keeps its message, its stack and its own fields', () => {
  const error = Object.assign(new TypeError('no answer'), { code: 7, token: 'secret' });
  expect(mask({ error })).toEqual({
    error: { name: 'TypeError', message: 'no answer', stack: error.stack, code: 7, token: '***' },
  });
});
