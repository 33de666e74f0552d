/*
 * Draws the input bar and the bubbles of a conversation with the server calls mocked away. The
 * first test follows the height of a spacer while keyboard events come and go, and sends a
 * question by the return key. The second draws one message for each name in the bubble map, then
 * variants that differ by content and flags, and fails on any console error.
 */
import { expect, it, jest } from '@jest/globals';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { CustomTextInput, chatBubbleMap, renderComponents } from '#/features/conversation/kit';
import type { BubbleName, ChatBubble } from '#/features/conversation/types';
import { store } from '#/store';

jest.mock('#/api/moderation', () => ({ checkText: async () => ({ content: false }) }));
jest.mock('#/api/readings', () => ({ getCardImage: async () => ({}) }));
jest.mock('#/features/rating', () => ({ useEvaluate: () => ({}) }));
jest.mock('#/ui/Screen', () => ({ useInsets: () => ({ bottom: 34 }) }));

const isIos = Platform.OS === 'ios';
/**
 * The event that is listened for differs by phone: `keyboardWillShow` on iOS, `keyboardDidShow` on
 * Android.
 */
const keyboard = (change: 'Show' | 'Hide') =>
  act(async () =>
    DeviceEventEmitter.emit(`keyboard${isIos ? 'Will' : 'Did'}${change}`, {
      endCoordinates: { height: 300 },
    }),
  );

function lift() {
  // Host views have a string as their type. The last one in the tree is taken for the spacer, so a
  // view drawn after it would be measured instead.
  const spacer = screen.root.findAll((view) => typeof view.type === 'string').at(-1)!;
  return StyleSheet.flatten(spacer.props.style).height;
}

// A browser has no keyboard events, and catches the return key in another way.
it('keeps the input bar above the keyboard, whose return key sends', async () => {
  const send = jest.fn();
  render(<CustomTextInput send={send} />);
  await keyboard('Show');
  // The bottom inset of 34 already lies under the keyboard on iOS, which leaves 300 - 34 = 266;
  // Android lifts by the full 300.
  expect(lift()).toBe(isIos ? 266 : 300);

  const field = screen.getByPlaceholderText('请输入你的问题');
  fireEvent.changeText(field, '他会回来吗');
  await act(async () => fireEvent(field, 'submitEditing'));
  expect(send.mock.calls).toEqual([['他会回来吗']]);
  await keyboard('Hide');
  expect(lift()).toBe(0);
});

// Opening a conversation shows only its greeting.
it('draws every kind of bubble, and the sheet of a dislike', async () => {
  // Microtasks, ticks and immediates stay real, since promises inside `act` settle through them.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  const complaint = jest.spyOn(console, 'error');
  const profiles = [{ id: 1, nickname: '小满' }];
  const kinds: Partial<ChatBubble>[] = [
    ...Object.keys(chatBubbleMap).map((name) => ({ name: name as BubbleName })),
    { content: 'bazi' },
    { content: '正位愚者\n「过去」', isAiAnswer: true },
    { content: '问题', role: 'user', resendMsg: true },
    { content: '牌阵', sessionType: 'tarot', spreadName: '切换牌阵' },
    { content: '星图', sessionType: 'histroyAstro', profiles },
    { content: '生辰', sessionType: 'birth', baziType: 'noOutRange', profiles },
    { content: '回答', showOperator: true },
  ];
  // The kind is spread last, so its name or role replaces the default one; the index gives each
  // message a distinct id.
  const items = kinds.map(
    (kind, id): ChatBubble => ({ id, name: 'MessageBox', role: 'assistant', ...kind }),
  );
  render(<Provider store={store}>{renderComponents(items, { blackStyle: 'yellow' })}</Provider>);
  await act(async () => fireEvent.press(screen.getByLabelText('点踩')));
  expect(screen.getByText('提交')).toBeTruthy();
  expect(complaint).not.toHaveBeenCalled();
});
