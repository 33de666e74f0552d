import { useState } from 'react';
import { type CounselorLiveItem, counsellorsForSkills } from '#/api/live';
import { getCounselorList, type MasterInfo } from '#/api/masters';
import { logger } from '#/shell/logger';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { type SkillNumber, skills } from './skills';

interface Found {
  masters: MasterInfo[];
  counsellors: CounselorLiveItem[];
}

/** The masters and counsellors of a skill, asked for at each sight; nothing before the first answers. */
export function useConsultants(skill: SkillNumber) {
  const [found, setFound] = useState<Found>();
  const calls = useLatestCall();
  useOnSight(async () => {
    const isLatest = calls.begin();
    const [masters, counsellors] = await Promise.all([findMasters(skill), findCounsellors(skill)]);
    if (!isLatest()) return;
    // Who was there a moment ago is a better guess than nobody.
    setFound((before) => ({
      masters: masters ?? before?.masters ?? [],
      counsellors: counsellors ?? before?.counsellors ?? [],
    }));
  });
  return found && [...found.masters, ...found.counsellors];
}

// Both find nothing at all when they fail.

async function findMasters(skill: SkillNumber) {
  try {
    const { success, content } = await getCounselorList(skill);
    return success ? (content?.list ?? []) : undefined;
  } catch (error) {
    logger.error('[DepthConsultation:getCounselorList]', error);
  }
}

async function findCounsellors(skill: SkillNumber) {
  try {
    const { success, content } = await counsellorsForSkills([...skills[skill].found]);
    return success ? (content ?? []) : undefined;
  } catch (error) {
    logger.error('[DepthConsultation:search]', error);
  }
}
