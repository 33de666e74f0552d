import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { type CounselorLiveItem, counsellorsForSkills } from '#/api/live';
import { getCounselorList, type MasterInfo } from '#/api/masters';
import { logger } from '#/shell/logger';
import { type SkillNumber, skills } from './skills';

interface Found {
  masters: MasterInfo[];
  counsellors: CounselorLiveItem[];
}

/** The masters and counsellors of a skill, asked for at each visit; nothing before the first answers. */
export function useConsultants(skill: SkillNumber) {
  const [found, setFound] = useState<Found>();
  useFocusEffect(
    useCallback(() => {
      let isCurrent = true;
      void Promise.all([findMasters(skill), findCounsellors(skill)]).then(
        ([masters, counsellors]) => {
          if (!isCurrent) return;
          // Who was live a moment ago is a better guess than nobody.
          setFound((before) => ({
            masters,
            counsellors: counsellors ?? before?.counsellors ?? [],
          }));
        },
      );
      return () => {
        isCurrent = false;
      };
    }, [skill]),
  );
  return found && [...found.masters, ...found.counsellors];
}

async function findMasters(skill: SkillNumber) {
  try {
    const { content } = await getCounselorList(skill);
    return Array.isArray(content?.list) ? content.list : [];
  } catch (error) {
    logger.error('[DepthConsultation:getCounselorList]', error);
    return [];
  }
}

/** Nothing when the search failed. */
async function findCounsellors(skill: SkillNumber) {
  try {
    const { success, content } = await counsellorsForSkills([...skills[skill].found]);
    return success ? (content ?? []) : undefined;
  } catch (error) {
    logger.error('[DepthConsultation:search]', error);
  }
}
