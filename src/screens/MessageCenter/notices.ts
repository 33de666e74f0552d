import type { Id } from '#/api/calls';
import { formatDate } from '#/lib/dates';

export interface NoticeAction {
  label: string;
  labelColor?: string;
  url?: string;
  /** When it expires: milliseconds, or a date as text. */
  hideOnTimeout?: number | string | null;
}

interface NoticeContent {
  title?: string;
  content?: string;
  jumpUrl?: string | null;
  backgroundUrl?: string | null;
  actions?: NoticeAction[] | null;
}

/** As the shell hands it over. */
export interface NoticeMessage {
  serverId: Id;
  /** In seconds. */
  time: number;
  sessionId: string;
  data: NoticeContent;
}

export const ReadState = { SEEN: 1, UNSEEN: 2 };

export interface DisplayItem extends NoticeContent {
  id: Id;
  time: number;
  dayStr: string;
  /** On this visit. No card shows it, so it is changed in place. */
  readState: number;
}

/** Only a notice whose order still waits for a match keeps its timed actions. */
export function formatMsgCallback({ serverId, time, data }: NoticeMessage, pendingIds: string[]) {
  const isPending = pendingIds.includes(String(serverId));
  const item: DisplayItem = {
    ...data,
    actions: data.actions?.filter(({ hideOnTimeout }) => isPending || !hideOnTimeout),
    id: serverId,
    time,
    dayStr: formatDate(time * 1000, 'yyyy/M/d HH:mm:ss'),
    readState: ReadState.UNSEEN,
  };
  return item;
}
