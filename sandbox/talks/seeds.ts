/*
 * Makes the finished talks that one account starts with. Questions, cards and profiles are fixed
 * below, while the masters' words come from the same composers that answer live requests, so a
 * change there shows here as well. `pastTalk` gives each talk its ids and times from a number and
 * an age in hours. Card talks are numbered from 1 and profile talks from 20, and the two ranges
 * must not meet.
 */
import { masterById } from '../data/allMasters';
import { handAddress } from '../pictures/hand';
import { wheelAddress } from '../pictures/wheel';
import { couples } from '../routes/profiles';
import type { PersonBase } from '../server/state';
import { who } from '../world/people';
import { chartFor } from './chartFor';
import { readChart } from './composers/astro';
import { readPillars } from './composers/birth';
import { proposeSpread, readCards } from './composers/tarot';
import { ContentType, type Talk, type TalkRecord } from './store';

const hour = 3_600_000;

/**
 * Only `content` has to be given; whatever else is set replaces the default in `pastTalk`.
 */
type Said = Pick<TalkRecord, 'content'> & Partial<TalkRecord>;

/** A talk that was over before the sandbox began. `number` is below 50 and its own. */
export function pastTalk(number: number, masterId: number, hoursAgo: number, said: Said[]): Talk {
  // Records follow each other by 30 seconds from here. With five of them the last is at 120
  // seconds and the talk ends at 150.
  const time = Date.now() - hoursAgo * hour;
  // Each number has twenty record ids: talk 3 has 60 to 79. More than twenty records would run
  // into the ids of talk 4. `readings` stays empty, so nothing is left to charge.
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

/**
 * The place in this list becomes the number of the talk, so an entry put in between shifts the ids
 * of those after it. Cards stand in the order of the places of the spread, and with 20 entries the
 * last would take the number of the first profile talk.
 */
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
  {
    masterId: 2,
    hoursAgo: 480,
    question: '要不要接下那个外地的项目？',
    spread: '三牌阵',
    cards: ['正位战车', '逆位星币四', '正位权杖三'],
  },
  {
    masterId: 2,
    hoursAgo: 820,
    question: '和老朋友的误会还能解开吗？',
    spread: '三牌阵',
    cards: ['正位圣杯六', '逆位宝剑二', '正位节制'],
  },
  {
    masterId: 2,
    hoursAgo: 1100,
    question: '这个月的考试我准备得够吗？',
    spread: '单牌阵',
    cards: ['正位隐者'],
  },
];

/** Asked about one profile, by its place in her list, or about both. */
const aboutProfiles = [
  { masterId: 5, hoursAgo: 410, question: '我适合做什么样的工作？', of: [0] },
  { masterId: 27, hoursAgo: 560, question: '我和阿川相处要注意什么？', of: [0, 1] },
  { masterId: 40, hoursAgo: 700, question: '我今年的财运怎么样？', of: [0] },
  { masterId: 5, hoursAgo: 930, question: '阿川在感情里是怎样的人？', of: [1] },
  { masterId: 40, hoursAgo: 1260, question: '我什么时候适合换工作？', of: [0] },
];

function profileTalks(person: PersonBase): Talk[] {
  return aboutProfiles.map(({ masterId, hoursAgo, question, of }, place) => {
    const master = masterById(masterId)!;
    // `of` holds places in the account's list of profiles, not ids. Each must exist there, as
    // nothing checks it.
    const profiles = of.map((index) => couples[person.account]![index]!);
    const asked = { question, master, profiles, chartType: '' };
    // Master 40 reads pillars, so there is no chart and the talk has no picture record.
    const read = masterId === 40 ? undefined : chartFor('', profiles)!;
    // The five entries take the numbers 20 to 24.
    const talk = pastTalk(20 + place, masterId, hoursAgo, [
      { byUser: true, content: question },
      ...(read
        ? [{ content: wheelAddress(read.type, read.chart), contentType: ContentType.PICTURE }]
        : []),
      { content: (read ? readChart(asked) : readPillars(asked)).join('\n\n') },
      { content: '', contentType: ContentType.READING_OVER },
    ]);
    // `pastTalk` leaves the profiles empty, so the ids of those that were read are filled in
    // afterwards.
    return { ...talk, profileIds: profiles.map(({ id }) => id) };
  });
}

/**
 * Other accounts start without talks. This also keeps `profileTalks` from looking up profiles for
 * them.
 */
export function firstTalks(person: PersonBase): Talk[] {
  if (person.account !== who.customer) return [];
  const cardTalks = readings.map(({ masterId, hoursAgo, question, spread, cards }, place) => {
    const master = masterById(masterId)!;
    // One object serves the proposal and the reading, so both speak of the same question and
    // spread.
    const asked = { person, master, question, cards, cardStyle: spread, spreadName: spread };
    // The records tell the talk in order: question, proposal, picture of the hand, reading and the
    // mark that it is over.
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
  // Card talks come first whatever their age, so the list is not in order of time.
  return [...cardTalks, ...profileTalks(person)];
}
