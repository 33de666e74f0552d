/*
 * Checks how the configuration is put together from several server replies, with `request`
 * replaced by a table of replies by path. A small screen inside the provider copies what the hooks
 * return into `seen` and `words` at each drawing, and the tests read these after a load.
 * `defaultConfig` is shared by the whole module and changed by loading, so it is restored before
 * each test.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { request } from '#/api/request';
import { type ConfigSettings, defaultConfig } from '#/session/defaultConfig';
import { chooseIdentity } from '#/session/identity';
import { setYouth } from '#/session/youthFlag';
import StorageKeys from '#/shell/constants';
import { store } from '#/shell/testShell';
import { setUpDrawing } from '#/ui/testing';
import { ABTestSwitch, ConfigSettingsProvider, useConfigSettings } from './configSettings';
import { useWording } from './useWording';

vi.mock('#/api/request', () => ({ request: vi.fn() }));

/**
 * The content of a reply, a promise of it, or one of the two markers `failed` and `refused`.
 */
type Reply = unknown;
const usual: Record<string, Reply> = {
  '/lumi-server/experiment/community': { group: 1 },
  '/api/module/show/rn/check': {},
  '/lumi-server/api/module/show/rn/check/v2': { strategyId: 1 },
  '/login/audit/config': '{}',
};
let replies: Record<string, Reply>;
/**
 * Makes the request reject. Both markers are recognised by identity, not by their message.
 */
const failed = new Error('no network');
/**
 * Is not thrown: it stands for a reply that arrives with `success` false and no content.
 */
const refused = new Error('busy');

/**
 * A shallow copy: the nested `ABTestSwitch` would still be the shared object, so the reset makes a
 * new one.
 */
const initial = { ...defaultConfig };
const draw = setUpDrawing();
let seen: ConfigSettings;
let words: ReturnType<typeof useWording>;
function Screen() {
  seen = useConfigSettings();
  words = useWording();
  return null;
}
const start = async () => {
  draw(
    <ConfigSettingsProvider>
      <Screen />
    </ConfigSettingsProvider>,
  );
  // Lets the replies that are already there, and the drawings they cause, go through.
  await act(async () => {});
};
/**
 * Replaces only the paths given; the others keep their reply from before.
 */
const load = (changed: Record<string, Reply>) => {
  Object.assign(replies, changed);
  return act(() => seen.loadConfig());
};
/**
 * The audit travels as JSON text, which is why a test can also send an unreadable one.
 */
const audit = (record: object) => ({ '/login/audit/config': JSON.stringify(record) });
const strategy = (content: unknown) => ({ '/lumi-server/api/module/show/rn/check/v2': content });

beforeEach(() => {
  // Assigning alone would leave behind fields that a test has added.
  for (const name of Object.keys(defaultConfig)) delete defaultConfig[name as keyof ConfigSettings];
  Object.assign(defaultConfig, initial, { ABTestSwitch: { communityAbTest: false } });
  replies = { ...usual };
  store.clear();
  store.set(StorageKeys.LM_DEVICE_ID_KEY, '7');
  vi.mocked(request)
    .mockReset()
    .mockImplementation(async ({ path }) => {
      if (replies[path] === failed) throw failed;
      // Awaiting lets a test hold a reply back with a promise; plain values pass through.
      const content = (await replies[path]) as never;
      return { success: content !== refused, content: content === refused ? null : content };
    });
});

// Only the fields named in a row are compared. A successful empty strategy clears `isConformance`,
// whereas a failed or refused one leaves it at the 3 of the first load.
it.each<[string, Record<string, Reply>, Partial<ConfigSettings>]>([
  [
    'strategy 3',
    strategy({ strategyId: 3 }),
    { hideTarot: true, hideExplore: true, isConformance: 3 },
  ],
  ['no strategy', strategy(null), { hideTarot: false, isConformance: undefined }],
  ['a field turned off', audit({ hideForIosIAP: false }), { hideForIosIAP: false }],
  [
    'absent fields',
    audit({}),
    { hideForIosIAP: true, hidePayMethods: ['2'], hideIm: undefined, hideFate: false },
  ],
  ['an empty list', audit({ hidePayMethods: [] }), { hidePayMethods: [] }],
  [
    'an unreadable audit',
    { ...strategy({ strategyId: 3 }), '/login/audit/config': '<html>' },
    { hideIm: true, hideFate: true, hidePayMethods: ['2'], hideTarot: true },
  ],
  [
    'an unreachable strategy',
    { ...strategy(failed), ...audit({ hideIm: false }) },
    { hideTarot: true, isConformance: 3, hideIm: false },
  ],
  [
    'refusals',
    { ...strategy(refused), '/login/audit/config': refused },
    { hideTarot: true, isConformance: 3, hideIm: true, hideFate: true },
  ],
])('%s', async (_what, changed, expected) => {
  // The first load hides as much as it can, so that a value which is kept can be told from one
  // that is reset.
  Object.assign(
    replies,
    strategy({ strategyId: 3 }),
    audit({ hideIm: true, hideFate: true, hidePayMethods: ['2'] }),
  );
  await start();
  await load(changed);
  expect(seen).toMatchObject(expected);
  // The shared record must agree with what is drawn.
  expect(defaultConfig).toMatchObject(expected);
});

it('changes once a load, and the words with it', async () => {
  await start();
  expect(words.home.effect_luck).toBe('的运势');
  const shown = seen;
  // The promise below puts its own `resolve` here at once.
  let answerLast = (_: string) => {};
  const last = new Promise((resolve) => (answerLast = resolve));
  Object.assign(replies, strategy({ strategyId: 2 }), { '/login/audit/config': last });
  // `void` keeps `act` from waiting for the load, which cannot end before `answerLast` is called.
  await act(async () => void seen.loadConfig());
  // The strategy has come, and waits for the last source.
  expect(vi.mocked(request).mock.lastCall?.[0].path).toBe('/login/audit/config');
  // Compared by identity: even an equal new object would mean a change halfway through.
  expect(seen).toBe(shown);
  expect(defaultConfig.isConformance).toBe(1);
  await act(async () => answerLast('{}'));
  expect(words.home.effect_luck).toBe('');
});

it('asks nothing for an agent, and takes a counsellor for one who tests', async () => {
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":1,"yxUserId":"a"}');
  chooseIdentity('3');
  await start();
  expect(request).not.toHaveBeenCalled();

  // With the usual group 1 a counsellor gets true, while identity 1 gets false at the end.
  chooseIdentity('2');
  await load({});
  expect(ABTestSwitch).toEqual({ communityAbTest: true });
  chooseIdentity('1');
  await load({ '/lumi-server/experiment/community': {} });
  expect(seen.ABTestSwitch.communityAbTest).toBe(true);
  await load({ '/lumi-server/experiment/community': { group: 1 } });
  expect(ABTestSwitch).toEqual({ communityAbTest: false });
});

it('keeps youth mode that was switched on while the server was asked', async () => {
  store.set(StorageKeys.APP_TOKEN_KEY, '{"userId":1,"yxUserId":"a"}');
  await start();
  // Not awaited yet, so that the switch falls between the question and its answers.
  const loading = load({});
  setYouth(true);
  act(() => seen.updateConfig({ isYouth: true }));
  await loading;
  expect(seen.isYouth).toBe(true);
});
