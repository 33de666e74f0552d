import { reportBuryingPoint } from '#/analytics';
import type { MasterInfo } from '#/api/masters';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { NavigationService } from '#/navigation/service';
import { isLogin } from '#/session/isLogin';
import { logger } from '#/shell/logger';
import { type Open, openTalk } from './masterTalk';
import { type SkillNumber, skills } from './skills';
import { useFirstTap } from './useFirstTap';

const TAROT = 1;
const BIRTH_CHARTS = 10;

/** They read the chart of one person; for the others a pair is chosen where there is none. */
const singleChartTypes = [5, 28, 40];

const clickEvents: Record<number, string> = {
  1: 'junior_tarot_reader_click',
  2: 'senior_tarot_reader_click',
  5: 'junior_tarot_reader_click',
  27: 'senior_tarot_reader_click',
  28: 'senior_8characters_reader_click',
  40: 'junior_8characters_reader_click',
};

function reportTap(masterType: number) {
  try {
    reportBuryingPoint(clickEvents[masterType] ?? 'unknow_tarot_reader_click');
  } catch (error) {
    logger.error('[DepthConsultation:handlePress埋点失败]', error);
  }
}

/** Opens the conversation with a master, through the pages for profiles where it needs one. */
export function useMasterTalk(skill: SkillNumber) {
  const { onSingleJudgeSession, onCombinJudgeSession } = useAstrolabeJudge();
  const isFirstTap = useFirstTap();
  const { tab } = skills[skill];

  return (master: MasterInfo) => {
    if (!isLogin() || !isFirstTap()) return;
    reportTap(master.masterType);
    if (skill === TAROT) return void openTalk(NavigationService.navigate, master, { tab }, 6);

    const theme = skill === BIRTH_CHARTS ? 'yellow' : 'black';
    const talk = (open: Open, picked?: ArchivePickResult) =>
      openTalk(later(open), master, { tab, theme }, 6, picked);
    const direct = () => {
      if (!talk(NavigationService.push)) return;
      reportBuryingPoint('select_master_click', { name: master.nickname, type: skill });
    };
    const judge = singleChartTypes.includes(master.masterType)
      ? onSingleJudgeSession
      : onCombinJudgeSession;
    judge((picked) => talk(NavigationService.replace, picked), direct);
  };
}

/** The page that closes or opens before it must have come to rest. */
const later =
  (open: Open): Open =>
  (route, params) => {
    setTimeout(() => open(route, params), 100);
  };
