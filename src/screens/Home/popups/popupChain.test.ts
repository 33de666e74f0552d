/*
 * Pins down the order in which the popup chain asks its questions and where it stops. Every
 * request and every invoked function leaves a word in `happened`, so a test compares one list with
 * the expected steps. The facts in `given` shape the replies, and the `change` callback gathers
 * what the chain would have drawn. One group covers the checks at each focus, the other the steps
 * that run once for a page.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import * as home from '#/api/home';
import { liveQuestionPopApi } from '#/api/matching';
import {
  requestNotificationPermission,
  shouldCheckPermissionAgain,
} from '#/features/permissions/push';
import {
  FUNCTION_KEY_COUPON_PROMOTION,
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW,
  FunctionUtils,
  USER_INTEREST_TAG_SELECTION_POPUP,
} from '#/navigation/functionUtils';
import { allowsGuide, noPopups, PopupChain, type Popups } from './popupChain';

vi.mock('#/api/home');
vi.mock('#/api/matching');
vi.mock('#/features/permissions/push');
// The factory is hoisted above the variables, but `happened` is touched only when the function is
// called, and by then it exists.
vi.mock('#/features/matching/popupStatus', () => ({
  getMatchPopupStatus: async () => happened.push('matching'),
}));

/**
 * The replies when nothing is due. An `Error` in place of a reply makes that request fail, and
 * each test overrides just the facts it is about.
 */
const usual = {
  popType: 0,
  order: null as object | null | Error,
  gifts: null as object | null | Error,
  poll: [] as string[],
  needsTags: false,
  hideFate: false,
  /** The user logs out while this request is on its way. */
  leavesAt: '',
};
let given: typeof usual;
let happened: string[];
let popups: Popups;
let chain: PopupChain;

/**
 * Notes the request before it settles, so one that fails or comes too late still appears in the
 * list.
 */
function answer<Reply>(name: string, reply: unknown) {
  happened.push(`ask ${name}`);
  return reply instanceof Error ? Promise.reject(reply) : Promise.resolve(reply as Reply);
}

beforeEach(() => {
  vi.useFakeTimers();
  // Takes the implementations away too, so they are all set again below.
  // `shouldCheckPermissionAgain` is left without one and gives undefined, which is why most tests
  // meet no question about notifications.
  vi.resetAllMocks();
  // A copy, since the tests write into it and `usual` has to stay as it is.
  given = { ...usual };
  happened = [];
  popups = noPopups;
  vi.mocked(liveQuestionPopApi).mockImplementation(() => answer('question', given));
  vi.mocked(home.getOrderPopupApi).mockImplementation(() =>
    answer('order', given.order instanceof Error ? given.order : { content: given.order }),
  );
  vi.mocked(home.popNewUserGiftPack).mockImplementation(() => answer('gifts', given.gifts));
  vi.mocked(home.getUserInterestTagStatus).mockImplementation(async () => given.needsTags);
  vi.mocked(home.getChannelSource).mockImplementation(() =>
    answer('poll', { needPop: true, data: given.poll }),
  );
  for (const [key, name] of [
    [FUNCTION_KEY_COUPON_PROMOTION, 'promotion'],
    [USER_INTEREST_TAG_SELECTION_POPUP, 'tags'],
    [FUNCTION_KEY_HOME_TITLE_HOT_REFRESH, 'refresh'],
    [FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW, 'permission'],
  ] as const)
    FunctionUtils.register(key, () => happened.push(name));

  // Stands in for the page: changes are merged as they come, and whatever waits for the page to be
  // in front runs at once.
  chain = new PopupChain({
    change(changed) {
      popups = { ...popups, ...changed };
    },
    hidesFate: () => given.hideFate,
    // The check turns false as soon as the named request has been sent, so its reply finds the
    // user gone.
    watch: () => () => !happened.includes(`ask ${given.leavesAt}`),
    whenInFront: (show) => show(),
  });
});
afterEach(() => void vi.useRealTimers());

const down = new Error('offline');
const all = 'ask question, ask order, ask gifts';

// The rows follow the chain from question to order to gifts. A waiting question ends it at the
// first step; a running order shows and keeps the promotion back though gifts are due. The guide
// is free only where the chain came to its end without a promotion: failed gifts do not free it,
// although all three requests were made.
describe('at a focus', () => {
  it.each([
    { when: 'nothing is due', steps: all, guide: true },
    { when: 'a question waits', popType: 1, steps: 'ask question' },
    { when: 'gifts are due', gifts: {}, steps: `${all}, promotion` },
    { when: 'an order runs', order: {}, gifts: {}, steps: all, guide: true, shows: true },
    { when: 'the gifts fail', gifts: down, steps: all },
    { when: 'the order fails', order: down, steps: 'ask question, ask order' },
    { when: 'the fortune is hidden', hideFate: true, steps: 'ask question, ask order' },
    { when: 'the user leaves early', leavesAt: 'question', steps: 'ask question' },
    { when: 'an order is late', order: {}, leavesAt: 'order', steps: 'ask question, ask order' },
    { when: 'gifts are late', gifts: {}, leavesAt: 'gifts', steps: all },
  ])('$when', async ({ steps, guide = false, shows = false, ...facts }) => {
    Object.assign(given, facts);
    await chain.checkAndRequestPermission();
    expect(happened.join(', ')).toBe(steps);
    expect([allowsGuide(popups), popups.showsOrder]).toEqual([guide, shows]);
  });

  it('waits for the answer about notifications, and so does the guide', async () => {
    // A first run with nothing due leaves the guide allowed, so the `false` further down must come
    // from the second run.
    await chain.checkAndRequestPermission();
    happened = [];
    vi.mocked(shouldCheckPermissionAgain).mockResolvedValue(true);
    // Reports through its callback that the user has to be asked, and the chain then stops at that
    // modal.
    vi.mocked(requestNotificationPermission).mockImplementation(async (tell) => tell(true));
    await chain.checkAndRequestPermission();
    expect([happened, allowsGuide(popups)]).toEqual([['permission'], false]);

    // Closing the modal takes the chain up again from the question, and the guide is free once the
    // gifts have answered.
    await chain.closePermissionModal();
    expect([happened.join(', '), allowsGuide(popups)]).toEqual([`permission, ${all}`, true]);
  });
});

// A poll without answers is passed over even though the server wants it shown. Due tags end the
// chain there; without them it goes on to matching and then through the steps of a focus.
describe('once for a page', () => {
  it.each([
    { when: 'the poll has no answers', steps: `ask poll, matching, ${all}` },
    { when: 'tags are due', needsTags: true, steps: 'ask poll, tags' },
    { when: 'the user has left', needsTags: true, leavesAt: 'poll', steps: 'ask poll' },
  ])('$when', async ({ steps, ...facts }) => {
    Object.assign(given, facts);
    await chain.onboard();
    expect(happened.join(', ')).toBe(steps);
    expect(popups.showsPoll).toBe(false);
  });

  it.each([
    [true, 'tags'],
    [false, 'matching'],
  ])('shows the poll a moment later; with tags due: %s, then %s', async (needsTags, next) => {
    Object.assign(given, { needsTags, poll: ['朋友推荐'] });
    // Not awaited: the poll waits on the fake clock, which moves only in the lines below.
    void chain.onboard();
    // 399 ms show nothing yet and one more does, so the delay is exactly 400.
    await vi.advanceTimersByTimeAsync(399);
    expect(popups.showsPoll).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect(popups).toMatchObject({ showsPoll: true, pollOptions: ['朋友推荐'] });

    chain.closePoll();
    // Compared right after the call with no wait between, so the refresh and the next step must
    // both start within `closePoll` itself.
    expect([popups.showsPoll, happened]).toEqual([false, ['ask poll', 'refresh', next]]);
  });
});
