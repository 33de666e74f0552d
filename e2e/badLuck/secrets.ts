import type { Page } from '@playwright/test';
import type { Exchange } from './network';
import type { Sight } from './sight';

/** Short enough for a nickname: "Qb17z" is the 17th text of the run, typed by its second user. */
const marks = /Q[a-z]\d+z/g;

/** What somebody tells an AI master or a healer is for nobody else, whatever the backend thinks. */
const confiding = /^(Tarot|Birthday|Chat)Session$/;

/** A report goes into the log, and the reports of events name counsellors as these made themselves known. */
const telling = /^(ContentReport|CreateRoomPage|Teacher(Info|Instro))$/;

/** The sandbox's tokens for chats and rooms, and the carrier's. */
const tokenShapes = /\b(im|room)-\d{6}|sandbox-1\d{10}/;
const tokenFields = /"\w*(?:token|secret)\w*":"([^"]{8,})"/gi;

function around(record: string, secret: string) {
  const place = record.indexOf(secret);
  return `${record.split(' ', 1)}: ${record.slice(Math.max(0, place - 150), place + 50)}`;
}

/** Knows what must not get out: the texts that each user typed, and every token. */
export class Secrets {
  readonly typed = new Map<string, { userId: string; route: string }>();
  private readonly typists: string[] = [];
  /** "USER MARK" for each text that the backend gave somebody: a post, a message to them. */
  private readonly given = new Set<string>();
  private readonly tokens = new Set<string>();

  /** A mark by which the text that this user is about to type is known again. */
  newMark({ userId, route }: Sight) {
    if (!this.typists.includes(userId)) this.typists.push(userId);
    const mark = `Q${String.fromCharCode(97 + this.typists.indexOf(userId))}${this.typed.size}z`;
    this.typed.set(mark, { userId, route });
    return mark;
  }

  hear({ userId, reply }: Pick<Exchange, 'userId' | 'reply'>) {
    for (const mark of reply.match(marks) ?? []) this.given.add(`${userId} ${mark}`);
    for (const [, token] of reply.matchAll(tokenFields)) this.tokens.add(token!);
  }

  /** A socket's frames are for whom its address names, or the login that is sent first. */
  hearSockets(page: Page) {
    page.on('websocket', (socket) => {
      let userId = /userid=(\d+)/i.exec(socket.url())?.[1];
      socket.on('framesent', ({ payload }) => {
        userId ??= /"account":"yx(\d+)"/.exec(String(payload))?.[1];
      });
      socket.on('framereceived', ({ payload }) => {
        if (typeof payload === 'string') this.hear({ userId, reply: payload });
      });
    });
  }

  /** The texts of others that this user has before them and was not meant to get. */
  leakedTexts({ userId, text }: Sight) {
    if (!userId) return [];
    return [...new Set(text.match(marks))].flatMap((mark) => {
      const typed = this.typed.get(mark);
      if (!typed || typed.userId === userId) return [];
      if (this.given.has(`${userId} ${mark}`) && !confiding.test(typed.route)) return [];
      return `${userId} finds "${mark}", which ${typed.userId} typed on ${typed.route}`;
    });
  }

  leakedTokens(records: string[]) {
    const tokens = [...this.tokens];
    return records.flatMap((record) => {
      const token = tokenShapes.exec(record)?.[0] ?? tokens.find((one) => record.includes(one));
      return token ? `a token in ${around(record, token)}` : [];
    });
  }

  /** The texts of anybody in what is kept or sent for the makers to read. */
  recordedTexts(records: string[]) {
    return records.flatMap((record) =>
      [...new Set(record.match(marks))].flatMap((mark) => {
        const typed = this.typed.get(mark);
        if (!typed || telling.test(typed.route)) return [];
        return `a text typed on ${typed.route} in ${around(record, mark)}`;
      }),
    );
  }
}
