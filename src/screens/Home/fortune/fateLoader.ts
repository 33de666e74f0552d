import {
  type FateIndex,
  getLucky,
  getLuckyImage,
  getLuckyImageV2,
  type LuckyQuery,
} from '#/api/luck';
import type { TransportError } from '#/api/types';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { setUserInfo } from '#/store/userInfo';

/** Only the first attempts of a loader are made again, whatever became of those before. */
const RETRIED_ATTEMPTS = 3;
const RETRY_AFTER = 3000;
const POSTERS_AFTER = 1000;

interface Listener {
  /** A reply has come, with a fortune or without. */
  onReply(index?: FateIndex): void;
  onFailure(): void;
  /** Whoever looks into the open drawer is told of each failure. */
  isOpen(): boolean;
}

const setPosters = (byNight?: string | null, byDay?: string | null) =>
  store.dispatch(
    setUserInfo({ fateShareImgUrl: byNight ?? '', fateShareImgUrlLight: byDay ?? '' }),
  );

let askAgain = () => {};
/** Asks once more for what a share lacks: the posters, or the fortune itself. */
export const askForPosters = () => askAgain();

type Failure = Pick<TransportError, 'message' | 'code'>;

function complain({ message, code }: Failure) {
  const isNetwork = message === 'Network Error' || code === 'ECONNABORTED';
  showToast(
    isNetwork
      ? '您的网络不佳，运势数据获取失败，建议您切换网络后重试'
      : '运势数据获取失败，请稍后再试',
  );
}

/**
 * Gives a function that loads a fortune, and with it its lock and its posters. That returns what
 * ends the load: no reply, retry or poster of it counts afterwards, nor for another user.
 */
export function createFateLoader() {
  let attempts = 1;
  /** The fortunes of whose failure the user was told: they are asked for again quietly. */
  const told = new Set<string>();

  return function load(query: LuckyQuery, { onReply, onFailure, isOpen }: Listener) {
    const isSameUser = rememberUser();
    const fortune = JSON.stringify(query);
    let isEnded = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const counts = () => !isEnded && isSameUser();
    let missing: (() => Promise<void>) | undefined;
    askAgain = () => {
      const ask = missing;
      missing = undefined;
      if (counts()) void ask?.();
    };
    const later = (work: () => void, ms: number) => {
      timer = setTimeout(() => counts() && work(), ms);
    };

    async function fetchPosters() {
      try {
        const byNight = await getLuckyImage(query);
        if (!counts()) return;
        const byDay = await getLuckyImageV2(query);
        if (counts()) setPosters(byNight.content, byDay.content);
      } catch {
        // They stay empty, and a share says that they are not ready.
      }
      missing = fetchPosters;
    }

    function show(index?: FateIndex | null) {
      if (index) store.dispatch(setUserInfo({ isFateViewAuth: Boolean(index.showState) }));
      told.delete(fortune);
      onReply(index ?? undefined);
      later(fetchPosters, POSTERS_AFTER);
    }

    function fail(error: Failure) {
      onFailure();
      if (attempts <= RETRIED_ATTEMPTS) {
        logger.error('[getFateData:retry]', attempts);
        later(attempt, RETRY_AFTER);
      } else {
        if (isOpen() || !told.has(fortune)) complain(error);
        told.add(fortune);
        missing = attempt;
      }
      // Not the whole error: it carries the request's headers, the login among them.
      const { message, code } = error;
      logger.error('[getFateData:error]', JSON.stringify({ message, code }), attempts);
    }

    async function attempt() {
      await getLucky(query, { quiet: told.has(fortune) }).then(
        ({ success, content, errorMsg = '' }) => {
          if (!counts()) return;
          if (success) show(content);
          else fail({ message: errorMsg });
        },
        (error) => counts() && fail(error),
      );
      attempts += 1;
    }

    void attempt();
    return () => {
      if (counts()) setPosters();
      isEnded = true;
      clearTimeout(timer);
    };
  };
}
