import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession, Page } from '@playwright/test';
import type { Dice } from './dice';

/** A request that reached the backend, with the reply that it gave. */
export interface Exchange {
  path: string;
  userId?: string;
  sent: string;
  reply: string;
}

interface Paused {
  requestId: string;
  request: { url: string; method: string; headers: Record<string, string>; postData?: string };
  responseStatusCode?: number;
  responseErrorReason?: string;
}

/** "unsent" never reaches the backend; "lost" is carried out there, and its reply never comes. */
const mishaps = { late: 4, refused: 2, broken: 1, unsent: 1, lost: 2 };
type Mishap = keyof typeof mishaps;

const backend = ['lumi-*', 'live/*', 'astro/*', 'birth/*', 'kiln-server/*'];
const refusal = JSON.stringify({ success: false, content: null, errorMsg: '服务繁忙，请稍后再试' });

/** Stands between the page and the backend, and spoils one reply in ten. */
export class Network {
  readonly spoiled: Record<Mishap, number> = { late: 0, refused: 0, broken: 0, unsent: 0, lost: 0 };
  /** Requests whose reply is neither here nor held back on purpose. */
  readonly underWay = new Map<string, { mishap?: Mishap; dice: Dice }>();
  heldBack = 0;
  private readonly counts = new Map<string, number>();
  private session!: CDPSession;

  constructor(
    private readonly dice: Dice,
    private readonly onExchange: (exchange: Exchange) => void,
    private readonly onMishap: (what: string) => void,
  ) {}

  /** Not by `page.route`, which stops every picture and script too, and switches the cache off. */
  async standBefore(page: Page, origin: string) {
    this.session = await page.context().newCDPSession(page);
    this.session.on('Fetch.requestPaused', (paused) => {
      const isReply = paused.responseStatusCode ?? paused.responseErrorReason;
      // It fails when the page has given the request up meanwhile, or is gone.
      (isReply ? this.passReply(paused) : this.passRequest(paused)).catch(() =>
        this.underWay.delete(paused.requestId),
      );
    });
    page.on('load', () => this.underWay.clear());
    await this.session.send('Fetch.enable', {
      patterns: backend.map((path) => ({ urlPattern: `${origin}/${path}` })),
    });
  }

  private async passRequest({ requestId, request }: Paused) {
    const path = new URL(request.url).pathname;
    const count = (this.counts.get(path) ?? 0) + 1;
    this.counts.set(path, count);
    const dice = this.dice.of(`${path} ${count}`);
    const mishap = dice.roll('luck') < 0.1 ? dice.pick(mishaps) : undefined;
    if (mishap) {
      this.spoiled[mishap] += 1;
      this.onMishap(`${mishap}: ${path}`);
    }

    if (mishap === 'unsent') return this.breakOff(requestId);
    if (mishap === 'refused') return this.answer(requestId, 200, refusal);
    if (mishap === 'broken') return this.answer(requestId, 502, '');
    this.underWay.set(requestId, { mishap, dice });
    await this.session.send('Fetch.continueRequest', { requestId, interceptResponse: true });
  }

  private async passReply({ requestId, request, responseErrorReason }: Paused) {
    const { mishap, dice } = this.underWay.get(requestId) ?? {};
    this.underWay.delete(requestId);
    if (responseErrorReason) return this.breakOff(requestId);

    const { body, base64Encoded } = await this.session.send('Fetch.getResponseBody', { requestId });
    this.onExchange({
      path: new URL(request.url).pathname,
      userId: new Headers(request.headers).get('lumi-userid') ?? undefined,
      sent: request.postData ?? '',
      reply: base64Encoded ? Buffer.from(body, 'base64').toString() : body,
    });

    if (mishap === 'lost') return this.breakOff(requestId);
    if (mishap === 'late') {
      this.heldBack += 1;
      await wait(dice?.between('delay', 500, 5000));
      this.heldBack -= 1;
    }
    await this.session.send('Fetch.continueRequest', { requestId });
  }

  private async breakOff(requestId: string) {
    await this.session.send('Fetch.failRequest', { requestId, errorReason: 'ConnectionReset' });
  }

  private async answer(requestId: string, responseCode: number, body: string) {
    await this.session.send('Fetch.fulfillRequest', {
      requestId,
      responseCode,
      responseHeaders: [{ name: 'content-type', value: 'application/json' }],
      body: Buffer.from(body).toString('base64'),
    });
  }
}
