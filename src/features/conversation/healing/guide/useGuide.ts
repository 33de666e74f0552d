import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { type EmotionOption, emotionQuestionQuery } from '#/api/healing';
import type { MasterInfo } from '#/api/masters';
import { navigate } from '#/navigation/service';
import { isInFront } from '#/platform/appState';
import { useAppDispatch } from '#/store';
import { setUserInfo } from '#/store/userInfo';
import { useSteady } from '#/ui/hooks/useSteady';

export const FADE = 500;
const MATCHING = 2000;

type Page = 1 | 2 | 3 | 4;

interface Place {
  stage: 'welcome' | 'questions' | 'matching' | 'matched';
  /** The welcome gives way to the questions, or they to it. */
  isFading?: boolean;
}

export type Guide = ReturnType<typeof useGuide>;

/** The way from the welcome through four questions to a healer. */
export function useGuide(master?: MasterInfo) {
  const dispatch = useAppDispatch();
  const [{ stage, isFading }, setPlace] = useState<Place>({ stage: 'welcome' });
  const [page, setPage] = useState<Page>(1);
  const [lists, setLists] = useState<Partial<Record<Page, EmotionOption[]>>>({});
  /** Positions in the second list. */
  const [marked, setMarked] = useState<number[]>([]);
  const [healer, setHealer] = useState(master);
  const [count, setCount] = useState(5);
  const [hasGoneOn, setHasGoneOn] = useState(false);
  /** A mark beyond the end of a shorter list is kept, but nobody sees it. */
  const hasMark = marked.some((position) => lists[2]?.[position]);

  /** Whether a reply came. If not, the client has said so, and the person may tap again. */
  async function handleGetQuestion(type: Page, lastId: Id) {
    const reply = await emotionQuestionQuery({ type, lastId }).catch(() => undefined);
    if (reply) setLists((all) => ({ ...all, [type]: reply.content ?? [] }));
    return Boolean(reply);
  }
  /** To this very page: two taps bring two replies. */
  async function turnTo(type: Page, lastId: Id) {
    if (await handleGetQuestion(type, lastId)) setPage(type);
  }
  function handleGoPage() {
    setHasGoneOn(true);
    dispatch(setUserInfo({ emotionNewUser: false }));
    navigate('ChatSession', healer && { masterId: healer.masterId, master: healer });
  }

  useEffect(() => void handleGetQuestion(1, 0), []);

  useEffect(() => {
    if (!isFading) return;
    const timer = setTimeout(() => {
      setPlace({ stage: stage === 'welcome' ? 'questions' : 'welcome' });
      setPage(1);
    }, FADE);
    return () => clearTimeout(timer);
  }, [stage, isFading]);

  // The chat is paid by the minute, so it never opens over what the person does meanwhile.
  const isFocused = useIsFocused();
  const { tick } = useSteady({
    tick() {
      if (!isInFront()) return;
      if (count > 0) setCount(count - 1);
      else handleGoPage();
    },
  });
  useEffect(() => {
    if (stage === 'matching') {
      const timer = setTimeout(() => setPlace({ stage: 'matched' }), MATCHING);
      return () => clearTimeout(timer);
    }
    if (stage === 'matched' && isFocused && !hasGoneOn) {
      const timer = setInterval(tick, 1000);
      return () => clearInterval(timer);
    }
  }, [stage, isFocused, hasGoneOn]);

  return {
    stage,
    isFading,
    page,
    options: lists[page] ?? [],
    marked,
    hasMark,
    healer,
    count,
    async bindNextCue() {
      if (!(await handleGetQuestion(1, 0))) return;
      setPlace((now) => (now.stage === 'welcome' ? { ...now, isFading: true } : now));
    },
    bindQuestion({ id, masterInfo }: EmotionOption) {
      setHealer(masterInfo ?? undefined);
      void turnTo(2, id);
    },
    bindQuestionSelect: (position: number) =>
      setMarked((all) =>
        all.includes(position) ? all.filter((other) => other !== position) : [...all, position],
      ),
    bindSelect() {
      if (hasMark) void turnTo(3, 0);
    },
    bindQuestion3: ({ id }: EmotionOption) => void turnTo(4, id),
    bindQuestion4: () => setPlace({ stage: 'matching' }),
    handleBackPre() {
      if (page === 1) setPlace({ stage: 'questions', isFading: true });
      else setPage((page - 1) as Page);
    },
    handleGoPage,
  };
}
