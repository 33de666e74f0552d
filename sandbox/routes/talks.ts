/*
 * Runs the talks with the AI masters over plain requests: beginning or resuming one, adding to it,
 * paging through old ones, choosing profiles and giving feedback. Talks live on the person, and
 * most routes first fetch the talk or record through `ownTalk` or `ownRecord`, then change it in
 * place. A client normally asks `judgeBeforeStartTalk` for a session id and sends that id with
 * what follows. The socket is opened by separate code, and `start` hands back the function that
 * breaks all of it off.
 */
import { format } from 'date-fns/format';
import type { EvaluationConfig, IssuesAndCard, TalkCheck, TalkHistoryPage } from '#/api/masters';
import type { AiConfig, AstroTypeInfo } from '#/api/readings';
import { chartTypeTable } from '#/features/conversation/chartTypeTable';
import { isHealer, masterById } from '../data/allMasters';
import { firstHealingTalks } from '../healing/seeds';
import { handAddress } from '../pictures/hand';
import { wheelAddress } from '../pictures/wheel';
import { type Area, get, post, refuse, withoutEnvelope } from '../server/area';
import { chartFor } from '../talks/chartFor';
import { ownProfiles } from '../talks/composers/asked';
import { openingOf } from '../talks/openings';
import { chargeReading } from '../talks/quota';
import { firstTalks } from '../talks/seeds';
import { breakAllOff, openAiSocket } from '../talks/socket';
import {
  addRecord,
  beginTalk,
  keptContent,
  messagesOf,
  ownRecord,
  ownTalk,
  pastTalks,
  type SentRecord,
  talksWith,
  unfinishedTalk,
} from '../talks/store';
import { subjectNameOf, subjects } from '../talks/subjects';

/**
 * Accepts whatever a request brings as an id; callers go on with the master found, not with the
 * raw value.
 */
const masterOf = (id: unknown) => masterById(id) ?? refuse('没有找到这位大师');

/**
 * Served by the route `/mini/getSharePic`, whatever that path suggests.
 */
const evaluation: EvaluationConfig = {
  evaluationType: 2,
  evaluationReason: {
    bad: ['答非所问', '内容太笼统', '和我的情况不符', '不好理解', '回复太慢', '语气不舒服'],
    good: ['说到心里了', '建议很实用', '讲得很清楚', '很温暖'],
  },
};

/**
 * A chart without a description of its own gets a sentence built from its name, whose last
 * character stands for the person meant.
 */
const chartDescriptions = Object.fromEntries(
  chartTypeTable.map(([name, , description]) => [
    name,
    description ??
      `${name}是两人中${name.at(-1)}出生那一刻的天空，可以看到这个人带进关系里的性格与需要。`,
  ]),
);

/** Conversations with the AI masters. */
export const talks: Area = {
  // Two separate sets of first talks are merged, so they are sorted again, oldest first.
  person: (person) => ({
    talks: [...firstTalks(person), ...firstHealingTalks(person)].sort((a, b) => a.time - b.time),
  }),
  sockets: [{ path: '/wss/lumi', open: openAiSocket, isListed: true }],
  start: (state) => () => breakAllOff(state),
  routes: [
    get('/mini/judgeBeforeStartTalk', ({ state, person, query }): TalkCheck => {
      const { masterId } = masterOf(query.masterId);
      if (isHealer(masterId)) person.emotionNewUser = false;
      // Clears the mark on all talks with this master before one is set below, so at most one of
      // them is left as offered. The other way round would wipe the new mark.
      for (const talk of talksWith(person, masterId)) talk.shown = undefined;
      const unfinished = unfinishedTalk(person, masterId);
      if (unfinished) unfinished.shown = 'offered';
      // An unfinished talk is resumed with its messages; a new one begins only when there is none,
      // and then `lastTalk` is null. `startNewTalk` begins one in either case.
      return {
        sessionId: (unfinished ?? beginTalk(state, person, masterId)).sessionId,
        lastTalk: unfinished ? { messageList: messagesOf(unfinished) } : null,
        haveHistoryTalk: pastTalks(person, masterId).length > 0,
      };
    }),

    get('/mini/startNewTalk', ({ state, person, query }) => ({
      sessionId: beginTalk(state, person, masterOf(query.masterId).masterId).sessionId,
    })),

    get('/mini/finishTalk', ({ person, query }) => {
      ownTalk(person, query.sessionId).finishedAt = Date.now();
      return true;
    }),

    post('/mini/bindSessionIdAndProfileId', ({ person, body }) => {
      const talk = ownTalk(person, body.sessionId);
      // Stores the ids of the profiles, not the profiles themselves.
      talk.profileIds = ownProfiles(person, body.profileId).map(({ id }) => id);
      return true;
    }),

    post<SentRecord & { messageIdStr?: string }>(
      '/mini/addTalkContentReturnString',
      ({ state, person, body }) => {
        // Without a message id a new record is added to the talk; with one, the existing record is
        // rewritten. Both answer the id as text.
        if (!body.messageIdStr) {
          return { messageIdStr: `${addRecord(state, ownTalk(person, body.sessionId), body).id}` };
        }
        const record = ownRecord(person, body.messageIdStr);
        // Content that is left out keeps its old value, and either one passes through
        // `keptContent`.
        record.content = keptContent(body.content ?? record.content);
        record.extra = String(body.extra ?? record.extra);
        return { messageIdStr: `${record.id}` };
      },
    ),

    get('/mini/queryTalkContentHistory', ({ person, query }): TalkHistoryPage => {
      // Zero and text that is no number fall back to 1 through `||`, negative numbers through
      // `max`. The same holds for the size, so a request without one gets a single talk per page.
      const pageNo = Math.max(Number(query.pageNo) || 1, 1);
      const size = Math.max(Number(query.pageSize) || 1, 1);
      // With 25 past talks and a size of 10, page 2 takes places 10 to 19 and has a next page, as
      // 25 is more than 20; page 3 takes the last five and has none.
      const past = pastTalks(person, query.masterId);
      return {
        pageNo,
        haveNext: past.length > pageNo * size,
        userTalkList: past.slice((pageNo - 1) * size, pageNo * size).map((talk) => ({
          sessionId: talk.sessionId,
          chatTimeStr: format(talk.time, 'yyyy年M月d日 HH:mm'),
          messageList: messagesOf(talk),
        })),
      };
    }),

    post('/mini/getTalkConfig', ({ person, body }) =>
      openingOf(person, masterOf(body.masterInfoId), body),
    ),

    get('/order/costLumiBean', ({ person, query }) => {
      chargeReading(person, ownTalk(person, query.sessionId));
      return true;
    }),

    get('/mini/getIssuesAndCard', ({ query: { question: asked = '' } }): IssuesAndCard => {
      const subject = subjectNameOf(asked);
      // The set drops duplicates but keeps the order of insertion, so questions on the same
      // subject come before the general ones when the first three are taken.
      const further = new Set([
        ...subjects[subject].questions,
        ...subjects.times.questions,
        ...subjects.self.questions,
      ]);
      // Must happen before the cut to three, or the question just asked could take up one of the
      // places.
      further.delete(asked);
      return {
        relationQuestion: [...further].slice(0, 3).map((question) => ({ question })),
        picUrl: `/pictures/blessing/${subject}.svg`,
        bigPicUrl: `/pictures/blessing/poster/${subject}.svg`,
      };
    }),

    get('/mini/getSharePic', () => evaluation),

    get('/mini/feedback', ({ person, query }) => {
      const { messageId, sessionId } = query;
      const feedbackType = Number(query.feedbackType);
      // A missing type has become NaN and is refused here, before any record is touched.
      if (feedbackType !== 1 && feedbackType !== 2) refuse('请选择你的评价');
      // The result is not used; the lookup is made for its check of the session alone.
      if (sessionId) ownTalk(person, sessionId);
      if (messageId) ownRecord(person, messageId).feedbackType = feedbackType;
      return true;
    }),

    get('/audit/ai-info', (): AiConfig => ({ aiMessageNumber: 2, aiTime: 7 })),

    withoutEnvelope(
      get(
        '/astro/type-info',
        (): AstroTypeInfo => ({ data: { astro_type_info: chartDescriptions } }),
      ),
    ),

    post('/mini/drawMiniCard', ({ body: { type, cardList } }) =>
      handAddress(String(type), Array.isArray(cardList) ? cardList.map(String) : []),
    ),

    post('/astrolabe/chart/picture', ({ person, body }) => {
      const read = chartFor(String(body.chartEnglishName), ownProfiles(person, body.profileIds));
      // When no chart comes back, the person is asked to choose profiles with a birth date.
      return read ? wheelAddress(read.type, read.chart) : refuse('请先选择填有出生日期的档案');
    }),
  ],
};
