/*
 * Answers the requests around private chats: greetings, the reminder to come online, whether and
 * how much a person may write, and some lookups. Messages go into the shared world through
 * `writeMessage`, and the methods of the live line come from `chatService`. `start` seeds the
 * chats and hands back a function that cancels the replies still waiting on timers, so it has to
 * be called when the area ends.
 */
import { messagesFrom, writeMessage } from '../chats/messages';
import { pendingMatches } from '../chats/notices';
import { replyTimers } from '../chats/played';
import { objectionTo, textsLeft } from '../chats/rights';
import { firstGreeting, seedChats } from '../chats/seeds';
import { chatService } from '../chats/service';
import { openLiveOf } from '../rooms/records';
import { type Area, get, post, refuse } from '../server/area';
import { recordIn } from '../server/line';
import type { State } from '../server/state';
import { areBlocked, refuseBlocked } from '../world/blocking';
import { byImAccount } from '../world/login';

declare module '../server/state' {
  interface Person {
    /** What a counsellor says first to every new customer. */
    greeting: string;
  }
}

/** The `messageType` of "喊TA上线". */
const REMINDER = 10003;

/**
 * Refuses an unknown id, so callers can go on with a person and need no check of their own.
 */
const user = (state: State, userId: unknown) => state.byId(userId) ?? refuse('用户不存在');

/** Stands in for the servers behind the messaging kit. */
export const privateChats: Area = {
  person: (person) => ({ greeting: firstGreeting(person), boughtTexts: {} }),
  world: () => ({ messages: [], notices: [] }),
  line: { methods: chatService },

  routes: [
    get('/lumi-im/greeting-message/get', ({ person }) =>
      person.greeting ? { content: person.greeting } : null,
    ),
    post('/lumi-im/greeting-message/save', ({ person, body }) => {
      // Missing content is saved as an empty greeting, after which the route above answers null
      // and `send-greet` sends nothing.
      person.greeting = String(body.content ?? '');
      return true;
    }),

    post('/lumi-im/msg/send-greet', ({ state, person, body }) => {
      const counsellor = state.byId(body.counselorUserId);
      // False is a quiet no and not an error: there is no such person, the greeting is blank, or
      // people would be greeting themselves.
      if (!counsellor?.greeting.trim() || counsellor === person) return false;
      // The id is the same for a given pair, such as `greeting-200003-100001`. That is how the
      // search below recognises an earlier greeting, so the pair gets one even if the text has
      // changed since.
      const id = `greeting-${counsellor.userId}-${person.userId}`;
      const wasGreeted = messagesFrom(state, counsellor, person).some((one) => one.id === id);
      if (wasGreeted || areBlocked(person, counsellor)) return false;
      writeMessage(state, counsellor, person, { kind: 'text', text: counsellor.greeting }, { id });
      return true;
    }),

    post('/lumi-im/msg/sendCustomizeMsg', ({ state, person, body }) => {
      // The receiver is named by messaging account here, not by user id as in the other routes.
      const receiver = byImAccount(state, body.toYxUserId) ?? refuse('用户不存在');
      refuseBlocked(person, receiver);
      const objection = objectionTo(state, person, receiver);
      if (objection) refuse(objection);
      const { messageType, data } = recordIn(body.content);
      // The reminder is the one type accepted, and it cannot be sent to oneself.
      if (messageType !== REMINDER || receiver === person) refuse('不支持这种消息');
      // `Object` turns missing data into an empty object, where destructuring undefined would
      // throw. Both texts then fall back to being empty.
      const { me = '', that = '' } = Object(data);
      writeMessage(state, person, receiver, { kind: 'tip', me: `${me}`, that: `${that}` });
      return true;
    }),

    get('/lumi-im/private-chat-clue/counselor/check', ({ state, person, query }) => {
      // The objection serves as both answers: without one the flag is true and the message empty.
      const message = objectionTo(state, person, user(state, query.userId)) ?? '';
      return { flag: !message, message };
    }),

    get('/lumi-im/msg/send-count', ({ state, person, query }) =>
      textsLeft(state, person, user(state, query.userId)),
    ),

    post('/lumi-live/live/micro/initial-status', ({ state, body }) => ({
      live: Boolean(openLiveOf(state, body.userId)),
    })),

    get('/live-question/pending/match', ({ state, person }) => pendingMatches(state, person)),
  ],

  start(state) {
    seedChats(state);
    return () => {
      // The timers are cancelled before the collection is emptied; the other way round there would
      // be none left to cancel.
      for (const timer of replyTimers(state)) clearTimeout(timer);
      replyTimers(state).clear();
    };
  },
};
