/*
 * Loads a question's details and its tool data, and places chart questions in the room's
 * centerData. The result carries its question's id, so that what is returned belongs to the id
 * asked for now. Two effects do the work: one loads and cleans up per question, the other fills
 * the centre again whenever it is found empty.
 */
import { useEffect, useState } from 'react';
import { TYPE_ENUM } from '#/api/questionRecords';
import { type QuestionSimpleInfo, text2SpeechAPI } from '#/api/voiceDelivery';
import { readToolInfo } from '#/features/questions/record';
import { soundProfiles } from '#/features/room/engine/memberMessages';
import { roomManager } from '#/features/room/roomManager';
import { showToast } from '#/shell/toast';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

const charts: number[] = [TYPE_ENUM.ASTRO, TYPE_ENUM.COMBIN, TYPE_ENUM.BIRTHDAY];
export const hasChart = ({ consultType }: QuestionSimpleInfo) => charts.includes(consultType);

async function load(questionId: string) {
  // A failed call, a refusal and an empty content all end as a missing `info`, which leads to the
  // toast and to askAgain.
  const reply = await text2SpeechAPI.getQuestionSimpleInfo(questionId).catch(() => undefined);
  const info = (reply?.success && reply.content) || undefined;
  const tools = readToolInfo(info?.toolParam);
  return {
    questionId,
    info,
    tools: tools && { ...tools, profiles: soundProfiles(tools.profiles) },
  };
}
type Loaded = Awaited<ReturnType<typeof load>>;

/** The question of the room's order. Its chart is handed to the room's chart page, which draws it. */
export function useQuestion(questionId: string) {
  const [loaded, setLoaded] = useState<Loaded>();
  // When the id changes from A to B, A's result no longer matches: the hook reports loading and
  // returns no info until B's arrives.
  const isLoading = Boolean(questionId) && loaded?.questionId !== questionId;
  const { info, tools } = loaded?.questionId === questionId ? loaded : ({} as Partial<Loaded>);
  const calls = useLatestCall();

  async function ask() {
    const isCurrent = calls.begin();
    setLoaded(undefined);
    const result = await load(questionId);
    if (!isCurrent()) return;
    if (!result.info) showToast('获取问题详情失败');
    setLoaded(result);
  }
  useEffect(() => {
    const { stay } = roomManager;
    if (questionId) void ask();
    return () => {
      calls.drop();
      const { taluo, tupian } = roomManager.roomData.centerData ?? {};
      // A centre that holds `taluo` or `tupian` is left as it is.
      if (!taluo && !tupian) stay.set({ centerData: undefined, showZhanKai: undefined });
    };
  }, [questionId]);

  // The room empties its centre whenever somebody takes or leaves the seat, as the holder does.
  // It may be filled and emptied between two drawings, so every drawing without it counts anew.
  const whileEmpty = roomManager.roomData.centerData ? undefined : {};
  // The profiles are compared by identity: the same array means this chart is already in place.
  // That ends the cycle, since the effect itself fills the centre and causes another drawing.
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

  return { info, tools, isLoading, askAgain: questionId && !isLoading && !info ? ask : undefined };
}
