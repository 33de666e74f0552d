import type { Id } from '#/api/calls';
import { pendingMatch } from '#/api/messaging';
import { type ImFetchInfoRequest, respond } from '#/features/messaging/imRequests';
import { requestNotificationPermission } from '#/features/permissions/checks';
import { parseJson } from '#/lib/json';
import { hideLoading, showLoading } from '#/shell/loading';
import nativeBridge from '#/shell/nativeBridge';
import { mdRNEventEmitter } from '#/shell/nativeModule';
import { type DisplayItem, formatMsgCallback, type NoticeMessage } from './notices';

const PAGE_SIZE = 20;

export const atOpening = {
  msgList: [] as DisplayItem[],
  /** From the very start: a list that is yet to come is not an empty one. */
  loading: true,
  loadMoreLoading: false,
  /** Notifications are not allowed. */
  isPushNotify: false,
};

type Shown = typeof atOpening;

interface Page {
  show(shown: Shown): void;
  scrollToTop(): void;
}

type HistoryReply = { params?: { success?: boolean; datas?: NoticeMessage[] | null } };
type LiveUpdate = ImFetchInfoRequest<{ datas?: NoticeMessage[] | null } | undefined>;

async function getCurrentLiveOrderMsgIds() {
  try {
    const { content } = await pendingMatch();
    return Array.isArray(content) ? content.map(String) : [];
  } catch {
    // No timed action is offered then.
    return [];
  }
}

/** Half a request has nobody to answer to. */
function readUpdate(text: string) {
  const request = parseJson(text) as LiveUpdate | null | undefined;
  return request?.requestMethod === 'messageCenterInfo' ? request : undefined;
}

/** One visit to a session of notices: its pages, and what arrives meanwhile. Nothing outlives `leave`. */
export function visitNotices(sessionId: string, page: Page) {
  let shown = atOpening;
  let isOver = false;
  let coversPage = false;
  let pendingIds: string[] = [];
  let haveNextPage = false;
  let cursor: { lastId: Id; lastTime: number } = { lastId: '', lastTime: 0 };
  let subscriptions: (() => void)[] = [];

  function show(news: Partial<Shown>) {
    shown = { ...shown, ...news };
    if (!isOver) page.show(shown);
  }
  /** There is one overlay for all pages: only who has shown it may hide it. */
  function cover(covers: boolean) {
    if (covers) showLoading();
    else if (coversPage) hideLoading();
    coversPage = covers;
  }

  /** The cards that the list lacks of these notices; paging goes on after the last of them. */
  function take(notices: NoticeMessage[]) {
    const items = notices.map((notice) => formatMsgCallback(notice, pendingIds));
    const last = items.at(-1);
    if (last) cursor = { lastId: last.id, lastTime: last.time };
    const known = new Set(shown.msgList.map(({ id }) => String(id)));
    return items.filter(({ id }) => !known.has(String(id)));
  }

  async function nextPage() {
    try {
      // Past the log of calls, which has no business with what the notices say.
      const reply = await mdRNEventEmitter.nativeMethod('fetchHistoryMessage', {
        sessionId,
        ...cursor,
      });
      const { success, datas } = (reply as HistoryReply).params ?? {};
      if (!success || !datas?.length) return [];
      const items = take(datas);
      haveNextPage = datas.length >= PAGE_SIZE;
      return items;
    } catch {
      // The list stays as it is, and the next scroll near its end asks again.
      return [];
    }
  }

  async function getList() {
    cover(true);
    show({ msgList: await nextPage(), loading: false });
    cover(false);
  }

  async function getMoreList() {
    if (isOver || !haveNextPage || shown.loadMoreLoading) return;
    show({ loadMoreLoading: true });
    const items = await nextPage();
    show({ msgList: [...shown.msgList, ...items], loadMoreLoading: false });
  }

  async function checkPermission() {
    // Where the system does not tell, nobody is asked to switch anything on.
    const { granted } = await requestNotificationPermission().catch(() => ({ granted: true }));
    show({ isPushNotify: !granted });
  }

  function onLiveUpdate(text: string) {
    const request = readUpdate(text);
    if (!request) return;
    const { requestId, requestMethod, requestParams } = request;
    try {
      const datas = requestParams?.datas ?? [];
      cover(datas.length > 0);
      const own = datas.filter((notice) => notice.sessionId === sessionId);
      const items = take(own);
      cover(false);
      if (!own.length) return;
      haveNextPage = false;
      show({ msgList: [...items, ...shown.msgList] });
      page.scrollToTop();
      const readServerIds = own.map(({ serverId }) => serverId);
      void respond({ readServerIds, requestId, requestMethod });
    } catch (error) {
      cover(false);
      void respond({ error, requestId, requestMethod });
    }
  }

  async function open() {
    pendingIds = await getCurrentLiveOrderMsgIds();
    if (!isOver) await getList();
    if (!isOver) await checkPermission();
    if (isOver) return;
    subscriptions = [
      nativeBridge.addListener('applicationWillEnterForeground', checkPermission),
      nativeBridge.addListener('imFetchInfo', onLiveUpdate),
    ];
  }
  void open();

  return {
    getMoreList,
    leave() {
      isOver = true;
      cover(false);
      for (const unsubscribe of subscriptions) unsubscribe();
    },
  };
}
