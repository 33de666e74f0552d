/*
 * Drives useShownSubTab through route parameters and late switches, with real Tabs around panes
 * that only note their creation. Each change alters the mocked route or settings, draws again and
 * waits; the tests then read the shown sub-tab, the skills and the panes created so far.
 */
import { useEffect } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { TabItem, Tabs } from '#/ui/Tabs';
import { setUpDrawing, wait } from '#/ui/testing';
import { useSubTabs } from './subTabs';
import { useShownSubTab } from './useShownSubTab';

/**
 * The mocked useRoute returns this very object, so a replaced params is what the next draw sees.
 */
const given = vi.hoisted(() => ({ params: {} as object, switches: {} as object }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/features/settings/configSettings', () => ({ useConfigSettings: () => given.switches }));
vi.mock('#/ui/Moving', () => ({ Moving: ({ children }: { children: unknown }) => children }));
vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => undefined) => useEffect(effect, [effect]),
  useRoute: () => given,
  useNavigation: () => ({
    // Merges as the real setParams does and builds a new object, but does not draw by itself.
    setParams: (change: object) => Object.assign(given, { params: { ...given.params, ...change } }),
  }),
}));

const draw = setUpDrawing();
let created: string[];
let shown: { type?: string; skills: string[] };

function Pane({ type }: { type: string }) {
  // Runs once per mount, so a pane that was thrown away and built again would be listed twice.
  useEffect(() => void created.push(type), []);
  return null;
}
function Tab() {
  const tabs = useSubTabs();
  const { tabIndex, skills } = useShownSubTab(tabs);
  shown = { type: tabs[tabIndex]?.type, skills };
  return (
    <Tabs tabIndex={tabIndex}>
      {tabs.map(({ type }) => (
        <TabItem key={type} component={Pane} options={{ type }} />
      ))}
    </Tabs>
  );
}

async function change(news: Partial<typeof given>) {
  Object.assign(given, news);
  draw(<Tab />);
  // The hook takes the parameters in an animation frame, which needs time to run.
  await wait(50);
}

beforeEach(() => {
  created = [];
  return change({ params: {}, switches: {} });
});

it.each([
  ['consultation', { hideExplore: true }, 'consultation'],
  ['consultation', { hideFate: true }, 'consultation'],
  ['community_list', { hideFate: true }, 'live'],
])(
  'on %s, the late switch %j leaves %s, with the panes as they were',
  async (tab, switches, left) => {
    await change({ params: { tab } });
    await change({ switches });
    expect(shown.type).toBe(left);
    await change({ switches: {} });
    // A hidden square moves the consultation from index 2 to 1 and back, and its pane must survive
    // both moves. After falling back to live, the return of the square does not switch to it
    // again.
    expect([shown.type, created]).toEqual([left, ['live', tab]]);
  },
);

// A single text becomes a list of one skill. Skills are taken even when the sub-tab is already
// shown, and an unknown tab changes nothing but is still cleared.
it.each([
  [{ tab: 'consultation', labels: '生辰' }, 'consultation', ['生辰']],
  [{ tab: 'live', labels: ['星图', '缘分'] }, 'live', ['星图', '缘分']],
  [{ tab: 'unknown' }, 'live', []],
])('takes %j, and leaves the post to the square', async (params, type, skills) => {
  await change({ params: { ...params, postId: 7 } });
  expect(shown).toEqual({ type, skills });
  // The labels key is left behind holding undefined, which toEqual ignores.
  expect(given.params).toEqual({ tab: '', postId: 7 });
});
