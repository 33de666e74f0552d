import type { Id } from '#/api/calls';
import type { QuickReply } from '#/api/greetings';
import { type Area, type Call, get, post, refuse } from '../area';
import { refuseBlocked } from '../blocking';
import { sendTo } from '../line';
import { byImAccount, imAccount } from '../login';
import type { Person } from '../state';
import { hasQuestion, ownTalk, visibleRecords } from '../talks/store';

declare module '../state' {
  interface Person {
    /** In display order. */
    quickReplies: QuickReply[];
    /** How the list of conversations shows each AI master, by their id. */
    aiTalkMarks: Record<string, { isTop?: boolean; hiddenAt?: number }>;
  }
  interface World {
    /** Messages of our own kinds between IM accounts, oldest first; `content` is JSON text. */
    customMessages: { from: string; to: string; content: string; time: number }[];
  }
}

const most = 10;

/** The last talk with each AI master, newest first. A hidden one is back with the next word. */
function aiTalks({ talks, aiTalkMarks }: Person) {
  const latest = new Map(talks.filter(hasQuestion).map((talk) => [talk.masterId, talk]));
  return [...latest.values()]
    .flatMap((talk) => {
      const { isTop = false, hiddenAt = 0 } = aiTalkMarks[talk.masterId] ?? {};
      const { content = '', time = talk.time } = visibleRecords(talk).at(-1) ?? {};
      const { masterId, sessionId } = talk;
      return time > hiddenAt ? { masterId: `${masterId}`, sessionId, isTop, content, time } : [];
    })
    .sort((one, other) => other.time - one.time);
}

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
  world: () => ({ customMessages: [] }),
  routes: [
    post<{ toYxUserId: string; content: string }>(
      '/lumi-im/msg/sendCustomizeMsg',
      ({ state, person, body }) => {
        const receiver = byImAccount(state, body.toYxUserId) ?? refuse('用户不存在');
        refuseBlocked(person, receiver);
        const message = {
          from: imAccount(person),
          to: imAccount(receiver),
          content: String(body.content),
          time: Date.now(),
        };
        state.world.customMessages.push(message);
        for (const party of [receiver, person])
          sendTo(state, party, 'im', 'onCustomMessage', message);
        return true;
      },
    ),

    get('/lumi-im/quick-reply/list', ({ person }) => person.quickReplies),

    get('/lumi-im/quick-reply/delete', ({ person, query }) => {
      person.quickReplies = person.quickReplies.filter(({ id }) => String(id) !== query.id);
      return true;
    }),

    post<QuickReply>('/lumi-im/quick-reply/add', ({ state, person, body }) => {
      if (person.quickReplies.length >= most) refuse(`最多添加${most}条常用语`);
      person.quickReplies.unshift({ ...body, id: state.nextId() });
      return true;
    }),

    post<QuickReply>('/lumi-im/quick-reply/update', ({ person, body }) => {
      const reply = person.quickReplies.find(({ id }) => id === body.id) ?? refuse('常用语不存在');
      Object.assign(reply, body);
      return true;
    }),

    post<Id[]>('/lumi-im/quick-reply/sort', ({ person, body }) => {
      const place = ({ id }: QuickReply) => (body.includes(id) ? body.indexOf(id) : most);
      person.quickReplies.sort((one, other) => place(one) - place(other));
      return true;
    }),

    // TODO: write the greeting into the chat, once there are chats.
    post('/lumi-im/msg/send-greet', ({ person }) => Boolean(person)),

    get('/lumi-live/live/user/convert-yx', ({ state, query }) => {
      const user = byImAccount(state, query.yxUserId);
      return { yxUserId: query.yxUserId, userId: (user ?? refuse('用户不存在')).userId };
    }),

    get('/mini/myTalk/last/history', ({ person }) => aiTalks(person)),

    get('/mini/myTalk/del', ({ person, query }) => {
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
