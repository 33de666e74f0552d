/*
 * Draws the live room screen once for each row of a table and looks for the text that belongs to
 * that state. The row's fields go into `roomManager` before the screen is mounted, so the first
 * drawing already shows them. A console error fails the row as well.
 */
import { expect, it, jest } from '@jest/globals';
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { MicPositionInfo, RoomInfo } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { cardByNumber } from '#/features/tarot/deck';
import { store } from '#/store';
import LiveRoomScreen from '#/VoiceRoom/LiveRoomScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  // With focus effects left out, the state set by the test is what gets drawn.
  useFocusEffect: () => {},
}));

// Lists and animations would go on between the test's steps.
jest.useFakeTimers();

const guest = { account: 'guest', name: '林晚', avatar: '', isAudioOn: true };
/**
 * Its `yxUserId` equals the account of `guest`, so the queue and the seat speak of one person.
 */
const queued = {
  userId: 7,
  yxUserId: 'guest',
  nickname: '林晚',
  microphoneType: 1,
} as MicPositionInfo;
const roomInfo = {
  liveRecord: { liveId: '1' },
  counselor: { userId: 9, yxUserId: 'host', nickname: '青禾' },
  microChange: { microPhoneTimeStatus: 4 },
} as RoomInfo;

/**
 * A string has to match the whole text, a pattern only a part of it. The fields are laid over a
 * plain visitor's room, which the empty first row shows as it is.
 */
const moments: [shows: string | RegExp, Partial<RoomData>][] = [
  ['解惑沙发', {}],
  ['等待连麦中', { micPositionInfoes: [queued], showPaiList: true }],
  ['1v1匿名连麦中', { seatMember: guest, isO2O: true }],
  ['在线咨询师', { showMore: true }],
  [/后将自动下麦/, { seatMember: guest, isOnSeat: true }],
  ['过去', { centerData: { taluo: [cardByNumber(1)] }, centerPoint: { top: 200, w: 351, h: 350 } }],
];

// The walk through the pages finds this one waiting for a room.
it.each(moments)('draws a room that shows %s', async (text, fields) => {
  const complaint = jest.spyOn(console, 'error');
  // `microChange` is copied because the rows share `roomInfo`: a change made to it while one row
  // is drawn must not reach the next.
  roomManager.reset({
    roomInfo: { ...roomInfo, microChange: { ...roomInfo.microChange } } as RoomInfo,
    isHost: false,
    ...fields,
  });
  render(
    <Provider store={store}>
      <NavigationContainer>
        <LiveRoomScreen />
      </NavigationContainer>
    </Provider>,
  );
  // Lets pending promises settle inside `act`, as a state update outside it would log an error and
  // fail the test.
  await act(async () => {});
  expect(screen.getByText(text)).toBeTruthy();
  expect(complaint).not.toHaveBeenCalled();
});
