import type { MicroQuestionData } from '#/api/matching';
import { remindOfMatch } from '../chats/notices';
import { openRooms, type Room } from '../rooms/room';
import { sendTo } from '../server/line';
import type { State } from '../server/state';
import { areBlocked } from '../world/blocking';
import { consultTypeName, isWaiting, type Question, QuestionType } from '../world/questions';

const SHOW = 1;
const WITHDRAW = 2;

/** Only the counsellor hears of it: who asks is nothing for the audience. */
function tellHost(room: Room, question: Question, showState: number) {
  const { nickname, avatar } = room.state.byId(question.askerId)!;
  const data: MicroQuestionData = {
    question: { questionId: question.questionId, consultTypeName: consultTypeName(question) },
    questionType: question.questionType,
    showState,
    askQuestionUserInfo: { nickname, avatar },
  };
  room.announce('micro_question', data, room.host ? [room.host] : []);
}

export const offerIn = (room: Room, question: Question) => tellHost(room, question, SHOW);

export const withdrawIn = (room: Room, question: Question) => tellHost(room, question, WITHDRAW);

/** Whether the room's counsellor is there, has nobody on the seat, and may meet the asker. */
export function canTake(room: Room, { askerId }: Question) {
  const { state, live, host, guest } = room;
  if (!host?.seat || guest || live.microProduct) return false;
  return !areBlocked(state.byId(askerId)!, state.byId(live.hostId)!);
}

/** Tells the counsellor that somebody waits for their words. */
export function remind(state: State, { questionId, askerId, counsellorId }: Question) {
  const counsellor = state.byId(counsellorId);
  if (!counsellor) return;
  const { nickname, avatar } = state.byId(askerId)!;
  const reminder = { consultantOnline: true, userId: askerId, questionId, nickname, avatar };
  sendTo(state, counsellor, 'push', 'onQuestionReminder', reminder);
}

/** Tells those who could answer a question that has just been paid. Of a live one, its asker. */
export function announce(state: State, question: Question) {
  const { questionType, counsellorId } = question;
  if (questionType === QuestionType.UNDIRECTED && !counsellorId) {
    for (const room of openRooms(state).values())
      if (canTake(room, question)) offerIn(room, question);
  } else if (questionType === QuestionType.DIRECTED) {
    remind(state, question);
  } else if (questionType === QuestionType.LIVE && isWaiting(question)) {
    remindOfMatch(state, question);
  }
}
