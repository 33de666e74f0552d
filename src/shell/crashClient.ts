import { mask } from './mask';
import { recordServiceCall } from './serviceCalls';

/** What a report may say; the service shows all of it. */
export interface CrashEvent {
  level?: 'log' | 'info' | 'error' | 'fatal';
  message?: string;
  exception?: {
    values: { type: string; value: string; mechanism: { type: string; handled: boolean } }[];
  };
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
}

interface Breadcrumb {
  category: string;
  message: string;
  timestamp: number;
}

interface Setup {
  /** "https://KEY@HOST/NUMBER". Empty: reports are made but not sent. */
  dsn: string;
  environment: string;
  release: string;
  beforeSend: (event: CrashEvent) => CrashEvent;
}

const MAX_BREADCRUMBS = 100;
const seconds = () => Date.now() / 1000;
const randomId = (length: number) =>
  Array.from({ length }, () => Math.floor(Math.random() * 16).toString(16)).join('');

/** Where the service takes reports of the project that a DSN names. */
export function reportAddress(dsn: string) {
  const [, scheme, key, host, project] = /^(https?):\/\/(\w+)@(.+)\/(\d+)$/.exec(dsn) ?? [];
  return key && `${scheme}://${host}/api/${project}/envelope/?sentry_version=7&sentry_key=${key}`;
}

/** A small client of the crash-reporting service: it sends each report at once and keeps none. */
class CrashClient {
  private setup?: Setup;
  private user?: { id: string; yxUserId?: string };
  private breadcrumbs: Breadcrumb[] = [];

  start(setup: Setup) {
    this.setup = setup;
  }

  setUser(user: { id: string; yxUserId?: string }) {
    this.user = user;
  }

  /** What the person did; the latest ones go along with every report. */
  addBreadcrumb(category: string, message: string) {
    this.breadcrumbs.push({ category, message, timestamp: seconds() });
    if (this.breadcrumbs.length > MAX_BREADCRUMBS) this.breadcrumbs.shift();
  }

  capture(event: CrashEvent) {
    const { extra, ...told } = this.setup?.beforeSend(event) ?? event;
    this.send('event', { ...told, extra: mask(extra), breadcrumbs: [...this.breadcrumbs] });
  }

  /** A stretch of time the service can draw, such as the stay on a screen. */
  trace(name: string, operation: string, startedAt: number) {
    this.send('transaction', {
      transaction: name,
      start_timestamp: startedAt / 1000,
      contexts: { trace: { trace_id: randomId(32), span_id: randomId(16), op: operation } },
    });
  }

  private send(type: 'event' | 'transaction', content: object) {
    const report = {
      event_id: randomId(32),
      timestamp: seconds(),
      platform: 'javascript',
      environment: this.setup?.environment,
      release: this.setup?.release,
      user: this.user,
      ...content,
    };
    recordServiceCall(type === 'event' ? 'crashReport' : 'crashTrace', report);

    const address = this.setup && reportAddress(this.setup.dsn);
    if (!address) return;
    const lines = [{ event_id: report.event_id }, { type }, report];
    // A lost report must not cause the next one.
    fetch(address, {
      method: 'POST',
      body: lines.map((line) => JSON.stringify(line)).join('\n'),
    }).catch(() => {});
  }
}

export const crashClient = new CrashClient();
