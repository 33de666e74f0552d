// @vitest-environment node
import { type ChildProcess, spawn } from 'node:child_process';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import type { PayRequest } from './types';

/**
 * Two hundred purchases against the real sandbox, while the connection breaks, the page reloads and
 * the button is tapped twice. The seed makes every run the same.
 */
const PURCHASES = 200;
const COINS = 5000;

/**
 * Every draw moves this on, so one added or removed call of random shifts all the draws after it.
 */
let state = 20261226;
/**
 * The mixed bits become an unsigned 32-bit number, and the division brings it to 0 or more but
 * below 1. So Math.floor(random() * 3) gives 0, 1 or 2.
 */
function random() {
  state = (state + 0x6d2b79f5) | 0;
  let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
  mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
}

let sandbox: ChildProcess;
let api: string;
/**
 * Taken before the stubs replace the globals: the test's own calls to the sandbox must neither
 * break nor use up draws.
 */
const realFetch = fetch;
const realTimeout = setTimeout;

const steer = async (path: string, body?: object) => {
  const reply = await realFetch(`${api}/_sandbox/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  return reply.json();
};

beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the address has to be read from what the sandbox
  // prints.
  const arguments_ = ['--import', 'tsx', 'sandbox/main.ts', '--port', '0', '--memory'];
  sandbox = spawn(process.execPath, arguments_, { stdio: ['ignore', 'pipe', 'inherit'] });
  api = await new Promise((resolve) =>
    sandbox.stdout?.on('data', (text) => resolve(/http:\S+?(?=,)/.exec(String(text))![0])),
  );
  await steer('state', { phone: '13800000001', coins: COINS });
}, 60_000);
afterAll(() => sandbox.kill());

/**
 * The map lives outside the modules that start resets, so stored data outlasts a restart of the
 * application, as it would in a browser.
 */
const storage = new Map<string, string>();
vi.stubGlobal('localStorage', {
  getItem: (key: string) => storage.get(key) ?? null,
  setItem: (key: string, value: string) => storage.set(key, value),
  removeItem: (key: string) => storage.delete(key),
});
vi.stubGlobal('window', globalThis);
vi.stubGlobal('document', { addEventListener() {} });
storage.set('a/store/env', 'prod');
storage.set('a/store/LM_APP_TOKEN_INFO_STR', '{"userId":"100001"}');

/** The person pays, mostly. */
const others = ['cancelled', 'failed', 'waiting'];
/**
 * Of 100 answers about 85 are 'paid', and the other three share the rest evenly, about 5 each.
 */
const chooses = () => (random() < 0.85 ? 'paid' : others[Math.floor(random() * others.length)]);
vi.mock('#/platform/panels/ask', () => ({ ask: async () => chooses() }));
// The browser's own shell: its cashier takes part.
vi.unmock('#/shell/nativeModule');
vi.mock('#/shell/toast', () => ({ showToast() {} }));
vi.mock('#/shell/logger', () => ({ logger: { info() {}, debug() {}, error() {} } }));
vi.mock('#/shell/crashReports', () => ({ sentryError() {} }));
vi.mock('#/store', () => ({ store: { dispatch() {} } }));
vi.mock('#/store/lumiCoin', () => ({ fetchLumiCoinBalance() {} }));
vi.mock('#/platform/appState', () => ({ onInFront: () => () => {} }));

/** The web page of Alipay is a page like any other: it may be left, or lose its connection. */
const alipayPage = { open: false, uri: '', left: () => {} };
vi.mock('#/navigation/service', () => ({
  NavigationService: {
    // The page counts as open before this returns, because alipayH5 looks for it by its uri
    // straight away. Its play is not awaited and goes on by itself.
    navigate({ params: { uri } }: { params: { uri: string } }) {
      Object.assign(alipayPage, { open: true, uri });
      void playAlipayPage(new URL(decodeURIComponent(uri)));
    },
    getState: () => ({ routes: alipayPage.open ? [{ params: { uri: alipayPage.uri } }] : [] }),
  },
  rootNavigationRef: {
    // Removal does nothing, so an old listener may still be called after a result. Its rejection
    // then meets a promise that is already settled and has no effect.
    addListener(_event: string, listener: () => void) {
      alipayPage.left = listener;
      return () => {};
    },
  },
}));

async function playAlipayPage({ searchParams }: URL) {
  const ask = async (path: string, body: object) => {
    const headers = {
      'content-type': 'application/json',
      'lumi-userid': searchParams.get('userId')!,
    };
    const init = { method: 'POST', headers, body: JSON.stringify(body) };
    return (await fetch(`${api}/lumi-server/pay/${path}`, init)).json();
  };
  try {
    const { content } = await ask('place/order', JSON.parse(searchParams.get('skuInfo')!));
    if (chooses() === 'paid') {
      const payment = { outTradeNo: content.outTradeNo, payment: '1' };
      // The person has paid by now, so the notice is repeated until the server gives a truthy
      // answer; a broken connection counts as false.
      while (!(await ask('notify', payment).catch(() => false)));
      // Imported here because start resets the modules: an import at the top would reach the
      // bridge of an earlier application.
      const { default: bridge } = await import('#/shell/nativeBridge');
      const params = { out_trade_no: content.outTradeNo, trade_no: '1' };
      bridge.handleEvent({ method: 'appAlipayH5PayResult', params });
    }
  } catch {
    // The person gives up and goes back.
  }
  // Closed before the listener is told, since alipayH5 checks whether the page is still open and
  // would otherwise go on waiting.
  alipayPage.open = false;
  alipayPage.left();
}

/** Counts the starts: what an earlier page was waiting for never comes. */
let page = 0;
let reload = () => {};
let isCalm = false;
const never = new Promise<never>(() => {});

/**
 * One draw decides the fate of a call. Below 0.05 it never leaves, up to 0.08 the page reloads
 * before sending, up to 0.13 the answer is lost, up to 0.16 the page reloads after the server has
 * acted, up to 0.22 the request goes out twice, and above that all is well. A draw of 0.1 thus
 * reaches the server and still throws.
 */
async function unreliable(...call: Parameters<typeof fetch>) {
  const own = page;
  const fate = isCalm ? 1 : random();
  if (fate < 0.05) throw new TypeError('The connection broke on the way out');
  if (fate < 0.08) reload();
  // A call whose page is gone stays pending, so it can neither resolve nor reject into code that
  // no longer counts as running.
  if (own !== page) return never;
  // It broke, and the browser itself sends the request once more.
  if (fate > 0.16 && fate < 0.22) await realFetch(...call);
  const reply = await realFetch(...call);
  const text = await reply.text();
  if (fate > 0.08 && fate < 0.13) throw new TypeError('The connection broke on the way back');
  if (fate > 0.13 && fate < 0.16) reload();
  // The body was read above and can be read only once, so the caller gets a new response with the
  // same text and status.
  return own === page ? new Response(text, reply) : never;
}

/** Starts the application as a phone of this kind. */
async function start(os: 'android' | 'ios') {
  // Raised first, so that calls and timers of the previous start find another page and stay
  // silent.
  page += 1;
  const own = page;
  // Fresh modules lose what they held in memory, as after a real reload. The imports below have to
  // follow this, or they would return the old instances.
  vi.resetModules();
  vi.stubGlobal('location', new URL(`${api}/?os=${os}`));
  vi.stubGlobal('fetch', unreliable);
  // Delays under 5000 ms shrink to 0 to fit the purchases into the time limit, while longer ones
  // keep their length.
  vi.stubGlobal('setTimeout', (then: () => void, delay = 0) =>
    realTimeout(() => own === page && then(), delay < 5000 ? 0 : delay),
  );
  const reloaded = new Promise<'reloaded'>((resolve) => {
    reload = () => {
      page += 1;
      resolve('reloaded');
    };
  });

  const [{ pay }, { payOnce }, { IosIAP }] = await Promise.all([
    import('./pay'),
    import('./usePaying'),
    import('./iosIap'),
  ]);

  if (os === 'ios') {
    // A reload can strike during the set-up, which may then never end. The race lets the start go
    // on, and the loop finds the same promise resolved and starts again.
    await Promise.race([reloaded, IosIAP.getInstance().setupTransactionObserver()]);
    // The store itself tells of old purchases, too: either way is enough.
    if (random() < 0.5) void IosIAP.getInstance().restoreYub();
  }
  return { pay, payOnce, reloaded };
}

/**
 * Needs the real timer: the stubbed one would turn these few milliseconds into 0.
 */
const pause = (delay: number) => new Promise((resolve) => realTimeout(resolve, delay));

interface Transaction {
  transactionId: string;
  isFinished: boolean;
}
const storePurchases = (): Transaction[] => JSON.parse(storage.get('a/appStore') ?? '[]');

interface Order {
  skuId: number;
  payType: string;
  price: number;
  payments: string[];
  /**
   * The test's own number, sent with the order; by it a charge is traced back to the purchase the
   * person wanted.
   */
  extraParams: { purchase: number };
}

it('charges every purchase at most once, and delivers all that was charged', async () => {
  const before = await steer('state?phone=13800000001');
  const outcomes: Record<string, number> = {};
  // Holds clear answers only. After 'failed' or 'reloaded' the money may have moved or not, so
  // nothing is asserted for those purchases.
  const told = { paid: [] as number[], refused: [] as number[] };

  for (const os of ['android', 'ios'] as const) {
    let app = await start(os);
    const channels: PayRequest['payType'][] =
      os === 'ios' ? ['1', '2', '3', '3', '4'] : ['1', '2', '4'];
    for (let count = 0; count < PURCHASES / 2; count += 1) {
      // Android takes the numbers 0 to 99 and iOS 100 to 199, so no two purchases share one.
      const purchase = os === 'ios' ? PURCHASES / 2 + count : count;
      const payType = channels[Math.floor(random() * channels.length)]!;
      // Item 3 is a recharge and is never bought with coins; the other channels take either item
      // with equal chance.
      const skuId = payType === '4' || random() < 0.5 ? 303 : 3;
      const { pay, payOnce, reloaded } = app;

      let isDone = false;
      // Both taps carry the same purchase number, so charging each of them would show up as a
      // duplicate below.
      const tap = () => payOnce(() => pay({ skuId, payType, extraParams: { purchase } }));
      const first = tap().then(
        (result) => (result?.success ? 'paid' : 'refused'),
        () => 'failed',
      );
      if (random() < 0.4) {
        void pause(random() * 4).then(() => {
          if (!isDone) tap().catch(() => {});
        });
      }
      // A reload can leave the tap pending for good, and without the race the loop would hang
      // here.
      const outcome = await Promise.race([first, reloaded]);
      isDone = true;
      outcomes[`${payType} ${outcome}`] = (outcomes[`${payType} ${outcome}`] ?? 0) + 1;
      if (outcome === 'paid' || outcome === 'refused') told[outcome].push(purchase);
      if (outcome === 'reloaded') {
        // The page can go before the order's number was written down.
        if (random() < 0.5)
          for (const key of [...storage.keys()]) if (key.startsWith('a/keys/')) storage.delete(key);
        app = await start(os);
      }
    }
  }

  // The last start runs without faults, so it can finish the App Store purchases that earlier
  // pages left behind before the sums are checked.
  isCalm = true;
  await start('ios');
  await vi.waitUntil(() => storePurchases().every(({ isFinished }) => isFinished), 3000);

  const { people, world } = await steer('state');
  const after = people.find(({ userId }: { userId: string }) => userId === '100001');
  const paid = (world.orders as Order[]).filter(({ payments }) => payments.length);

  // At most once, and as everybody was told who got an answer.
  const charged = paid.flatMap(({ payments, extraParams }) =>
    payments.map(() => extraParams.purchase),
  );
  expect(new Set(charged).size).toBe(charged.length);
  expect(charged).toEqual(expect.arrayContaining(told.paid));
  expect(charged.filter((purchase) => told.refused.includes(purchase))).toEqual([]);

  // What the App Store took, it took for exactly one order.
  const byStore = paid.filter(({ payType }) => payType === '3').flatMap(({ payments }) => payments);
  // A transaction credited to two orders, or to none, would make the sorted lists differ.
  expect(byStore.sort()).toEqual(
    storePurchases()
      .map(({ transactionId }) => transactionId)
      .sort(),
  );

  const sum = (orders: Order[]) => orders.reduce((total, { price }) => total + price, 0);
  const recharges = paid.filter(({ skuId }) => skuId === 3);
  const spent = paid.filter(({ payType }) => payType === '4');
  // With 5000 coins before, recharges of 60 and spending of 40, the balance must be 5020.
  expect(after.coins).toBe(before.coins + sum(recharges) - sum(spent));
  const minutes = ({ rights }: { rights: { rightType: number; rightNum: number }[] }) =>
    rights.find(({ rightType }) => rightType === 3)!.rightNum;
  // Each paid order that is no recharge brings 60 minutes: 150 paid orders with 50 recharges among
  // them make 6000.
  expect(minutes(after) - minutes(before)).toBe((paid.length - recharges.length) * 60);

  // The run has met success on every channel, and trouble enough.
  for (const payType of ['1', '2', '3', '4']) expect(outcomes).toHaveProperty([`${payType} paid`]);
  expect(total(outcomes, 'failed')).toBeGreaterThan(10);
  expect(total(outcomes, 'reloaded')).toBeGreaterThan(10);
}, 90_000);

/**
 * Adds one kind over all channels: 3 under '1 failed' and 4 under '3 failed' give 7.
 */
const total = (outcomes: Record<string, number>, kind: string) =>
  Object.entries(outcomes).reduce(
    (sum, [name, count]) => sum + (name.endsWith(kind) ? count : 0),
    0,
  );
