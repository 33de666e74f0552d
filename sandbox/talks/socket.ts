import type { WebSocket } from '@fastify/websocket';
import type { AiChatFrame } from '#/api/readings';
import type { Call } from '../server/area';
import { recordIn } from '../server/line';
import { beside, type Person, type State } from '../server/state';
import { answerTo } from './composers';
import { type Answer, framesOf } from './frames';
import { carryOn, findTalk } from './store';

/** Faults to play; see "Driving it from outside". */
interface AiStream {
  /** Milliseconds from one piece of text to the next. */
  pace?: number;
  /** A connection breaks after so many pieces. */
  breakAfter?: number;
  /** Nothing is sent, not even pings. */
  silent?: boolean;
  /** For so many connections; without it for all. */
  times?: number;
}

declare module '../server/state' {
  interface Person {
    aiStream?: AiStream | null;
  }
}

const PING_EVERY = 5000;
const PACE = 40;
/** Before the first word; less when the pace is quicker. */
const THINKING = 600;
const NOT_ALLOWED = 1008;

/** What breaks each open connection off. */
const connections = beside(() => new Set<() => void>());

/** What stops the connection that is sending an answer. */
const senders = new WeakMap<Answer, () => void>();

export function breakAllOff(state: State) {
  for (const breakOff of connections(state)) breakOff();
}

function takeFaults(person: Person): AiStream {
  const faults = person.aiStream;
  if (!faults || faults.times === 0) return {};
  if (faults.times) person.aiStream = { ...faults, times: faults.times - 1 };
  return faults;
}

/** A connection takes one request, and sends its answer or the rest of the one before. */
export function openAiSocket(socket: WebSocket, { state, query }: Call) {
  const person = state.byId(query.userId);
  const talk = person && findTalk(person, query.msgId);
  if (!person || !talk) return socket.close(NOT_ALLOWED, 'no such talk');
  carryOn(talk);

  const { pace = PACE, breakAfter, silent } = takeFaults(person);
  let next: NodeJS.Timeout | undefined;
  const pause = () => clearTimeout(next);
  const send = (frame: AiChatFrame) => socket.send(JSON.stringify(frame));
  const ping = () => silent || send({ type: 'ping' });
  const pings = setInterval(ping, PING_EVERY);

  function end() {
    pause();
    clearInterval(pings);
    connections(state).delete(breakOff);
    state.keep();
  }

  function breakOff() {
    end();
    socket.terminate();
  }

  function stream(answer: Answer, wait: number) {
    senders.get(answer)?.();
    senders.set(answer, pause);
    const frames = framesOf(answer);
    // Who comes back after the end is told the end once more.
    const first = Math.min(answer.sent, frames.length - 1);
    const sendFrom = (place: number) => {
      if (socket.readyState !== socket.OPEN) return;
      if (place - first === breakAfter) return breakOff();
      send(frames[place]!);
      answer.sent = place + 1;
      if (answer.sent < frames.length) next = setTimeout(sendFrom, pace, answer.sent);
      else state.keep();
    };
    next = setTimeout(sendFrom, wait, first);
  }

  connections(state).add(breakOff);
  socket.on('close', end);
  socket.once('message', (text) => {
    const request = recordIn(text);
    const isResume = !request.stage;
    if (!isResume) {
      const composed = answerTo(request, person, talk);
      if (!composed) return socket.close(NOT_ALLOWED, 'no such stage');
      talk.answer = { ...composed, sent: 0 };
      state.keep();
    }
    if (talk.answer && !silent) stream(talk.answer, Math.min(THINKING, 15 * pace));
  });
  ping();
}
