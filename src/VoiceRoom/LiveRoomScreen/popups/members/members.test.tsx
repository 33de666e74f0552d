/*
 * Tests the members' popups against the real `roomManager`, with the server's answers, the toasts
 * and the navigation replaced. A test draws a popup inside `Room`, puts fields into the room's
 * data with `set`, presses buttons and checks what is shown, what was sent and what the data
 * holds. Much of it is about timing: answers to a follow take a second, so the room can change
 * while one is under way.
 */
import { act, type ComponentType, useEffect, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { ApiEnvelope } from '#/api/types';
import * as users from '#/api/users';
import { neVoiceRoomKit, roomManager } from '#/features/room/roomManager';
import type { RoomData, RoomMember, UserWindowData } from '#/features/room/types';
import { chooseIdentity } from '#/session/identity';
import { showToast } from '#/shell/toast';
import { DialogProvider } from '#/ui/Dialog';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { JinYan } from './JinYan';
import { ProfileCard } from './ProfileCard';
import { UserWindow } from './UserWindow';

// Vitest lifts `vi.mock` above the imports, so the factory has to fetch `createContext` itself.
vi.mock('react-native-safe-area-context', async () => {
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('#/navigation/service', () => ({ NavigationService: { getState: () => undefined } }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
// Without a factory each function of the module becomes a mock that returns undefined, so a test
// has to supply the answers it relies on.
vi.mock('#/api/users');
vi.mock('#/api/live', async (original) => ({
  ...(await original<object>()),
  // Turns "yx1" into the user id "1"; the rest of the module stays real.
  userConvertYx: async (yxUserId: string) => ({ yxUserId, userId: yxUserId.replace('yx', '') }),
}));

const draw = setUpDrawing();
/**
 * Account, name and portrait each have a pattern of their own, by which the anonymity test can
 * find any of them in the page.
 */
const member = (id: number): RoomMember => ({
  account: `yx${id}`,
  name: `客人${id}`,
  avatar: `portrait${id}.png`,
  isAudioOn: true,
});
/**
 * Only the fields these tests need, hence the cast. The 5 fans are the starting point for the
 * counts expected below.
 */
const card = (id: number, userInfo = {}) =>
  ({ userId: id, yxUserId: `yx${id}`, follow: 0, fansNum: 5, userInfo }) as UserWindowData;

/**
 * The 400 ms are less than the second a follow takes, so a card set right after a press is in
 * place before the reply.
 */
const set = async (fields: Partial<RoomData>) => {
  act(() => roomManager.set(fields));
  await wait(400);
};

/**
 * The popups read `roomManager` directly and hold no subscription. `Room` registers its state
 * setter as `setStatus`, so a change that the manager reports draws the popup again.
 */
function Room({ Popup }: { Popup: ComponentType }) {
  const [, setData] = useState<RoomData>();
  useEffect(() => {
    roomManager.setStatus = setData;
  }, []);
  return (
    <DialogProvider>
      <Popup />
    </DialogProvider>
  );
}

/** The server answers a follow after a second. */
const answerFollow = (success: boolean) =>
  vi.mocked(users.userFollow).mockImplementation(async () => {
    // Leaves time for a test to look at the state, or change it, before the reply.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    return { success } as ApiEnvelope<{ followStatus: number }>;
  });

beforeEach(() => {
  vi.clearAllMocks();
  const { roomData } = roomManager;
  // `roomManager` is shared by all tests. Its fields are removed from the existing object, so that
  // no card or seat from one test is open in the next.
  for (const field of Object.keys(roomData)) Reflect.deleteProperty(roomData, field);
  vi.spyOn(neVoiceRoomKit, 'allMemberList', 'get').mockReturnValue([member(1), member(2)]);
  vi.mocked(users.followStatus).mockResolvedValue(false);
  answerFollow(true);
});

// The first guest loads normally. The request for the second fails, so only the data of the first
// is at hand when "关注" is pressed; using it would follow the wrong person.
test("the seat's card never follows the guest before", async () => {
  draw(<Room Popup={ProfileCard} />);
  await set({ seatMember: member(1), showSeatingHeader: true });
  vi.mocked(users.followStatus).mockRejectedValue(new Error('down'));
  await set({ seatMember: member(2) });
  press('关注');
  await wait(1000);
  expect(users.userFollow).not.toHaveBeenCalled();
});

// The same button is pressed twice in each popup: refused, it must stay silent; accepted, it must
// announce the follow and turn into "取消关注".
test.each([
  [ProfileCard, { seatMember: member(1), showSeatingHeader: true }],
  [UserWindow, { userWindowData: card(1) }],
])('%o announces a follow only when the server has done it', async (Popup, fields) => {
  draw(<Room Popup={Popup} />);
  await set(fields);
  answerFollow(false);
  press('关注');
  await wait(1000);
  expect(showToast).not.toHaveBeenCalled();

  answerFollow(true);
  press('关注');
  await wait(1000);
  expect(showToast).toHaveBeenCalledWith('关注成功');
  expect(shown()).toContain('取消关注');
});

// The card changes while the reply is pending. A closed card stays closed and another member's
// stays as it was. The same card goes from 5 to 6 fans, but one that already says `follow: 1`
// keeps its 5. The second press, made before the reply, must not send a second request.
test.each([
  ['closed', undefined, undefined],
  ["another member's", card(2), card(2)],
  ['the same', card(1), { ...card(1), follow: 1, fansNum: 6 }],
  ['the same, loaded later', { ...card(1), follow: 1 }, { ...card(1), follow: 1 }],
])('a late reply to a follow, when the card is %s', async (_, open, expected) => {
  draw(<Room Popup={UserWindow} />);
  await set({ userWindowData: card(1) });
  press('关注');
  press('关注');
  await set({ userWindowData: open });
  await wait(1000);
  expect(users.userFollow).toHaveBeenCalledTimes(1);
  expect(roomManager.roomData.userWindowData).toEqual(expected);
});

test.each([
  [1, '男'],
  [2, '女'],
])('gender %d is %s', async (gender, label) => {
  draw(<Room Popup={UserWindow} />);
  // The constellation is needed here because the chips, and the gender's sign with them, are drawn
  // only when it is known.
  await set({ userWindowData: card(1, { gender, constellation: '巨蟹座' }) });
  expect(document.querySelector(`[aria-label=${label}]`)).not.toBeNull();
});

test.each([
  [ProfileCard, { seatMember: member(1), isO2O: true, showSeatingHeader: true }],
  [JinYan, { jinYan: 'yx1', jinYanNiMing: true }],
])('%o tells nothing of the anonymous guest', async (Popup, fields) => {
  draw(<Room Popup={Popup} />);
  await set(fields);
  press('关注');
  await wait(0);
  expect(showToast).toHaveBeenCalledWith('匿名用户不能关注');
  expect(shown()).toContain('匿名用户');
  // Searches the whole markup and not just the visible text, so a portrait's address or an account
  // in an attribute would fail the test too.
  expect(document.body.innerHTML).not.toMatch(/客人|portrait|yx1/);
  expect(users.followStatus).not.toHaveBeenCalled();
});

test('a block that the server refuses is taken back, and nobody leaves the room', async () => {
  chooseIdentity('2');
  const kick = vi.spyOn(neVoiceRoomKit, 'kickMemberOut');
  // The row appears only once the status is known; 0 makes the switch start as off.
  vi.mocked(users.userBlacklistStatus).mockResolvedValue({ status: 0, blockedNickName: '' });
  vi.mocked(users.userBlacklist).mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 1000, false)),
  );
  draw(<Room Popup={UserWindow} />);
  await set({ userWindowData: { ...card(1), showLittle: true } });
  const toggle = document.querySelector<HTMLElement>('[role=switch][aria-label=加入黑名单]');
  act(() => toggle?.click());
  // The confirmation is found by position: its button is the last one in the document.
  const confirm = [...document.querySelectorAll<HTMLElement>('button')].at(-1);
  act(() => confirm?.click());
  // The switch turns on at once, ahead of the server. The reply a second later is false, which has
  // to turn it off again without anyone being removed from the room.
  expect(toggle?.getAttribute('aria-checked')).toBe('true');
  await wait(1000);
  expect(toggle?.getAttribute('aria-checked')).toBe('false');
  expect(kick).not.toHaveBeenCalled();
});
