import { act } from 'react';
import { View } from 'react-native';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { server } from '#/api/testClient';
import { navigate } from '#/navigation/service';
import { windowSize } from '#/platform/windowSize';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import type { ChatBubble } from '../types';
import { MENU_HEIGHT, placeMenu } from './feedback/placeMenu';
import { ReadTarotBtn, renderComponents, type SharedOptions, useBubbleMenu } from './index';
import { field, type } from './testing';

const { drawnTexts } = vi.hoisted(() => ({ drawnTexts: [] as string[] }));

vi.hoisted(() => {
  Object.defineProperty(document.documentElement, 'clientWidth', { value: 375 });
  Object.defineProperty(document.documentElement, 'clientHeight', { value: 812 });
});
vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/ui/Screen', () => ({ useInsets: () => ({ bottom: 0 }) }));
vi.mock('#/analytics', () => ({ reportBuryingPoint: vi.fn() }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/platform/clipboard', () => ({ copyToClipboard: async () => true }));
vi.mock('#/platform/lottie', () => ({ Lottie: () => null }));
vi.mock('#/ui/Moving', () => ({ Moving: () => null }));
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/features/sharing/SharePopup', () => ({}));
vi.mock('#/features/rating', () => ({
  EvaluateType: {},
  useEvaluate: () => ({ onEvaluateInit() {} }),
}));
vi.mock('#/features/profiles/withProfiles', () => {
  const decideNow = (decide: (profiles: object) => void) =>
    decide({ profilesCount: 3, singleUser: [], combinUser: [] });
  return { withProfiles: decideNow, withPair: decideNow };
});
vi.mock('#/features/profiles/CombinArchivePopup', () => ({ CombinArchivePopup: () => null }));
vi.mock('#/navigation/service', () => {
  const navigate = vi.fn();
  return { navigate, NavigationService: { navigate } };
});
vi.mock('#/navigation/roomUtils', async () => {
  const { navigate } = await import('#/navigation/service');
  return { RoomUtils: { push: navigate } };
});
vi.mock('./MessageBox/Content', async (original) => {
  const { Content } = await original<typeof import('./MessageBox/Content')>();
  return {
    Content(props: Parameters<typeof Content>[0]) {
      drawnTexts.push(props.content);
      return <Content {...props} />;
    },
  };
});

const draw = setUpDrawing();
const master = { nickname: '苏禾', masterType: 28 };
const feedbackObj = { evaluationReason: { bad: ['不准', '太长', '太慢'], good: [] } };

function Talk({ items, shared }: { items: ChatBubble[]; shared?: SharedOptions }) {
  const { listProps, ...menu } = useBubbleMenu();
  return (
    <View {...listProps}>
      {renderComponents(items, { ...menu, master, feedbackObj, ...shared })}
    </View>
  );
}

const said = (id: number, content: string, rest?: Partial<ChatBubble>): ChatBubble => ({
  id,
  name: 'MessageBox',
  role: 'assistant',
  sessionId: 'talk',
  content,
  ...rest,
});
const show = (items: ChatBubble[], shared?: SharedOptions) =>
  draw(<Talk items={items} shared={shared} />);

const showing = (text: string) =>
  [...document.querySelectorAll('div')].findLast((each) => each.textContent === text)!;
const tap = (text: string) => act(() => showing(text).click());
const ratings = async () => {
  await wait(0);
  return server.calls.map(({ sent }) => sent);
};

beforeEach(() => {
  vi.clearAllMocks();
  server.reset();
});

describe('the list', () => {
  it('draws only the bubble that changed, also in place and with new callbacks', () => {
    const items = [said(1, '问候', { recommendQuestion: ['桃花？'] }), said(2, '这张')];
    show(items, { handleSend: vi.fn(), astrolabeUserList: [] });
    drawnTexts.length = 0;
    items[1]!.content = '这张牌';
    const handleSend = vi.fn().mockRejectedValue(new Error('no quota known'));
    show(items, { handleSend, astrolabeUserList: [] });
    expect(drawnTexts).toEqual(['这张牌']);
    press('桃花？');
    expect(handleSend).toHaveBeenCalledWith('桃花？');
  });

  it('passes over names that it does not know', () => {
    const odd = ['Poll', 'constructor'].map((name, id) => said(id, '?', { name: name as never }));
    show([said(5, '前'), ...odd, said(6, '后')]);
    expect(shown()).toBe('前后');
  });

  it('takes "bazi" for the waiting line only from the master', () => {
    show([said(1, 'bazi', { role: 'user' }), said(2, 'bazi')], { blackStyle: 'yellow' });
    expect(shown()).toBe('bazi凝气聚神，且候玄机自显…');
  });

  it('asks a recommended question once, until it was taken or refused', async () => {
    const handleSend = vi.fn().mockRejectedValue(new Error('no quota known'));
    show([said(1, '问候', { recommendQuestion: ['桃花？', '工作？'] })], { handleSend });
    for (const question of ['桃花？', '桃花？', '工作？']) press(question);
    await wait(0);
    press('桃花？');
    expect(handleSend.mock.calls.flat()).toEqual(['桃花？', '工作？', '桃花？']);
  });

  it('resends a refused question once in two seconds', async () => {
    const handleSend = vi.fn();
    show([said(1, '问题', { role: 'user', resendMsg: true })], { handleSend });
    for (const pause of [1900, 100, 0]) {
      press('重新发送');
      await wait(pause);
    }
    expect(handleSend.mock.calls).toEqual([['问题'], ['问题']]);
  });

  it.each([
    ['看看你们的星盘与合盘', 'ModifyArchive'],
    ['测测你们的缘分', 'ArchiveManage'],
    ['再抽一次牌', 'TabNavigator'],
  ])('leads from "%s" to %s when nobody is chosen', (text, route) => {
    show([{ id: 1, name: 'TryTry', content: [{ src: '/icon.svg', text }] }]);
    press('试一试');
    expect(vi.mocked(navigate).mock.calls.map(([name]) => name)).toEqual([route]);
  });
});

describe('the long-press menu', () => {
  const menu = () => document.querySelector('[role=menu]')?.textContent;
  const fire = (text: string, ...types: string[]) => {
    for (const name of types) {
      act(() => void showing(text).dispatchEvent(new MouseEvent(name, { bubbles: true })));
    }
  };
  async function hold(text: string) {
    fire(text, 'pointerdown', 'mousedown');
    await wait(600);
    fire(text, 'mouseup');
  }
  const showTwo = () => show([said(1, '问题', { role: 'user' }), said(2, '回答')]);

  it('outlasts the touch that opened it, also when that one closed another', async () => {
    showTwo();
    await hold('回答');
    await wait(2000);
    expect(menu()).toBe('点赞点踩复制');
    await hold('问题');
    await wait(2000);
    expect(menu()).toBe('复制');
  });

  it('goes half a second after a touch on the list, but never under a finger', async () => {
    showTwo();
    await hold('回答');
    fire('复制', 'pointerdown');
    await wait(2000);
    fire('问题', 'pointerdown');
    await wait(499);
    expect(menu()).toBeDefined();
    await wait(1);
    expect(menu()).toBeUndefined();
  });

  it.each([
    { x: 16, y: 400, width: 48, height: 48 },
    { x: 330, y: 100, width: 29, height: 48 },
    { x: 16, y: -300, width: 343, height: 1500 },
  ])('stays in the window for a bubble at %o', (bubble) => {
    const { top, left, width } = placeMenu(bubble, 4).position;
    const toTheEdges = [top, left, 375 - left - width, windowSize.height - top - MENU_HEIGHT];
    expect(Math.min(...toTheEdges)).toBeGreaterThan(0);
  });
});

describe('ratings', () => {
  const rating = (rest: object) => ({
    messageId: '',
    sessionId: 'talk',
    feedbackScore: 0,
    feedbackLabel: '',
    feedbackReason: '',
    ...rest,
  });

  it('marks a like without an id on its own bubble only, and sends the id once it is there', async () => {
    const handleFeedBack = vi.fn();
    const answer = said(1, '回答', { showOperator: true });
    show([answer], { handleFeedBack });
    press('点赞');
    expect(handleFeedBack).not.toHaveBeenCalled();
    show([{ ...answer, messageId: '77' }], { handleFeedBack });
    press('已点赞');
    expect(handleFeedBack.mock.calls).toEqual([['77', 1]]);
    expect(await ratings()).toEqual([
      rating({ feedbackType: 1 }),
      rating({ feedbackType: 1, messageId: '77' }),
    ]);
  });

  it('takes the nulls of a stored record for absent', async () => {
    const stored = {
      messageId: null,
      profiles: [{ id: 1, nickname: null }],
    } as never as ChatBubble;
    show([said(1, '回答', { ...stored, showOperator: true, baziType: 'noOutRange' })]);
    press('点赞');
    expect(await ratings()).toEqual([rating({ feedbackType: 1 })]);
  });

  it('sends a dislike with its labels in the order of tapping, and the text trimmed only then', async () => {
    show([said(1, '回答', { showOperator: true, messageId: '77', feedbackType: 1 })]);
    press('点踩');
    type('  ');
    press('提交');
    expect([await ratings(), buttons()[0]]).toEqual([[], '已点赞']);
    type(' too long ');
    expect(field().value).toBe(' too long ');
    for (const label of ['不准', '太慢', '不准', '不准']) tap(label);
    press('提交');
    const reasons = { feedbackLabel: '太慢,不准', feedbackReason: 'too long' };
    expect(await ratings()).toEqual([rating({ messageId: '77', feedbackType: 2, ...reasons })]);
    expect(buttons().slice(0, 2)).toEqual(['点赞', '已点踩']);
  });

  it('asks why up to a score of 6, and sends a better one at once', async () => {
    show([said(1, '', { name: 'NPSQuestion', messageId: 'never sent' })]);
    press('6');
    expect(await ratings()).toEqual([]);
    tap('太长');
    press('提交');
    press('7');
    expect(await ratings()).toEqual([
      rating({ feedbackType: 2, feedbackScore: 6, feedbackLabel: '太长' }),
      rating({ feedbackType: 1, feedbackScore: 7, feedbackLabel: '好评' }),
    ]);
  });

  it('keeps only the answer that was given about a talk', async () => {
    const setFeedbackState = vi.fn();
    const question = said(4, '', { name: 'GeneralQuestion', feedbackState: -1 });
    show([question], { setFeedbackState });
    expect(buttons()).toEqual(['体验很好', '体验很糟']);
    press('体验很好');
    expect(setFeedbackState.mock.calls).toEqual([[1, 4]]);
    expect(await ratings()).toEqual([rating({ feedbackType: 1, feedbackScore: -1 })]);
    show([{ ...question, feedbackState: 1 }]);
    expect(buttons()).toEqual(['体验很好']);
  });
});

it('starts a reading once for a double tap', async () => {
  const start = vi.fn();
  draw(<ReadTarotBtn master={{ masterType: 27 }} startBtnText="去抽牌" enterTarotHouse={start} />);
  for (const pause of [100, 400, 0]) {
    press('开始解读');
    await wait(pause);
  }
  expect(start).toHaveBeenCalledTimes(2);
});
