import { expect, test } from 'vitest';
import type { RoomMessage } from '#/features/room/types';
import { fullWording } from '#/lib/wording';
import { lineOf } from './lines';

const read = (msg: unknown, isOwn = false) => lineOf({ msg } as RoomMessage, fullWording, isOwn);

test.each<[string, unknown]>([
  ['no message', undefined],
  ['a number', 7],
  ['no type', { ext: { text: '你好' } }],
  ['a type without a line', { type: 'micro_pay' }],
  ['a text without its record', { type: 'text', ext: null }],
  ['a record for a text', { type: 'text', ext: { text: { a: 1 } } }],
  ['a list for an arrival', { type: 'join', ext: { text: [{}] } }],
  ['a picture without an address', { type: 'img', ext: { url: {} } }],
  ['profiles that are no list', { type: 'pan-xing', ext: { data: 'x' } }],
  ['a hole among the profiles', { type: 'pan-he', ext: { data: [{ id: 1 }, null] } }],
  ['only unknown cards', { type: 'taluo', ext: { data: [undefined, {}] } }],
])('%s has no line', (_, msg) => {
  expect(read(msg)).toBeUndefined();
});

test.each([
  ['shengchen', undefined, '生辰'],
  ['pan-xing', { skill: {} }, '星图'],
  ['pan-he', 'tool', '缘分'],
  ['pan-xing', { skill: '占星', skillNum: 2 }, '占星'],
])('%s with the tool %j is called %s', (type, tool, label) => {
  expect(read({ type, ext: { data: [{ id: 1 }], tool } })).toMatchObject({
    label,
    content: { dangAn: [{ id: 1 }] },
  });
});

test('the sender of a picture gets their own file, everybody else the uploaded one', () => {
  const msg = { type: 'img', ext: { path: 'file', url: 'address' } };
  expect(read(msg, true)).toMatchObject({ content: { tupian: 'file' } });
  expect(read(msg)).toMatchObject({ content: { tupian: 'address' } });
});
