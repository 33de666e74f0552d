import type { Id } from '#/api/calls';
import type { QuickReply } from '#/api/greetings';
import { type Area, get, post, refuse } from '../area';
import { refuseBlocked } from '../blocking';
import { sendTo } from '../line';
import { byImAccount, imAccount } from '../login';

/** An AI master in the list of conversations. */
interface AiTalk {
  masterId: string;
  sessionId: string;
  isTop: boolean;
  hidden: boolean;
}

declare module '../state' {
  interface Person {
    /** In display order. */
    quickReplies: QuickReply[];
    aiTalks: AiTalk[];
  }
  interface World {
    /** Messages of our own kinds between IM accounts, oldest first; `content` is JSON text. */
    customMessages: { from: string; to: string; content: string; time: number }[];
  }
}

const most = 10;

export const messaging: Area = {
  person: ({ userType }) => ({
    aiTalks: [],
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

    get('/mini/myTalk/last/history', ({ person }) => person.aiTalks.filter((talk) => !talk.hidden)),

    get('/mini/myTalk/del', ({ person, query }) => {
      person.aiTalks = person.aiTalks.filter(
        (talk) => talk.masterId !== query.masterId && talk.sessionId !== query.sessionId,
      );
      return true;
    }),

    get('/mini/im/master/top', ({ person, query }) => {
      for (const talk of person.aiTalks) {
        if (talk.masterId === query.masterId) talk.isTop = ['1', 'true'].includes(query.isTop!);
      }
      return true;
    }),

    get('/mini/im/master/hide', ({ person, query }) => {
      for (const talk of person.aiTalks) {
        if (talk.masterId === query.masterId) talk.hidden = true;
      }
      return true;
    }),
  ],
};
