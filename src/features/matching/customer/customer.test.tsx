/*
 * Checks the customer's side of matching on three levels: the socket alone, an attempt through
 * `useMatching`, and the way into the room after a match. `openSocket` is replaced by fakes that
 * collect in `sockets`, so a test plays the server by calling the handlers of the newest one, and
 * reads from it what was sent and how it was closed. `wait` lets the time of heartbeats,
 * reconnects and countdowns pass.
 */
import { act } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Permission } from '#/features/permissions/permission';
import { roomManager } from '#/features/room/roomManager';
import { openSocket, type SocketOptions } from '#/platform/socket';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { matchingManager } from '../matchingManager';
import { slow } from '../testing';
import { MatchSuccessModal } from './MatchSuccessModal';
import { MatchingSocket } from './matchingSocket';
import { useMatching } from './useMatching';

vi.mock('#/platform/socket');
vi.mock('#/shell/logger');
vi.mock('#/shell/toast');
vi.mock('#/ui/Avatar', () => ({ Avatar: () => null }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));

const draw = setUpDrawing();

const fakeSocket = (address: string, hears: SocketOptions) => ({
  address,
  hears: hears as Required<SocketOptions>,
  isOpen: true,
  send: vi.fn(),
  close: vi.fn(),
});
/**
 * In the order of opening, so its length tells how often a connection was made.
 */
let sockets: ReturnType<typeof fakeSocket>[];
const last = () => sockets.at(-1)!;
/**
 * `data` goes into the frame as given. A frame that should be accepted therefore needs it as JSON
 * text already.
 */
const receive = (type: string, data: unknown) =>
  act(() => last().hears.onText(JSON.stringify({ type, data })));

beforeEach(() => {
  vi.restoreAllMocks();
  sockets = [];
  // Set anew for every test, since one of them makes `openSocket` throw.
  vi.mocked(openSocket).mockImplementation((address, hears = {}) => {
    sockets.push(fakeSocket(address, hears));
    return last();
  });
});

describe('the socket', () => {
  function connect(questionId = '7') {
    const told = { orderSuccessCb: vi.fn(), successCb: vi.fn(), failCb: vi.fn() };
    return { client: new MatchingSocket({ questionId, ...told }), ...told };
  }

  test('a question id from a link adds nothing to the address', () => {
    connect('7&lumi-userId=9#');
    // Unencoded, the & would begin a second parameter and the # would cut off the rest of the
    // address.
    expect(last().address).toMatch(/\/ws\/match\?questionId=7%26lumi-userId%3D9%23$/);
  });

  // The limit is 123 bytes of UTF-8. At 3 bytes a sign 41 fit exactly; at 4 bytes 30 make 120, and
  // one more would reach 124. An empty reason gets the default text.
  test.each([
    { reason: '', closes: '匹配失败或者超时' },
    { reason: '忙'.repeat(42), closes: '忙'.repeat(41) },
    { reason: '🌙'.repeat(31), closes: '🌙'.repeat(30) },
  ])('a failure is told whole, and closes with what fits: $closes', ({ reason, closes }) => {
    const { failCb } = connect();
    receive('MATCH_TIMEOUT', JSON.stringify({ reason }));
    expect(failCb).toHaveBeenCalledWith({ reason });
    expect(last().close).toHaveBeenCalledWith(1000, closes);
  });

  // The first three are not text once they are in the frame, where undefined is left out
  // altogether. The last is text, but not JSON.
  test.each([{ liveId: '1' }, null, undefined, '{'])(
    'a frame with the data %j is dropped',
    (data) => {
      const { successCb } = connect();
      receive('MATCH_SUCCESS', data);
      expect(successCb).not.toHaveBeenCalled();
      expect(last().close).not.toHaveBeenCalled();
    },
  );

  test('it beats while open, and a close by the server ends it', async () => {
    connect();
    last().hears.onOpen();
    await wait(15_000);
    last().hears.onClose({ code: 1000, reason: '' });
    await wait(60_000);
    // One beat at 15 seconds and none in the minute after the close, which does not open a second
    // socket either.
    expect(last().send.mock.calls).toEqual([['{"type":"HEARTBEAT","data":{"state":"ping"}}']]);
    expect(sockets).toHaveLength(1);
  });

  test('errors reconnect five times, counted from the last opening', async () => {
    connect();
    for (let error = 0; error < 12; error++) {
      // Three errors have used three attempts when this opening sets the count back to 0. Errors 3
      // to 7 then reconnect five times, and 8 to 11 do nothing.
      if (error === 3) last().hears.onOpen();
      last().hears.onError({});
      await wait(5000);
    }
    expect(sockets).toHaveLength(1 + 3 + 5);
  });

  test('closed is final, whatever the connection still reports', async () => {
    const { client, successCb } = connect();
    // Leaves a reconnect pending, which the cancelling has to clear.
    last().hears.onError({});
    client.cancelMatch();
    last().hears.onError({});
    receive('MATCH_SUCCESS', '{}');
    await wait(60_000);
    expect(sockets).toHaveLength(1);
    expect(successCb).not.toHaveBeenCalled();
  });
});

describe('an attempt', () => {
  // The result of the latest render, so it has to be read again after each step.
  let matching: ReturnType<typeof useMatching>;
  const matchSuccessCb = vi.fn();
  function Popup({ visible = true }) {
    matching = useMatching({ visible, matchSuccessCb });
    return null;
  }
  // `void` keeps `act` from waiting for the start itself, which may hang on the permission check.
  const start = () => act(async () => void matching.startMatching('7'));
  const watch = () => ({
    microphone: vi.spyOn(Permission, 'requestMicrophonePermissionSync').mockResolvedValue(true),
    dialog: vi.spyOn(DialogUtils, 'showDialog'),
  });
  // `void` hides the result of `draw` from Vitest, which would run a returned function as
  // teardown.
  beforeEach(() => void draw(<Popup />));

  test('a second tap starts no second one, during the permission check or after it', async () => {
    const allow = slow(watch().microphone);
    // The first two taps fall into the permission check, the third comes when the attempt is
    // already running.
    await start();
    await start();
    await allow(true);
    await start();
    expect(sockets).toHaveLength(1);
  });

  test('none begins once the popup has closed, even if it is open again', async () => {
    const allow = slow(watch().microphone);
    await start();
    // Closing must end the pending start for good; a look at `visible` after the check would find
    // the popup open again.
    draw(<Popup visible={false} />);
    draw(<Popup />);
    await allow(true);
    expect(sockets).toEqual([]);
  });

  test('the 60th second ends it, and the dialog starts another', async () => {
    const { dialog } = watch();
    await start();
    await wait(59_000);
    expect(matching).toMatchObject({ time: 1, matchIng: true });
    await wait(1000);
    expect(last().close).toHaveBeenCalledWith(1000, '用户取消匹配');

    // Confirming the time-out dialog begins a whole new attempt, with a fresh 60 seconds and a
    // second socket.
    await act(async () => dialog.mock.lastCall![0].onConfirm!());
    expect(matching).toMatchObject({ time: 60, matchIng: true });
    expect(sockets).toHaveLength(2);
  });

  test('a match is published, and no time-out follows', async () => {
    const { dialog } = watch();
    await start();
    receive('MATCH_SUCCESS', JSON.stringify({ liveId: '1', counselorNickname: '子墨' }));
    await wait(60_000);
    expect(matchingManager.getMatchResult()).toEqual({
      liveId: '1',
      hostInfo: { nickname: '子墨' },
    });
    // Exactly one close, so the end of the countdown does not cancel an attempt that has already
    // succeeded.
    expect(last().close.mock.calls).toEqual([[1000, '匹配成功']]);
    expect(dialog).not.toHaveBeenCalled();
  });

  test('a socket that cannot be created is a failure', async () => {
    const { dialog } = watch();
    vi.mocked(openSocket).mockImplementation(() => {
      throw new Error('no address');
    });
    await start();
    expect(dialog.mock.lastCall![0].title).toBe('匹配失败');
    expect(matching.matchIng).toBe(false);
  });
});

// The card is closed while the entry is still under way. The failure brings it back, a second
// press tries again, and a second failure leaves it closed.
test('a way into the room that fails is offered once more, also if its card was closed before', async () => {
  const enter = vi.spyOn(roomManager, 'goRoom');
  const fail = slow(enter);
  matchingManager.showMatchSuccessModalForTest('7', { nickname: '青禾' });
  draw(<MatchSuccessModal />);
  press('我知道了');
  await wait(1000);
  expect(shown()).toBe('');
  await fail(false);
  expect(showToast).toHaveBeenCalledExactlyOnceWith('进入直播间失败，请重试');

  // From here each entry fails at once, without waiting for the test.
  enter.mockResolvedValue(false);
  press('我知道了');
  await wait(1000);
  expect(enter).toHaveBeenCalledTimes(2);
  expect(shown()).toBe('');
});
