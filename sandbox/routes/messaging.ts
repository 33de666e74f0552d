/*
 * Keeps a person's quick replies, lists and marks their talks with AI masters, and looks a user up
 * by IM account. The replies and the marks both live on the person, and the handlers change them
 * in place. The marks stand beside the talks, so pinning and hiding leave the talk itself alone.
 * The list of conversations is not stored: it is worked out from talks and marks on each request.
 */
import type { Id } from '#/api/calls';
import type { QuickReply } from '#/api/greetings';
import { isHealer, masterById } from '../data/allMasters';
import { type Area, type Call, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { ContentType, hasQuestion, ownTalk, type Talk, visibleRecords } from '../talks/store';
import { pageLink } from '../world/links';
import { byImAccount } from '../world/login';

declare module '../server/state' {
  interface Person {
    /** In display order. */
    quickReplies: QuickReply[];
    /** How the list of conversations shows each AI master, by their id. */
    aiTalkMarks: Record<string, { isTop?: boolean; hiddenAt?: number }>;
  }
}

const most = 10;

/** A master who reads profiles is asked about as many as the last time. */
const linkTo = ({ masterId, profileIds }: Talk) =>
  isHealer(masterId)
    ? pageLink('ChatSession', { masterId: `${masterId}` })
    : pageLink('TarotSession', {
        masterId: `${masterId}`,
        ...(profileIds.length > 0 && { needProfilesNum: `${profileIds.length}` }),
      });

/** The last talk with each AI master, newest first. A hidden one is back with the next word. */
function aiTalks({ talks, aiTalkMarks }: Person) {
  // A Map keeps the last value set for a key, so the talk furthest back in the array wins. This
  // needs `talks` to be kept oldest first.
  const latest = new Map(talks.filter(hasQuestion).map((talk) => [talk.masterId, talk]));
  return [...latest.values()]
    .flatMap((talk) => {
      const { isTop = false, hiddenAt = 0 } = aiTalkMarks[talk.masterId] ?? {};
      const { content = '', contentType, time = talk.time } = visibleRecords(talk).at(-1) ?? {};
      const master = masterById(talk.masterId);
      // Hidden at 1000, a talk whose last word is from 1000 stays away, and one from 1001 shows
      // again. So the mark never has to be cleared.
      if (!master || time <= hiddenAt) return [];
      return {
        masterId: `${talk.masterId}`,
        sessionId: talk.sessionId,
        nickname: master.nickname,
        avatar: master.avatar,
        content: contentType === ContentType.TEXT ? content : '[图片]',
        time,
        isTop,
        jumpUrl: linkTo(talk),
      };
    })
    .sort((one, other) => other.time - one.time);
}

/**
 * Merges into the marks that are there: hiding a pinned master gives both `isTop` and `hiddenAt`,
 * and neither route undoes the other.
 */
function mark({ person, query }: Call, marks: Person['aiTalkMarks'][string]) {
  const masterId = Number(query.masterId);
  person.aiTalkMarks[masterId] = { ...person.aiTalkMarks[masterId], ...marks };
  return true;
}

export const messaging: Area = {
  person: ({ userType }) => ({
    aiTalkMarks: {},
    quickReplies:
      userType === 2
        ? [
            { id: 1, content: '你好，我在的，请说说你的情况。', sortWeight: 2 },
            { id: 2, content: '稍等，我正在连麦，结束后马上回复你。', sortWeight: 1 },
          ]
        : [],
  }),
  routes: [
    get('/lumi-im/quick-reply/list', ({ person }) => person.quickReplies),

    get('/lumi-im/quick-reply/delete', ({ person, query }) => {
      // The query carries text, hence the comparison as strings. An unknown id removes nothing and
      // still answers true.
      person.quickReplies = person.quickReplies.filter(({ id }) => String(id) !== query.id);
      return true;
    }),

    post<QuickReply>('/lumi-im/quick-reply/add', ({ state, person, body }) => {
      if (person.quickReplies.length >= most) refuse(`最多添加${most}条常用语`);
      // The new id comes after the spread, so an id sent by the client cannot replace it.
      person.quickReplies.unshift({ ...body, id: state.nextId() });
      return true;
    }),

    post<QuickReply>('/lumi-im/quick-reply/update', ({ person, body }) => {
      const reply = person.quickReplies.find(({ id }) => id === body.id) ?? refuse('常用语不存在');
      // Changes the reply where it stands, so it keeps its place in the list and any field that
      // was not sent.
      Object.assign(reply, body);
      return true;
    }),

    post<Id[]>('/lumi-im/quick-reply/sort', ({ person, body }) => {
      // Ids that are not named go behind the named ones and, as sorting is stable, keep their
      // order: [3, 1] turns 1, 2, 3 into 3, 1, 2.
      const place = ({ id }: QuickReply) => (body.includes(id) ? body.indexOf(id) : most);
      person.quickReplies.sort((one, other) => place(one) - place(other));
      return true;
    }),

    get('/lumi-live/live/user/convert-yx', ({ state, query }) => {
      const user = byImAccount(state, query.yxUserId);
      return { yxUserId: query.yxUserId, userId: (user ?? refuse('用户不存在')).userId };
    }),

    get('/mini/myTalk/last/history', ({ person }) => aiTalks(person)),

    get('/mini/myTalk/del', ({ person, query }) => {
      // A session id removes that one talk; without it, every talk with the master goes.
      const named = query.sessionId ? ownTalk(person, query.sessionId) : undefined;
      person.talks = person.talks.filter((talk) =>
        named ? talk !== named : talk.masterId !== Number(query.masterId),
      );
      return true;
    }),

    get('/mini/im/master/top', (call) =>
      mark(call, { isTop: ['1', 'true'].includes(call.query.isTop!) }),
    ),
    get('/mini/im/master/hide', (call) => mark(call, { hiddenAt: Date.now() })),
  ],
};
