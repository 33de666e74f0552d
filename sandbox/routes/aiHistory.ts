/*
 * Turns a person's talks with the AI masters into a paged list of past readings, and gives the
 * poster address for a single one. Both depend on the same search for a question and an answer
 * within a talk. A talk that yields none is left out of the list and refused a poster.
 */
import { format } from 'date-fns/format';
import type { AiQuestionRecord } from '#/api/questions';
import { isHealer, masterById } from '../data/allMasters';
import { birthMasters } from '../data/birthMasters';
import { chartMasters } from '../data/chartMasters';
import { readingPosterAddress } from '../pictures/readingPoster';
import { type Area, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { signOf } from '../sky/signOf';
import { ownProfiles } from '../talks/composers/asked';
import { ContentType, ownTalk, type Talk } from '../talks/store';

/**
 * Indexed by consult type, which begins at 1, so the first place is blank.
 */
const kinds = ['', '卡牌', '星图', '缘分', '生辰'];

function consultTypeOf({ masterId, profileIds }: Talk) {
  const isAmong = (masters: object) =>
    Object.values(masters).some((master) => master.masterId === masterId);
  if (isAmong(birthMasters)) return 4;
  // With a chart master, two profiles make type 3, and one or none makes type 2.
  if (isAmong(chartMasters)) return profileIds.length > 1 ? 3 : 2;
  return 1;
}

/** The first reading of a talk. What a master says before it, about spreads and charts, is shorter. */
function readingOf({ masterId, records, readings }: Talk) {
  const isOver = records.some(({ contentType }) => contentType === ContentType.READING_OVER);
  // Either sign is enough: a closing record or a stored reading. Talks with a healer never count.
  if (isHealer(masterId) || !(isOver || readings.length)) return undefined;
  const texts = records.filter(({ contentType }) => contentType === ContentType.TEXT);
  const picture = records.find(({ contentType }) => contentType === ContentType.PICTURE);
  // The longest text that is not the user's is taken for the reading: of 40, 600 and 120
  // characters, the 600. The filter has already made a new array, so sorting leaves the talk's
  // records in order.
  const [answer] = texts
    .filter(({ byUser, content }) => !byUser && content)
    .sort((one, other) => other.content.length - one.content.length);
  // An empty stored question also falls back to the user's first text.
  const question = readings[0]?.question || texts.find(({ byUser }) => byUser)?.content;
  if (!answer || !question) return undefined;
  return { question, answer: answer.content, pic: picture?.content ?? '' };
}

/**
 * The empty array lets flatMap drop a talk without a reading.
 */
function recordOf(person: Person, talk: Talk): AiQuestionRecord | [] {
  const reading = readingOf(talk);
  if (!reading) return [];
  const consultType = consultTypeOf(talk);
  return {
    ...reading,
    sessionId: talk.sessionId,
    masterInfo: masterById(talk.masterId)!,
    dateStr: format(talk.time, 'yyyy-MM-dd HH:mm'),
    consultType,
    consultTypeName: kinds[consultType]!,
    consultIcon: `/pictures/reading/kind/${consultType}.svg`,
    profilesList: ownProfiles(person, talk.profileIds).map((profile) => {
      const sign = signOf(profile, 'sun');
      return {
        profileAvatar: profile.profileAvatar,
        nickname: profile.nickname,
        sex: profile.gender === 1 ? '男' : '女',
        constellation: sign && `${sign}座`,
      };
    }),
  };
}

/** Past readings of the AI masters, one for each talk. */
export const aiHistory: Area = {
  routes: [
    post('/ai-question/list', ({ person, body }) => {
      // A missing, zero or unreadable size becomes 10, and a negative one becomes 1.
      const size = Math.max(Number(body.pageSize) || 10, 1);
      // The end of the page, not its start: page 2 of size 10 ends at 20 and takes records 10 to
      // 19, and there is a next page only from 21 records on.
      const end = Math.max(Number(body.pageNo) || 1, 1) * size;
      // Talks are turned into records before paging, so those without a reading leave no gaps in a
      // page. The last talk comes first.
      const all = person.talks.flatMap((talk) => recordOf(person, talk)).reverse();
      return { hasNext: all.length > end, records: all.slice(end - size, end) };
    }),

    get('/mini/tarotTabHistoryDetailDraw', ({ person, query }) => {
      const talk = ownTalk(person, query.sessionId);
      const { question, answer } = readingOf(talk) ?? refuse('这次对话还没有解读');
      return readingPosterAddress(question, answer, masterById(talk.masterId)?.nickname ?? '');
    }),
  ],
};
