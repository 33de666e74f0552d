/*
 * Checks which messages lineOf leaves without a line and how it names the content of a tool
 * message.
 */
import { expect, test } from 'vitest';
import type { RoomMessage } from '#/features/room/types';
import { fullWording } from '#/lib/wording';
import { lineOf } from './lines';

/**
 * Fills in an empty text, which a case may override, and casts, so that malformed records can be
 * passed too.
 */
const read = (message: object) => lineOf({ text: '', ...message } as RoomMessage, fullWording);

test.each<[string, unknown]>([
  ['no message', undefined],
  ['a type without a line', { type: 'micro_pay' }],
  ['a text without its record', { type: 'text' }],
  ['a record for a text', { type: 'text', ext: { text: { a: 1 } } }],
  ['a list for an arrival', { type: 'join', ext: { text: [{}] } }],
])('%s has no line', (_, msg) => {
  expect(read({ msg })).toBeUndefined();
});

// An empty taluo list still counts as cards, and a tool's own name is used before any other.
test.each([
  [{ tupian: 'address' }, '图片'],
  [{ taluo: [] }, '卡牌抽牌'],
  [{ dangAn: [], tool: { skill: '占星' } }, '占星'],
])('%j is called %s', (content, label) => {
  expect(read({ content })).toEqual({ kind: 'tool', label, content });
});
