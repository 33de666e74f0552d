import { useEffect, useState } from 'react';
import { type QuestionToolParam, TYPE_ENUM } from '#/api/questionRecords';
import { type QuestionSimpleInfo, text2SpeechAPI } from '#/api/voiceDelivery';
import { parseToolParam } from '#/features/questions/record';
import { roomManager } from '#/features/room/roomManager';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

const charts: number[] = [TYPE_ENUM.ASTRO, TYPE_ENUM.COMBIN, TYPE_ENUM.BIRTHDAY];
export const hasChart = ({ consultType }: QuestionSimpleInfo) => charts.includes(consultType);

type Tools = Pick<QuestionToolParam, 'cardList' | 'profiles'>;

interface Loaded {
  questionId: string;
  info?: QuestionSimpleInfo;
  tools?: Tools;
}

function readTools(text?: string | null): Tools | undefined {
  if (!text) return undefined;
  try {
    return parseToolParam(text);
  } catch (error) {
    LogUtils.printError('QuestionMaterialDisplay', '解析toolParam失败', error);
    return undefined;
  }
}

async function load(questionId: string): Promise<Loaded> {
  const reply = await text2SpeechAPI.getQuestionSimpleInfo(questionId).catch(() => undefined);
  const info = (reply?.success && reply.content) || undefined;
  return { questionId, info, tools: readTools(info?.toolParam) };
}

/** The question of the room's order. Its chart is handed to the room's chart page, which draws it. */
export function useQuestion(questionId: string) {
  const [loaded, setLoaded] = useState<Loaded>();
  const { info, tools } = loaded?.questionId === questionId ? loaded : ({} as Partial<Loaded>);

  useAskingEffect(
    (isCurrent) => {
      const { stay } = roomManager;
      if (questionId) {
        void load(questionId).then((result) => {
          if (!isCurrent()) return;
          if (!result.info) showToast('获取问题详情失败');
          setLoaded(result);
        });
      }
      return () => {
        const { taluo, tupian } = roomManager.roomData.centerData ?? {};
        if (!taluo && !tupian) stay.set({ centerData: undefined, showZhanKai: undefined });
      };
    },
    [questionId],
  );

  // The room empties its centre whenever somebody takes or leaves the seat, as the holder does.
  // It may be filled and emptied between two drawings, so every drawing without it counts anew.
  const whileEmpty = roomManager.roomData.centerData ? undefined : {};
  useEffect(() => {
    if (
      !info ||
      !tools ||
      !hasChart(info) ||
      roomManager.roomData.centerData?.dangAn === tools.profiles
    )
      return;
    const centerData = {
      dangAn: tools.profiles,
      tool: { skillNum: info.consultType, skill: info.consultTypeName },
      profilesCount: tools.profiles.length || 1,
      base64Uri: '',
    };
    roomManager.set({ centerData, showZhanKai: false });
  }, [tools, whileEmpty]);

  return { info, tools, isLoading: Boolean(questionId) && loaded?.questionId !== questionId };
}
