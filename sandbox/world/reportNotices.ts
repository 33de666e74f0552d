import type { NoticeData } from '#/shell/browser/im/wire';
import { writeNotice } from '../chats/notices';
import { beside, type Person, type State } from '../server/state';
import { type BoughtReport, WRITING_TIME } from './boughtReports';

/** By the `uuid` of the report whose buyer waits for word. */
const promised = beside(() => new Map<string, NodeJS.Timeout>());

/** One notice once the report is written, unless it has been deleted by then. */
export function promiseNotice(
  state: State,
  person: Person,
  { uuid, paidAt }: BoughtReport,
  notice: Omit<NoticeData, 'title'>,
) {
  if (promised(state).has(uuid)) return;
  const send = () => {
    if (person.reports.some((report) => report.uuid === uuid))
      writeNotice(state, person, 'system_notice', { title: '报告已生成', ...notice });
  };
  promised(state).set(uuid, setTimeout(send, Math.max(0, paidAt + WRITING_TIME - Date.now())));
}

export function dropPromisedNotices(state: State) {
  for (const timer of promised(state).values()) clearTimeout(timer);
  promised(state).clear();
}
