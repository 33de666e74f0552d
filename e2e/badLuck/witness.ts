import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { watchWhatRuns } from './running';
import { Secrets } from './secrets';
import { look, type Sight } from './sight';

/** For what must come to pass, on a machine that is busy with other things too. */
export const PATIENCE = 30_000;

/** Looks at the page after every step, writes down what was done, and tells each fault once. */
export class Witness {
  /** What was done and what went wrong on the network, oldest first. */
  readonly diary: string[] = [];
  readonly faults: string[] = [];
  readonly secrets = new Secrets();
  readonly reached = new Set<string>();
  /** What went to the console or to a reporting service since the last look. */
  readonly told: string[] = [];
  sight!: Sight;

  constructor(
    private readonly page: Page,
    private readonly uncaught: string[],
    private readonly seed: number,
  ) {}

  async begin() {
    const { page, told } = this;
    this.secrets.hearSockets(page);
    page.on('console', (message) => told.push(`console ${message.text()}`));
    page.on('request', (request) => {
      if (/\/open-apis\/|burying|tracklog/i.test(request.url()))
        told.push(`report ${request.postData()}`);
    });
    await page.addInitScript(watchWhatRuns);
  }

  async see() {
    this.sight = await look(this.page);
    const { route, text } = this.sight;
    const told = this.told.splice(0);
    // The console is for whoever works on the application, with played people.
    const records = [...this.sight.records, ...told.filter((line) => !line.startsWith('console'))];
    this.reached.add(route);
    this.find([
      ...this.uncaught.splice(0).map((error) => `uncaught: ${error}`),
      ...(text.match(/发生错误.{0,200}/g) ?? []),
      ...this.secrets.leakedTexts(this.sight),
      ...this.secrets.leakedTokens([...this.sight.records, ...told]),
      ...this.secrets.recordedTexts(records),
    ]);
  }

  async awaitStart() {
    const began = Date.now();
    for (await this.see(); !this.sight.targets.length; await this.see()) {
      if (Date.now() - began > PATIENCE) throw new Error('The start shows nothing to tap.');
      await wait(100);
    }
  }

  /** Lets a sheet or a page arrive, before somebody aims at it. */
  async awaitStillness() {
    for (let looks = 0; looks < 4; looks++) {
      const before = JSON.stringify(this.sight.targets);
      await wait(70);
      await this.see();
      if (this.sight.targets.length && JSON.stringify(this.sight.targets) === before) return;
    }
  }

  find(faults: string[]) {
    const fresh = [...new Set(faults)].filter((fault) => !this.faults.includes(fault));
    if (!fresh.length) return;
    this.faults.push(...fresh);
    console.log([`Seed ${this.seed} failed after`, ...this.diary.slice(-40), ...fresh].join('\n'));
  }
}
