/*
 * Brings a paid question to a counsellor and on to its answer in a live room. Questions lie in the
 * world's list; a timer begun in start spreads them as offers, and a counsellor takes one through
 * grab-live. From there the product routes move the order along in the room named by the request,
 * while the same timer keeps watch over it. The pop route tells askers where their own question
 * stands, and the controls create questions or act on match sockets from outside the application.
 */
import type { LiveQuestionPop } from '#/api/matching';
import type { QuestionSimpleInfo } from '#/api/voiceDelivery';
import { createQuestion } from '../matching/asking';
import * as orders from '../matching/orders';
import { PlayedAsker } from '../matching/played';
import { grab, searches, spreadOffers } from '../matching/searches';
import { seedQuestions } from '../matching/seeds';
import { liveAnswering, matchSockets, openMatchSocket } from '../matching/socket';
import { openRooms, type Room, roomById } from '../rooms/room';
import { type Area, type Call, get, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import {
  consultTypeName,
  isWaiting,
  type QuestionDraft,
  QuestionStatus,
  QuestionType,
  questionById,
} from '../world/questions';

const product = '/lumi-live/live/micro/product';

/**
 * Turns an action on a room's order into a route handler. The action's own result is thrown away
 * and the answer is true, so an action can report failure only by refusing.
 */
const inRoom = (act: (room: Room, person: Person, body: Call['body']) => void) => (call: Call) => {
  act(roomById(call.state, call.body.liveId), call.person, call.body);
  return true;
};

function popFor({ state, person }: Call): LiveQuestionPop {
  const own = state.world.questions.filter(
    ({ askerId, questionType }) => askerId === person.userId && questionType === QuestionType.LIVE,
  );
  // A question being answered goes before one still waiting, and leads to its live with popType 2.
  // If no live is found for it, the search goes on to a waiting question, popType 1, and ends at 0
  // when there is none.
  const running = own.find(({ status }) => status === QuestionStatus.ANSWERING);
  const live = running && liveAnswering(state, running.questionId);
  if (live) return { popType: 2, liveId: live.liveId };
  const waiting = own.find(isWaiting);
  if (!waiting) return { popType: 0 };
  return { popType: 1, questionId: waiting.questionId, payOrigin: waiting.payOrigin };
}

/** Paid questions on their way to a counsellor, and their answer in a live room. */
export const matching: Area = {
  world: () => ({ questions: [], orderWaits: {} }),
  sockets: [{ path: '/ws/match', open: openMatchSocket }],

  routes: [
    get('/origin/live-question-pop', popFor),

    get('/lumi-master/grab/counselorAvatar', ({ state, query }) => {
      const counsellors = state.people.filter(({ userType }) => userType === 2);
      // At most 100 avatars when no count is given; a count that is not a number yields an empty
      // list.
      return { list: counsellors.slice(0, Number(query.count ?? 100)).map(({ avatar }) => avatar) };
    }),
    get('/lumi-master/grab/grab-live', ({ state, person, query }) =>
      grab(state, person, query.questionId),
    ),

    get(
      '/lumi-master/live-question/simple-info',
      ({ state, person, query }): QuestionSimpleInfo => {
        const question = questionById(state, query.questionId);
        // An unknown id and a question between two other people get the same refusal, so the
        // answer does not reveal which ids exist.
        if (!question || ![question.askerId, question.counsellorId].includes(person.userId))
          refuse('问题内容仅提问者与咨询师可见', 403);
        const { consultType, content, toolParam } = question;
        return {
          consultType,
          consultTypeName: consultTypeName(question),
          question: content,
          toolParam,
        };
      },
    ),

    post(
      `${product}/submit`,
      inRoom((room, person, { type, toolIcon }) =>
        orders.submitAnswer(room, person, type === 2, toolIcon ? String(toolIcon) : undefined),
      ),
    ),
    post(`${product}/user/start/ask`, inRoom(orders.startFollowUp)),
    post(`${product}/user/end/ask`, inRoom(orders.endFollowUp)),
    post(`${product}/user/giveUpAppendAsk`, inRoom(orders.giveUpFollowUp)),
    post(`${product}/user/restartMatch`, inRoom(orders.restartMatch)),
  ],

  controls: [
    post<QuestionDraft & { phone?: string }>('/question', ({ state, body: { phone, ...draft } }) =>
      createQuestion(state, state.byPhoneOrNew(phone ?? refuse('phone is missing'))[0]!, draft),
    ),
    post<{ phone?: string; drop?: boolean; frame?: unknown }>('/match', ({ state, body }) => {
      // One account may have several sockets open, and all of them are meant. The copy into an
      // array keeps the loop steady if a socket leaves the map while being closed.
      const own = [...matchSockets(state)].filter(([, account]) => account === body.phone);
      for (const [socket] of own) {
        // The frame goes first, since nothing can be sent after terminate; one call may ask for
        // both.
        if (body.frame) socket.send(JSON.stringify(body.frame));
        if (body.drop) socket.terminate();
      }
      return { sockets: own.length };
    }),
  ],

  start(state) {
    seedQuestions(state);
    const asker = new PlayedAsker(state);
    // Four beats a second, so whatever these steps do by the clock can come up to a quarter of a
    // second late.
    const timer = setInterval(() => {
      for (const room of openRooms(state).values()) orders.watchOrder(room);
      spreadOffers(state);
      asker.beat();
    }, 250);
    // Stops the work begun above. The timer goes first, so that no further beat can spread offers
    // once the searches are cleared.
    return () => {
      clearInterval(timer);
      searches(state).clear();
      for (const socket of matchSockets(state).keys()) socket.terminate();
    };
  },
};
