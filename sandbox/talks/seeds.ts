import { masterById } from '../data/allMasters';
import { who } from '../people';
import { handAddress } from '../pictures/hand';
import type { PersonBase } from '../state';
import { proposeSpread, readCards } from './composers/tarot';
import { ContentType, type Talk, type TalkRecord } from './store';

const hour = 3_600_000;

type Said = Pick<TalkRecord, 'content'> & Partial<TalkRecord>;

/** A talk that was over before the sandbox began. `number` is below 50 and its own. */
export function pastTalk(number: number, masterId: number, hoursAgo: number, said: Said[]): Talk {
  const time = Date.now() - hoursAgo * hour;
  return {
    sessionId: `talk${number}`,
    masterId,
    time,
    finishedAt: time + said.length * 30_000,
    profileIds: [],
    readings: [],
    records: said.map((record, place) => ({
      id: number * 20 + place,
      byUser: false,
      contentType: ContentType.TEXT,
      extra: '',
      feedbackType: 0,
      time: time + place * 30_000,
      ...record,
    })),
  };
}

const readings = [
  {
    masterId: 117,
    hoursAgo: 290,
    question: '今天的面试，我需要留意什么？',
    spread: '单牌阵',
    cards: ['正位魔术师'],
  },
  {
    masterId: 2,
    hoursAgo: 146,
    question: '我在现在的岗位上还有发展吗？',
    spread: '事业成就牌阵',
    cards: ['正位星币八', '逆位权杖二', '正位太阳'],
  },
  {
    masterId: 117,
    hoursAgo: 51,
    question: '我和阿川的感情接下来会怎样？',
    spread: '三牌阵',
    cards: ['正位圣杯二', '逆位宝剑四', '正位星星'],
  },
];

export function firstTalks(person: PersonBase): Talk[] {
  if (person.account !== who.customer) return [];
  return readings.map(({ masterId, hoursAgo, question, spread, cards }, place) => {
    const master = masterById(masterId)!;
    const asked = { person, master, question, cards, cardStyle: spread, spreadName: spread };
    return pastTalk(place + 1, masterId, hoursAgo, [
      { byUser: true, content: question },
      {
        content: proposeSpread(asked).paragraphs[0]!,
        extra: JSON.stringify({ sessionType: 'histroyTarot', switchCardStyle: spread }),
      },
      {
        content: handAddress(spread, cards),
        contentType: ContentType.PICTURE,
        extra: JSON.stringify({ name: 'TarotCardShot', type: 'tarot' }),
      },
      { content: readCards(asked).join('\n\n') },
      { content: '', contentType: ContentType.READING_OVER },
    ]);
  });
}
