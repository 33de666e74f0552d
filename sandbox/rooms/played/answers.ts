/*
 * Chooses what a played counsellor writes back to a message, and keeps no state. answerTo sorts by
 * message type: text goes through a danger check and then a keyword table, while cards, birth data
 * and profiles are read from the data array. Odd contents lead to a general reply or to undefined,
 * which the caller takes as silence.
 */
import type { ArchiveProfile } from '#/api/profiles';
import { isInDanger, whereHelpIs } from '#/lib/danger';
import { cardAt, deckSize } from '../../data/tarot/cards';
import { signOf } from '../../sky/signOf';

const firstSentence = (text = '') => `${text.split('。', 1)[0]}。`;

/**
 * The first match wins, so the order matters: 工作压力大 gets the answer about work, though 压力 stands
 * in a later row.
 */
const topics: [about: RegExp, answer: string][] = [
  [
    /多少钱|收费|价格|免费|怎么连|连麦/,
    '点右下角就能申请连麦，前30秒是免费试麦，之后按秒计费，随时可以下麦。',
  ],
  [
    /复合|前任|分手|放不下/,
    '放不下的，常常是没说完的那句话。先想想：你想要回的是这个人，还是那段日子？',
  ],
  [
    /喜欢|感情|暧昧|对象|恋爱|结婚|婚姻/,
    '感情里别只听他说了什么，看看他最近为你腾出了多少时间。想细聊可以连麦，我们一起看。',
  ],
  [
    /工作|事业|跳槽|辞职|面试|老板/,
    '先分清是累了，还是真的不合适：累了需要休息，不合适才需要离开。',
  ],
  [/考试|考研|学业|上岸/, '越到后面越比谁稳。把目标拆到这一周能做完的大小，心就不慌了。'],
  [
    /焦虑|失眠|难过|压力|累/,
    '听起来你撑了很久。先慢慢呼一口气，不急着解决，愿意的话说说是从什么时候开始的。',
  ],
  [/谢谢|感谢/, '不客气，照顾好自己，有新的进展再来告诉我。'],
  [/你好|您好|晚上好|在吗/, '你好呀，我在。今天想聊点什么？'],
];

function aboutText(text: string) {
  if (isInDanger(text)) return whereHelpIs;
  return (
    topics.find(([about]) => about.test(text))?.[1] ??
    '看到你的留言了。可以再多说一点：这件事里，你最在意的是什么？'
  );
}

function aboutCards(numbers: unknown[]) {
  // Of '1', '80', '999' and {}, the last two fall out, as out of range and NaN. Twice deckSize is
  // allowed because a reversed card is sent as its number plus deckSize.
  const cards = numbers
    .map(Number)
    .filter((number) => Number.isInteger(number) && number >= 1 && number <= 2 * deckSize)
    .map(cardAt);
  const last = cards.at(-1);
  if (!last) return undefined;
  const outlook = last.isUpright ? last.reading.positive[0] : last.reading.reverse;
  return `收到你的牌：${cards.map(({ title }) => title).join('、')}。先看落在未来的${last.name}：${firstSentence(outlook)}`;
}

function aboutProfiles([first]: unknown[]) {
  // Object turns null into an empty object, so a null entry can still be handed to signOf.
  const profile: ArchiveProfile = Object(first);
  const [sun, moon] = [signOf(profile, 'sun'), signOf(profile, 'moon')];
  if (!sun) return '档案收到了。出生日期不确定也没关系，我们从你眼下的处境聊起。';
  return `档案收到了，太阳在${sun}座，月亮在${moon}座。太阳是你想成为的样子，月亮是让你安心的东西，我们从这里说起。`;
}

/** What a played counsellor writes back to a member's message, if anything. */
export function answerTo({ type, ext }: Record<string, unknown>) {
  const { text, data } = Object(ext);
  if (type === 'text') return aboutText(String(text));
  if (!Array.isArray(data)) return undefined;
  if (type === 'taluo') return aboutCards(data);
  if (type === 'shengchen') return '生辰收到了，我先排一下四柱。你可以先说说，最想看的是哪一方面。';
  if (type === 'pan-xing' || type === 'pan-he') return aboutProfiles(data);
}
