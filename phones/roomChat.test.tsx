/*
 * Puts the room's chat components on one screen over the application's store and drives them as a
 * person would. A message goes in through `roomManager`, the closed field is opened by its label,
 * and the keyboard's events are emitted by hand. The one test follows a draft through closing and
 * reopening, so the text must be typed before the keyboard hides.
 */
import { expect, it, jest } from '@jest/globals';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';
import { Provider } from 'react-redux';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { store } from '#/store';
import { CollapsibleMenu } from '#/VoiceRoom/LiveRoomScreen/chat/CollapsibleMenu';
import { MessageList } from '#/VoiceRoom/LiveRoomScreen/chat/MessageList';
import { RoomChat } from '#/VoiceRoom/LiveRoomScreen/chat/RoomChat';
import { RoomChatInput } from '#/VoiceRoom/LiveRoomScreen/chat/RoomChatInput';

function Chat() {
  const [, setData] = useState<RoomData>();
  useEffect(() => {
    // The setter is kept only to draw `Chat` again when a status is handed over; the value itself
    // is dropped.
    roomManager.setStatus = setData;
  }, []);
  return (
    <Provider store={store}>
      <MessageList />
      <CollapsibleMenu />
      <RoomChat />
      <RoomChatInput />
    </Provider>
  );
}

/**
 * `queryBy` answers null where `getBy` would throw, so the test can also assert that the field is
 * gone.
 */
const field = () => screen.queryByPlaceholderText('说点什么...');
const open = () => act(async () => fireEvent.press(screen.getByText('说点什么...')));
/**
 * The event's name depends on the system: 'Show' becomes `keyboardWillShow` on iOS and
 * `keyboardDidShow` elsewhere.
 */
const keyboard = (change: 'Show' | 'Hide') =>
  act(async () =>
    DeviceEventEmitter.emit(`keyboard${Platform.OS === 'ios' ? 'Will' : 'Did'}${change}`, {
      endCoordinates: { height: 300 },
    }),
  );

// A browser has neither the mask nor the keyboard's events.
it('shows the chat, and closes its field with the keyboard without losing the text', async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  const complaint = jest.spyOn(console, 'error');
  const msg = { type: 'text', ext: { text: '老师好' } };
  // The outer `text` is empty, so the words expected on screen can come only from `msg.ext.text`.
  roomManager.set({ messages: [{ fromUserUuid: 'yx1', fromNick: '小满', text: '', msg }] });
  render(<Chat />);
  expect(screen.getByText('小满：老师好')).toBeTruthy();

  await open();
  await keyboard('Show');
  fireEvent.changeText(field()!, '想问问');
  await keyboard('Hide');
  expect(field()).toBeNull();
  await open();
  expect(field()?.props.value).toBe('想问问');
  expect(complaint).not.toHaveBeenCalled();
});
