/*
 * Checks what a tap on one of the suggested questions leads to, and how the number of askers is
 * shortened. The API client is swapped for a test server, while navigation, toast and analytics
 * are mocks, so the tests read the outcome from recorded calls. The taps run through the real
 * component and its hook; time is moved on with wait, which lets a slow or failed record be told
 * from a quick one.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import { askerCount } from './askerCount';
import { Faq } from './Faq';

/**
 * Hoisted because vi.mock factories run before the rest of this module and could not reach an
 * ordinary constant. The mocked useNavigation hands out this very object, so replacing isFocused
 * here changes what the component gets when it asks after its wait.
 */
const page = vi.hoisted(() => ({ isFocused: (): boolean => true }));

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('@react-navigation/native', () => ({ useNavigation: () => page }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/navigation/service', () => ({ navigate: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));

const draw = setUpDrawing();
const click = '/lumi-server/mini/saveRelationQuestionClick';
const masterInfo = { masterId: 5, masterType: 5, nickname: '学者', avatar: '' };
const question = {
  relationQuestionList: ['桃花？', '财运？'],
  avatarList: [],
  useNum: 12_345,
  topicId: 7,
};

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Clearing the mocks does not touch this plain function, so a test that set it to false would
  // otherwise pass that on to the next one.
  page.isFocused = () => true;
  server.reset();
});

const show = (masterId?: number) =>
  draw(<Faq question={question} masterId={masterId} masterInfo={masterInfo} position="here" />);

it('opens the conversation with the question, once it was recorded', async () => {
  // The record takes 300 ms: after 200 ms nothing may have opened yet, after 400 ms it must have.
  server.on(click, () => new Promise((resolve) => setTimeout(resolve, 300)));
  show(5);
  expect(shown()).toContain('1.2w人问过这些问题：');
  press('财运？');
  // Tapped while the first record is still under way, so it has to be dropped: one call and one
  // navigation are expected, both about the first tap.
  press('桃花？');
  await wait(200);
  expect(navigate).not.toHaveBeenCalled();
  await wait(200);
  expect(server.calls.map(({ sent }) => sent)).toEqual([
    {
      showQuestionList: ['桃花？', '财运？'],
      clickQuestionList: '财运？',
      clickQuestionIndex: 2,
      hotTopicid: 7,
      position: 'here',
      masterId: 5,
    },
  ]);
  expect(vi.mocked(navigate).mock.calls).toEqual([
    ['TarotSession', { master: masterInfo, masterId: 5, customInputContent: '财运？' }],
  ]);
});

// The two numbers that end a row are the expected calls of navigate and of showToast.
it.each<[string, () => void, number | undefined, number, number]>([
  ['a refusal still counts as an answer', () => server.on(click, () => refuse('no')), 5, 1, 0],
  ['without a master there is a word', () => {}, undefined, 0, 1],
  [
    'without a record nothing opens',
    () =>
      server.on(click, () => {
        throw new Error('offline');
      }),
    5,
    0,
    0,
  ],
  [
    'who has gone on is left alone',
    () => {
      // Focus is asked about after the record, so the tap is still sent, but neither a page nor a
      // toast follows.
      page.isFocused = () => false;
    },
    5,
    0,
    0,
  ],
])('%s', async (_name, prepare, masterId, opened, told) => {
  prepare();
  show(masterId);
  press('桃花？');
  await wait(0);
  expect([vi.mocked(navigate).mock.calls.length, vi.mocked(showToast).mock.calls.length]).toEqual([
    opened,
    told,
  ]);
});

it('shows nothing without questions', () => {
  draw(<Faq question={{ ...question, relationQuestionList: [] }} position="here" />);
  expect([shown(), buttons()]).toEqual(['', []]);
});

// The unit is chosen before rounding: 9999 is below 10,000, so it is 9.999 thousands and becomes
// 10k, not 1w. 1250 gives 12.5 tenths, which round up to 1.3k.
it.each([
  [999, '999'],
  [1000, '1k'],
  [1250, '1.3k'],
  [9999, '10k'],
  [10_000, '1w'],
  [15_000, '1.5w'],
])('%i askers', (count, text) => expect(askerCount(count)).toBe(text));
