/*
 * Plays through purchases whose outcome stays unknown, and checks that they are looked for before
 * anything is paid again. `stored` stands for the phone's storage and outlives `restart`, which
 * loads the module afresh and so empties its memory. `pay` and `find` are scripted answer by
 * answer, and `press` turns a failure into its message, so a test can compare a list of outcomes.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import StorageKeys from '#/shell/constants';
import { showToast } from '#/shell/toast';

vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
// Whatever pauses through `waitFor` goes on at once.
vi.mock('#/lib/timing', () => ({ waitFor: async () => {} }));

const stored = new Map<string, string>();
const logIn = (userId: number) => stored.set(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId }));

/**
 * Only the type is imported here. The module itself is replaced by each `restart`, so the helpers
 * below look it up when they are called.
 */
let unsettled: typeof import('./unsettled');
/** The phone keeps what is stored, and nothing else. */
async function restart() {
  // The order matters: after the reset, the shell imported here is the same instance that
  // `unsettled` gets, and it is already tied to `stored` when that module loads.
  vi.resetModules();
  const { mdRNEventEmitter: shell } = await import('#/shell/nativeModule');
  vi.mocked(shell.readString).mockImplementation((key) => stored.get(key) ?? '');
  vi.mocked(shell.writeString).mockImplementation((key, value) => Boolean(stored.set(key, value)));
  unsettled = await import('./unsettled');
}
// The reset also throws away scripted answers that were not used, and the shell's behaviour with
// them, so `restart` has to come after it.
beforeEach(async () => {
  vi.resetAllMocks();
  stored.clear();
  logIn(1);
  await restart();
});

type Keep = (clue?: string) => void;
const pay = vi.fn<(keep: Keep) => Promise<string>>();
const find = vi.fn<(clues: (string | null)[]) => Promise<string | undefined>>();
const press = (goods = 'goods') =>
  unsettled
    .payUnlessBought(goods, pay, (clues: () => (string | null)[]) => find(clues()))
    .catch(({ message }) => message);
const lose = async () => unsettled.unsettle(new Error('lost'));
/** The application is closed meanwhile. */
const never = () => new Promise<never>(() => {});

it('looks for nothing after a clear answer', async () => {
  // Paid, refused and even an empty answer are all clear, so each of the four presses pays.
  pay.mockResolvedValueOnce('paid').mockRejectedValueOnce(new Error('refused'));
  pay.mockResolvedValueOnce('').mockResolvedValueOnce('paid');
  expect([await press(), await press(), await press(), await press()]).toEqual([
    'paid',
    'refused',
    '',
    'paid',
  ]);
  expect(find).not.toHaveBeenCalled();
});

it('finds what was paid for although the answer got lost', async () => {
  pay.mockImplementationOnce(lose);
  find.mockResolvedValueOnce('found');
  expect(await press()).toBe('found');
});

// The first press loses its answer and finds nothing yet. The second cannot search and therefore
// must not pay. The third finds the purchase, so `pay` ran once for three presses.
it('pays nothing while what was bought comes late, or nobody can tell', async () => {
  pay.mockImplementationOnce(lose);
  find.mockResolvedValueOnce(undefined);
  find.mockRejectedValueOnce(new Error('silent'));
  find.mockResolvedValueOnce('found');
  expect([await press(), await press(), await press()]).toEqual(['lost', 'silent', 'found']);
  expect(pay).toHaveBeenCalledTimes(1);
  expect(vi.mocked(showToast).mock.calls).toEqual([['还没有收到支付结果，请稍后再试']]);
});

// The second press searches first. That search succeeds and comes back empty, unlike the failed
// one above, and only this allows another payment.
it('pays again once it is sure that nothing was bought', async () => {
  pay.mockImplementationOnce(lose).mockResolvedValueOnce('paid');
  find.mockResolvedValue(undefined);
  expect([await press(), await press()]).toEqual(['lost', 'paid']);
});

it('looks for what was being paid when the application was closed', async () => {
  pay.mockImplementationOnce((keep) => {
    keep('clue');
    return never();
  });
  // Not awaited, because this payment never gets its answer.
  void press();
  await restart();
  expect([unsettled.isInDoubt('goods'), unsettled.isInDoubt('others')]).toEqual([true, false]);
  find.mockResolvedValueOnce('found');
  expect(await press()).toBe('found');
  expect(find.mock.calls).toEqual([[['clue']]]);
  // Finding the purchase has ended the doubt, so the next press is a new purchase.
  pay.mockResolvedValueOnce('paid once more');
  expect(await press()).toBe('paid once more');
});

// An ordinary error ends the doubt, but `Refused` keeps it: the first press does not search, the
// second does.
it('looks before it pays again once the money itself was refused', async () => {
  pay.mockRejectedValueOnce(new unsettled.Refused('订单已支付'));
  expect(await press()).toBe('订单已支付');
  expect(find).not.toHaveBeenCalled();
  find.mockResolvedValueOnce('found');
  expect(await press()).toBe('found');
});

it('looks for every try whose outcome is unknown, and not for one that was refused', async () => {
  pay.mockImplementationOnce((keep) => {
    keep('first');
    return lose();
  });
  pay.mockImplementationOnce(async (keep) => {
    keep('second');
    throw new Error('refused');
  });
  // It leaves no clue.
  pay.mockImplementationOnce(lose);
  // `find` has no script here and gives undefined, so every press goes on to pay. 'second' was
  // plainly refused and drops out; the third try left no clue and is kept as null.
  for (let tries = 0; tries < 3; tries++) await press();
  await restart();
  await press();
  expect(find).toHaveBeenLastCalledWith(['first', null]);
});

it('remembers a lost answer also on a phone that is full', async () => {
  const { mdRNEventEmitter: shell } = await import('#/shell/nativeModule');
  // Every write fails, so the doubt lives in memory alone, and that is enough for the second
  // press.
  vi.mocked(shell.writeString).mockReturnValue(false);
  pay.mockImplementationOnce(lose);
  find.mockRejectedValueOnce(new Error('unreachable')).mockResolvedValueOnce('found');
  expect([await press(), await press()]).toEqual(['unreachable', 'found']);
  expect(pay).toHaveBeenCalledOnce();
});

it('sells although the store holds rubbish', async () => {
  // Valid JSON, but no record of doubts; it has to count as none.
  stored.set('LS_UNSETTLED', '5');
  pay.mockResolvedValueOnce('paid');
  expect([unsettled.isInDoubt('goods'), await press()]).toEqual([false, 'paid']);
});

it('keeps a doubt for the one who has it, in words that nobody else can read', async () => {
  pay.mockImplementationOnce(never);
  // Nothing is awaited before the other buyer logs in, so the doubt must be noted under buyer 1 at
  // once, before the payment answers.
  void press('我们还会复合吗');
  logIn(2);
  pay.mockResolvedValueOnce('paid');
  expect(await press('我们还会复合吗')).toBe('paid');
  expect([...stored.values()].join()).not.toContain('复合');
  logIn(1);
  find.mockResolvedValueOnce('found');
  expect(await press('我们还会复合吗')).toBe('found');
});

it('leaves in doubt what is answered after its buyer has logged out', async () => {
  let answer = (_: string) => {};
  pay.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  // `answer` is the real resolver only because `press` reaches `pay` without pausing first. The
  // answer then comes while buyer 2 is logged in, and buyer 1 stays in doubt.
  const first = press();
  logIn(2);
  answer('paid');
  await first;
  logIn(1);
  expect(unsettled.isInDoubt('goods')).toBe(true);
});

it('sells anew what has been in doubt for a day', async () => {
  // Fakes the clock but no timers. A day is 86,400,000 ms: one millisecond earlier the doubt still
  // holds, and at the full day it is gone, so the press pays without searching.
  vi.useFakeTimers({ now: 0, toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  pay.mockImplementationOnce(never).mockResolvedValueOnce('paid');
  void press();
  vi.setSystemTime(86_399_999);
  expect(unsettled.isInDoubt('goods')).toBe(true);
  vi.setSystemTime(86_400_000);
  expect([unsettled.isInDoubt('goods'), await press()]).toEqual([false, 'paid']);
  expect(find).not.toHaveBeenCalled();
});
