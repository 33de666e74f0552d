import { useEffect, useReducer, useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { TYPE_ENUM } from '#/api/questionRecords';
import {
  type CounselorAskCard,
  queryCounselorId,
  queryCounselorInfo,
  queryCounselorSkill,
} from '#/api/questions';
import type { ConsultTool } from '#/features/questions/asking/types';
import { defaultConfig } from '#/session/defaultConfig';
import { currentUser, rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { NO_TOOL, openingDraft, saveDraft } from './draft';

/** A link brings each of them as a text. */
export interface AskParams {
  masterId?: Id;
  /** The counsellor's IM account; it counts before `masterId`. */
  yxUserId?: string;
  defaultSelectedTool?: number | string;
  defaultQuestion?: string;
}

/** The counsellor with their tools, and the question so far. */
export function useAsking(params: AskParams) {
  const { masterId = 1, yxUserId, defaultSelectedTool = NO_TOOL, defaultQuestion } = params;
  const [isAuthor] = useState(rememberUser);
  const [counselorId, setCounselorId] = useState<Id>();
  const [card, setCard] = useState<CounselorAskCard>();
  const [tools, setTools] = useState<ConsultTool[]>([]);
  const [selectedTool, selectTool] = useState(NO_TOOL);
  const [question, setQuestion] = useState('');
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  /** What comes late on a slow line leaves the user's own words alone. */
  const hasTyped = useRef(false);

  useAskingEffect(
    (isCurrent) => {
      const isWanted = () => isCurrent() && isAuthor();
      const fail = () => isCurrent() && setHasFailed(true);
      setHasFailed(false);

      async function loadTools(id: Id) {
        const { success, content } = await queryCounselorSkill({ counselorId: id });
        if (!isWanted()) return;
        if (!success) return fail();
        const offered = (content ?? [])
          .filter(({ skillNum }) => !(defaultConfig.hideTarot && skillNum === TYPE_ENUM.TAROT))
          .map(({ skillNum, skill, skillPic }) => ({ id: skillNum, name: skill, icon: skillPic }));
        const draft = openingDraft(offered, defaultSelectedTool);
        setTools(offered);
        // At a second try the user may have chosen already.
        selectTool((chosen) => (chosen < 0 ? draft.selectedTool : chosen));
        setQuestion((written) => written || draft.question);
      }

      async function initData() {
        const id = yxUserId ? (await queryCounselorId({ yxUserId })).content?.userId : masterId;
        if (!isWanted()) return;
        if (!id) return fail();
        loadTools(id).catch(fail);
        setCounselorId(id);
        const { success, content } = await queryCounselorInfo({ counselorId: id });
        if (!isWanted()) return;
        if (!success) fail();
        if (content) setCard(content);
        if (defaultQuestion && !hasTyped.current) setQuestion(defaultQuestion);
        reportBuryingPoint('master_ask_view', {
          counselor_userId: id,
          userId: currentUser()?.userId,
        });
      }

      initData().catch(fail);
    },
    [tries],
  );

  // At each change and never on closing, which may come after the question was sent or its author left.
  useEffect(() => {
    if (selectedTool >= 0 && isAuthor()) saveDraft({ selectedTool, question });
  }, [selectedTool, question]);

  function write(text: string) {
    hasTyped.current = true;
    setQuestion(text);
  }

  /** For whoever goes on to the order: a price that did not come is asked for anew. */
  async function hasPrice() {
    if (!counselorId) return false;
    if (typeof card?.price === 'number') return true;
    // The request has told the user of a failure.
    const reply = await queryCounselorInfo({ counselorId }).catch(() => undefined);
    const isKnown = typeof reply?.content?.price === 'number';
    if (isKnown) {
      setCard(reply.content ?? undefined);
      setHasFailed(false);
    } else if (reply) showToast(reply.errorMsg || '价格加载失败，请重试');
    return isKnown;
  }
  return {
    counselorId,
    card,
    tools,
    selectedTool,
    selectTool,
    question,
    setQuestion: write,
    retry: hasFailed ? tryAgain : undefined,
    hasPrice,
  };
}
