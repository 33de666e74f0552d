import { beforeEach, expect, it, vi } from 'vitest';
import { showToast } from '#/shell/toast';

vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/lib/timing', () => ({ waitFor: async () => {} }));

let unsettled: typeof import('./unsettled');
beforeEach(async () => {
  // As after a start.
  vi.resetModules();
  vi.clearAllMocks();
  unsettled = await import('./unsettled');
});

const pay = vi.fn<() => Promise<string>>();
const find = vi.fn<() => Promise<string | undefined>>();
const press = () => unsettled.payUnlessBought(pay, find).catch(({ message }) => message);
const lose = async () => unsettled.unsettle(new Error('lost'));

it('looks for nothing after a clear answer', async () => {
  pay.mockResolvedValueOnce('paid').mockRejectedValueOnce(new Error('refused'));
  expect([await press(), await press()]).toEqual(['paid', 'refused']);
  expect(find).not.toHaveBeenCalled();
});

it('finds what was paid for although the answer got lost', async () => {
  pay.mockImplementationOnce(lose);
  find.mockResolvedValueOnce('found');
  expect(await press()).toBe('found');
});

it('pays nothing while what was bought comes late, or nobody can tell', async () => {
  pay.mockImplementationOnce(lose);
  find.mockResolvedValueOnce(undefined);
  find.mockRejectedValueOnce(new Error('silent'));
  find.mockResolvedValueOnce('found');
  expect([await press(), await press(), await press()]).toEqual(['lost', 'silent', 'found']);
  expect(pay).toHaveBeenCalledTimes(1);
  expect(vi.mocked(showToast).mock.calls).toEqual([['还没有收到支付结果，请稍后再试']]);
});

it('pays again once it is sure that nothing was bought', async () => {
  pay.mockImplementationOnce(lose).mockResolvedValueOnce('paid');
  find.mockResolvedValue(undefined);
  expect([await press(), await press()]).toEqual(['lost', 'paid']);
});
