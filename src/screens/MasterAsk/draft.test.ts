/*
 * Runs openingDraft over a table of stored texts and presets and compares the tool and question it
 * returns. Storage is replaced by a single text in memory, which each row sets anew.
 */
import { expect, test, vi } from 'vitest';
import { openingDraft } from './draft';

/**
 * Vitest moves vi.mock above the imports; vi.hoisted makes the object that its factory refers to
 * just as early.
 */
const stored = vi.hoisted(() => ({ text: '' }));
vi.mock('#/shell/storage', () => ({
  getDataSync: () => stored.text,
  removeDataSync: () => {
    stored.text = '';
  },
}));

/**
 * The order matters: 4 comes first and is therefore the expected fallback, though 2 is the lowest
 * id.
 */
const tools = [4, 2, 6].map((id) => ({ id, name: '', icon: '' }));
const draft = (selectedTool: number) => JSON.stringify({ selectedTool, question: '写了一半' });

// A preset of -1 as a number means that no tool was asked for, so the draft may count. The text
// '-1' is a preset like any other: it is not offered, and the draft of tool 2 gives way to tool 4.
test.each([
  ['a draft of an offered tool', draft(2), -1, 2, '写了一半'],
  ['a draft of a tool that is not offered', draft(1), -1, 4, ''],
  ['a sent question', '{}', -1, 4, ''],
  ['no draft', '', -1, 4, ''],
  ['a link that names a tool', draft(6), '2', 2, ''],
  ['a tool that is not offered', draft(2), 3, 4, ''],
  ['a link with "-1"', draft(2), '-1', 4, ''],
])('the page opens after %s', (_, text, preset, selectedTool, question) => {
  stored.text = text;
  expect(openingDraft(tools, preset)).toEqual({ selectedTool, question });
});
