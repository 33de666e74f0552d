/*
 * Lists masters and then counsellors under one title, and decides how a tap on a master leads to a
 * conversation. The counsellors' cards handle their own taps, while those of the masters share the
 * handler from `useMasterTalk`. That handler looks up the page's `scene`: beside a chart it first
 * goes through a choice of profile, elsewhere it opens the talk at once. The lists and the state
 * of loading come from the props, and the footer shows the latter.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { MasterInfo } from '#/api/masters';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { TAB_ASTROLABE, TAB_COMBIN, TAB_TAROT } from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { isLogin } from '#/session/isLogin';
import { FooterText } from '#/ui/FooterText';
import { SectionTitle } from '#/ui/SectionTitle';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { MasterCard } from './MasterCard';
import { type Open, openTalk } from './masterTalk';
import { ProfileCard } from './ProfileCard';
import { useFirstTap } from './useFirstTap';
import type { MasterCardData } from './withMasterCardData';

interface Props extends MasterCardData {
  /** The page it stands on. */
  scene: string;
  title?: string;
  /** The types of masters for the harder questions. */
  proMasterIds?: number[];
}

/**
 * The scenes with a chart, and the tab to which their talk leads back. A scene not named here
 * yields undefined, which `useMasterTalk` takes as the sign that no profile is needed.
 */
const chartTabs: Record<string, string | undefined> = {
  星图: TAB_ASTROLABE,
  星盘: TAB_ASTROLABE,
  缘分: TAB_COMBIN,
  合盘: TAB_COMBIN,
};
/**
 * Compared with `masterType`, not with `masterId`. Such a master is asked about one person; beside
 * a chart the others go the way of two.
 */
const SINGLE_CHART_MASTER = 5;

/** Masters to ask and, below them, counsellors, each with a card of their own. */
export function QuestionCard({
  list = [],
  scene,
  title = '深度咨询',
  proMasterIds = [2, 27],
  liveList = [],
  loading = false,
  hasMore = false,
}: Props) {
  const theme = useTheme();
  const talkTo = useMasterTalk(scene);
  return (
    <View style={styles.list}>
      <SectionTitle title={title} />
      {list.map((master) => (
        <MasterCard
          key={master.masterId}
          master={master}
          isPro={proMasterIds.includes(master.masterType)}
          onTalk={() => talkTo(master)}
        />
      ))}
      {liveList.map(({ counselor, live }, index) => (
        <ProfileCard
          key={index}
          counselor={counselor}
          live={live}
          traceParams={{ event: 'explore_tab' }}
        />
      ))}
      <FooterText loading={loading} hasMore={hasMore} textStyle={{ color: theme.third }} />
    </View>
  );
}

/** Opens the conversation; beside a chart it needs a profile first. */
function useMasterTalk(scene: string) {
  const { onSingleJudgeSession, onCombinJudgeSession } = useAstrolabeJudge();
  const isFirstTap = useFirstTap();
  const tab = chartTabs[scene];

  return (master: MasterInfo) => {
    // The login is checked first, so a tap by somebody not logged in does not reach `isFirstTap`
    // and cannot use up the first tap.
    if (!isLogin() || !isFirstTap()) return;
    if (!tab) return void openTalk(NavigationService.navigate, master, { tab: TAB_TAROT }, 9);

    // Built in two steps: first how the page is opened, then, once the profiles are settled, who
    // was picked. A pick's own type outweighs the chart mode of the tab. The tap is reported after
    // `openTalk` has found a master's id, so a failed one is not counted.
    const talk = (open: Open) => (picked?: ArchivePickResult) => {
      if (!openTalk(open, master, { tab }, 9, picked)) return;
      reportBuryingPoint('select_master_click', { name: master.nickname, type: scene });
    };
    const isSingle = master.masterType === SINGLE_CHART_MASTER;
    const judge = isSingle ? onSingleJudgeSession : onCombinJudgeSession;
    // Both ways of opening are handed over, because the page for the talk either takes the place
    // of the one on top or is pushed above it.
    judge(talk(NavigationService.replace), talk(NavigationService.push));
  };
}

const styles = StyleSheet.create({
  list: { gap: space.gap, marginHorizontal: space.margin, paddingBottom: size(8) },
});
