// @vitest-environment node
import { EventEmitter } from 'node:events';
import type { WebSocket } from '@fastify/websocket';
import { describe, expect, it } from 'vitest';
import { goLive, pass, runHub, state, TestPhone } from '../rooms/testHub';
import type { Call } from '../server/area';
import { createQuestion } from './asking';
import { openMatchSocket } from './socket';

const pop = (phone: TestPhone) => phone.http('/live-question-pop');

/** The asker's phone opens the matching socket. */
function match(phone: TestPhone, questionId = pop(phone).questionId) {
  // Keeps the latest frame of each type. The `data` of a frame is JSON within JSON, hence the two
  // parses.
  const frames: Record<string, Record<string, unknown>> = {};
  const send = (text: string) => {
    const { type, data } = JSON.parse(text);
    frames[type] = JSON.parse(data);
  };
  // The emitter has just the two methods given here besides its events; emitting 'close' plays the
  // asker who leaves.
  const socket = Object.assign(new EventEmitter(), { send, terminate() {} });
  const call = { state, visitor: phone.person, query: { questionId }, headers: { host: 'here' } };
  openMatchSocket(socket as unknown as WebSocket, call as unknown as Call);
  return { questionId, frames, close: () => socket.emit('close') };
}

/**
 * In the order received, so that comparing the whole list also catches a status that is repeated
 * or out of turn.
 */
const statuses = (phone: TestPhone) =>
  phone.messages('voice_time_change').map(({ status }) => status);

describe('between real phones', () => {
  runHub({ played: false });

  // Brings a room to where the question is grabbed and the asker has been given a seat. The order
  // matters: the search must be open before the grab, and the seat requested before the host can
  // approve it.
  function won() {
    const room = goLive();
    const asker = new TestPhone('13800000013');
    const search = match(asker);
    room.host.http('/grab-live', search);
    asker.join(room.liveId).call('submitSeatRequest', { seatIndex: 3 });
    room.host.call('approveSeatRequest', { account: asker.account });
    const submit = (type: number) =>
      room.host.http('/product/submit', { liveId: room.liveId, type });
    return { ...room, ...search, asker, submit };
  }

  it('offers a question to the counsellor alone, and lets only the first one win', () => {
    const { host, liveId, enter } = goLive();
    const listener = enter('13800000001');
    const asker = new TestPhone('13800000013');
    const search = match(asker);
    expect(host.messages('micro_question')).toMatchObject([{ showState: 1, questionType: 4 }]);
    expect(listener.messages('micro_question')).toEqual([]);
    expect(() => listener.http('/grab-live', search)).toThrow();

    // Three outcomes of a grab: a listener's throws, a second counsellor's gets `grabStatus` 0,
    // and the winner may repeat theirs and gets 1 again. The repetition sends no further status,
    // so the host has heard a single 1.
    expect(host.http('/grab-live', search)).toMatchObject({ grabStatus: 1, status: 1 });
    expect(search.frames.MATCH_SUCCESS).toMatchObject({ liveId, counselorNickname: '青禾' });
    expect(new TestPhone('13800000010').http('/grab-live', search)).toEqual({ grabStatus: 0 });
    expect(host.http('/grab-live', search)).toMatchObject({ grabStatus: 1 });
    expect(statuses(host)).toEqual([1]);

    // The match outlives the first socket: an asker who opens another is told of the room at once.
    // The same id in somebody else's hands gets nothing but MATCH_FAILED.
    expect(match(asker, search.questionId).frames.MATCH_SUCCESS).toMatchObject({ liveId });
    expect(pop(asker)).toEqual({ popType: 2, liveId });
    expect(asker.http('/simple-info', search)).toMatchObject({ consultTypeName: '卡牌' });
    expect(() => listener.http('/simple-info', search)).toThrow();
    expect(Object.keys(match(listener, search.questionId).frames)).toEqual(['MATCH_FAILED']);
  });

  // Closing the socket is all that the asker does here. The host then hears `showState` 2 for the
  // question, and a late grab fails without an error.
  it('withdraws a question whose asker has stopped waiting', () => {
    const { host } = goLive();
    const search = match(new TestPhone('13800000013'));
    search.close();
    expect(host.messages('micro_question').at(-1)).toMatchObject({ showState: 2 });
    expect(host.http('/grab-live', search)).toEqual({ grabStatus: 0 });
  });

  it('goes through the five states in order, each by the right person, and costs nothing', async () => {
    const { host, asker, liveId, submit, questionId } = won();
    const { coins } = asker.person;
    // An answer submitted at once is refused as too short; after 5 seconds the same call goes
    // through.
    expect(() => submit(1)).toThrow('过短');
    await pass(5);
    // Submitting belongs to the host and the follow-up to the asker. Each wrong person, wrong type
    // or repeated call must throw and leave the state as it was, which the full list of statuses
    // shows at the end.
    expect(() => asker.http('/product/submit', { liveId, type: 1 })).toThrow();
    expect(() => submit(2)).toThrow();
    submit(1);
    expect(() => submit(1)).toThrow();
    expect(() => host.http('/start/ask', { liveId })).toThrow();
    asker.http('/start/ask', { liveId });
    await pass(96);
    submit(2);
    expect(statuses(host)).toEqual([1, 2, 3, 4, 5]);
    expect(host.messages('micro_user')).toHaveLength(1);

    // The seat is still taken when status 5 arrives. Within two seconds a second `micro_user`
    // reports the microphone off and the asker's seat is empty.
    await pass(2);
    expect(host.messages('micro_user').at(-1)).toMatchObject({ micro: false });
    expect(host.seats()).toEqual([host.account, '', '']);
    // `coins` was read after the seat was given, so this covers the answers and the follow-up.
    expect(asker.person.coins).toBe(coins);
    expect(pop(asker).questionId).not.toBe(questionId);
  });

  // Both ways skip statuses 3 and 4. An asker who gives up brings the end within a second; one who
  // says nothing brings it by the 41st.
  it.each([
    { givesUp: true, after: 1 },
    { givesUp: false, after: 41 },
  ])('ends without a follow-up after $after s', async ({ givesUp, after }) => {
    const { host, asker, liveId, submit } = won();
    await pass(5);
    submit(1);
    if (givesUp) asker.http('/giveUpAppendAsk', { liveId });
    expect(statuses(host)).toEqual([1, 2]);
    await pass(after);
    expect(statuses(host)).toEqual([1, 2, 5]);
  });

  // A rematch is refused as long as the counsellor is there, and possible once their line breaks.
  // However the room is lost, the next pop has to offer the same question again, not a new one.
  it.each(['rematch', 'close'])('loses no question to a %s', (end) => {
    const { host, asker, liveId, questionId } = won();
    expect(() => asker.http('/restartMatch', { liveId })).toThrow();
    if (end === 'close') host.call('endRoom');
    else {
      host.breakLine();
      asker.http('/restartMatch', { liveId });
    }
    expect(pop(asker)).toMatchObject({ popType: 1, questionId });
  });

  it('announces a written question in the rooms, and reminds the counsellor of a directed one', () => {
    const { host } = goLive();
    const { person } = new TestPhone('13800000001');
    const open = createQuestion(state, person);
    expect(host.messages('micro_question')).toMatchObject([{ questionType: 3 }]);
    // `toEqual` allows no further defined fields, so the reply to a written question names no
    // room. The grab makes the host its counsellor and leaves the status at 1.
    expect(host.http('/grab-live', { ...open })).toEqual({
      grabStatus: 1,
      questionId: open.questionId,
    });
    expect(open).toMatchObject({ status: 1, counsellorId: '200004' });

    // With a `counsellorId` the question is directed, so it reaches that counsellor as a reminder
    // and not as an offer in the rooms.
    const { questionId } = createQuestion(state, person, { counsellorId: '200004' });
    expect(host.heard('onQuestionReminder')).toMatchObject([
      { questionId, consultantOnline: true },
    ]);
  });
});

describe('with played people', () => {
  runHub({ played: true });

  // A real counsellor who is live gets a head start: the played one grabs after 30 seconds instead
  // of 4. One second before that, no match may have come.
  it.each([
    { isRealOneLive: false, after: 4 },
    { isRealOneLive: true, after: 30 },
  ])(
    '子墨 grabs after $after s and answers once the holder sits',
    async ({ isRealOneLive, after }) => {
      const asker = new TestPhone('13800000013');
      if (isRealOneLive) goLive();
      const { frames } = match(asker);
      await pass(after - 1);
      expect(frames.MATCH_SUCCESS).toBeUndefined();
      await pass(20);
      asker.join('880001').call('submitSeatRequest', { seatIndex: 3 });
      // Nine seconds after the request the asker sits but has heard no status; three seconds later
      // the first one heard is 2, for the answer that has begun.
      await pass(9);
      expect(asker.seats()[2]).toBe(asker.account);
      expect(statuses(asker)).toEqual([]);
      await pass(3);
      expect(statuses(asker)).toEqual([2]);
    },
  );

  it('a counsellor alone is asked by voice, gets a follow-up, and is then asked in writing', async () => {
    const { host, liveId } = goLive();
    host.http('/changeLive', { liveId, waitMicroPhoneStatus: 2 });
    await pass(61);
    // A minute of waiting brings the played asker's question. `Object` returns the same question
    // and only satisfies the type of the request body.
    const [offer] = host.messages('micro_question');
    host.http('/grab-live', Object(offer!.question));
    // Leaves the played asker time to come in and request the seat, which the host then approves
    // by account.
    await pass(6);
    host.call('approveSeatRequest', { account: 'yx100037' });
    host.http('/product/submit', { liveId, type: 1 });
    await pass(20);
    host.http('/product/submit', { liveId, type: 2 });
    // Long enough for the follow-up to end and for the next offer, which has `questionType` 3 and
    // so is a written one.
    await pass(63);
    expect(statuses(host)).toEqual([1, 2, 3, 4, 5]);
    expect(host.messages('micro_question').at(-1)).toMatchObject({ questionType: 3, showState: 1 });
  });
});
