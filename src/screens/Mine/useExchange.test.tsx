/*
 * Tests the redeeming of a code through the hook itself, mounted in a component that draws
 * nothing. Before each test the store, the test server and a stored user are in place, the sheet
 * is open and a code is typed in. Tests then set the server's answers, confirm, and look at what
 * was sent, which toasts came and which step the hook shows.
 */
import { act } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { waitFor } from '#/lib/timing';
import StorageKeys from '#/shell/constants';
import { removeDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { setUpDrawing, wait } from '#/ui/testing';
import { useExchange } from './useExchange';

/**
 * Calls to vi.mock are moved above the rest of the module, so a function used in their factories
 * has to be hoisted as well.
 */
const onEvaluateInit = vi.hoisted(() => vi.fn());
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/features/rating', () => ({
  EvaluateType: { ExchangeCodeSuccessfully: 18 },
  useEvaluate: () => ({ onEvaluateInit }),
}));

const take = '/lumi-server/exchange/take';
const rightsQuery = '/lumi-server/mini/queryUserRight';
const rightList = [{ rightDesc: '连麦券' }, { rightDesc: '问询' }];
const draw = setUpDrawing();

/**
 * Replaced on every render. Read it afresh after an act, since an older object still holds the
 * code and step of its own render.
 */
let exchange: ReturnType<typeof useExchange>;
function Popup() {
  exchange = useExchange();
  return null;
}

const sent = () => server.calls.filter(({ path }) => path === take).map((call) => call.sent);
const toasts = () => vi.mocked(showToast).mock.calls.flat();
const lost = () => Promise.reject(new Error('no connection'));
/**
 * The exchange is started but not awaited, so a test can go on while a slow answer is still under
 * way.
 */
const confirm = () => act(async () => void exchange.handleExchange());

beforeEach(() => {
  vi.clearAllMocks();
  server.reset();
  server.on(take, () => ({ rightList }));
  setDataSync(StorageKeys.APP_TOKEN_KEY, JSON.stringify({ userId: '1' }));
  draw(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
  // This has an act of its own because confirming uses the code of the last render. The space, the
  // Chinese characters and the hyphen are there to be dropped: LUMI2026 is what gets sent.
  act(() => {
    exchange.open();
    exchange.setCode('LUMI 璐米-2026');
  });
});

// The second case turns null into an empty list. The third shows that a failed rights query
// neither holds back the result nor raises a toast, as the code is already accepted.
it.each([
  ['its rights', { rightList }, () => [], rightList],
  ['no rights', { rightList: null }, () => [], []],
  ['a rights query that fails', { rightList }, lost, rightList],
])('an accepted code with %s ends in the result', async (_, content, query, rights) => {
  server.on(take, () => content);
  server.on(rightsQuery, query);
  await confirm();
  expect(sent()).toEqual([{ exchangeCode: 'LUMI2026' }]);
  expect(exchange).toMatchObject({ shown: 'result', rights });
  expect(toasts()).toEqual([]);
  expect(server.paths()).toContain('/lumi-server/coupon/amount');
  expect(onEvaluateInit).toHaveBeenCalledWith(18);
});

it.each([
  ['兑换码无效', () => refuse('兑换码无效')],
  ['兑换失败，请重试', lost],
])('after "%s" the sheet stays, for another try', async (sentence, answer) => {
  server.on(take, answer);
  await confirm();
  expect(toasts()).toEqual([sentence]);
  expect(exchange.shown).toBe('sheet');

  server.on(take, () => ({ rightList }));
  await confirm();
  expect(exchange.shown).toBe('result');
});

// The second confirm falls while the rights query is still waiting and is held off by the running
// exchange. The third comes when the sheet has given way to the result, and is refused for that
// reason.
it('sends nothing more between the acceptance and the result, nor under the result', async () => {
  server.on(rightsQuery, () => waitFor(1000));
  await confirm();
  await confirm();
  await wait(1000);
  await confirm();
  expect(sent()).toHaveLength(1);
  expect(exchange.shown).toBe('result');
});

it('sends no empty code', async () => {
  act(() => exchange.setCode(''));
  await confirm();
  expect(sent()).toEqual([]);
});

// The token goes while the code is being taken. The list of paths shows that neither the coupon
// count nor the rights were asked for afterwards.
it('does nothing with a reply that comes after the logout', async () => {
  server.on(take, () => waitFor(1000).then(() => ({ rightList })));
  await confirm();
  removeDataSync(StorageKeys.APP_TOKEN_KEY);
  await wait(1000);
  expect(server.paths()).toEqual([take]);
  expect(onEvaluateInit).not.toHaveBeenCalled();
});
