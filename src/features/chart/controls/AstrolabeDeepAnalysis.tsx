/*
 * Loads a card for the shown type of chart and leads from it into a conversation, with the card's
 * first master or about one of its topics. Both ways need a master's id and keep the chart mode
 * before they open 'TarotSession'. The master's way goes through the judge hook, which may hand
 * back picked people; a topic opens directly. While there is no card, only the heading sentence
 * stands in a box of about the expected height.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { type ChartMaster, type DeepAnalysisCard, getAstrolabeDeepAnalysis } from '#/api/charts';
import { doHotTopic } from '#/api/masters';
import { keepChartMode } from '#/features/profiles/chartMode';
import type { ArchivePickResult } from '#/features/profiles/picking';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { TAB_ASTROLABE, TAB_COMBIN } from '#/navigation/exploreSections';
import { NavigationService, navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Glyph } from '#/ui/Glyph';
import { Hero } from '#/ui/Hero';
import { useContent } from '#/ui/hooks/useContent';
import { ProBadge } from '#/ui/ProBadge';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import type { ChartMode } from './chartTypes';

interface Props {
  /** "noType" until the chart knows it. */
  checkedTabType: string;
  astrolabeType: ChartMode;
}

type Topic = DeepAnalysisCard['hotTopicVOList'][number];

const SINGLE_CHART_MASTER = 5;

/** Offers the master who reads this type of chart, and what people ask about it. */
export function AstrolabeDeepAnalysis({ checkedTabType, astrolabeType }: Props) {
  // With "noType" an empty card stands in and no request is made; the type in the list makes the
  // card load again when it changes.
  const card = useContent<DeepAnalysisCard>(
    async () =>
      checkedTabType === 'noType'
        ? {}
        : getAstrolabeDeepAnalysis({ starChartName: checkedTabType }),
    [checkedTabType],
  );
  const { onSingleJudgeSession, onCombinJudgeSession } = useAstrolabeJudge();
  // The empty card has neither list, so there are no topics and, with `master` undefined, no
  // master's row.
  const topics = card?.hotTopicVOList ?? [];
  const master = card?.masterInfoVOList?.[0];

  /** Else the conversation would be about as many people as the last one. */
  const rememberMode = (picked?: ArchivePickResult) => keepChartMode(picked?.type ?? astrolabeType);

  function openTalk(master: ChartMaster) {
    const tab = astrolabeType === 'single' ? TAB_ASTROLABE : TAB_COMBIN;
    // Works in two steps: first the way to open is fixed, then the judge calls the result, with
    // the picked people if there are any.
    const talk = (open: typeof navigate) => (picked?: ArchivePickResult) => {
      const { nickname, masterId, masterInfoVO } = master;
      // Comes before the id is checked, so a refused press is reported as well.
      reportBuryingPoint('xingpan_click_analysis', { astrologer: nickname });
      if (!masterId) return refuse(masterId);
      rememberMode(picked);
      open('TarotSession', { masterId, master: masterInfoVO, routeName: 'Explore', tab });
    };
    // The master's type chooses the judge, while the chart on the screen chooses the `tab` above;
    // the two need not agree.
    const isSingle = master.masterType === SINGLE_CHART_MASTER;
    const judge = isSingle ? onSingleJudgeSession : onCombinJudgeSession;
    // Replacing goes first, navigating second. Both arguments have the same type, so the compiler
    // would not notice a swap.
    judge(talk(NavigationService.replace), talk(navigate));
  }

  return (
    <Hero style={[styles.card, { minHeight: heightFor(card ? topics.length : 3) }]}>
      {master && <MasterRow master={master} online={card.currentOnlineNum} onPress={openTalk} />}
      <Text bold>你可以向我咨询：</Text>
      <View style={styles.topics}>
        {topics.map((topic) => (
          <Touch
            key={topic.topicId}
            onPress={() => {
              // Nobody was picked on this way, so the chart's own mode is kept, and before the
              // conversation opens.
              rememberMode();
              openTopic(topic);
            }}
            style={styles.topic}
          >
            <Image source={topic.iconUrl} cachePolicy="memory-disk" style={styles.icon} />
            <Text numberOfLines={2} style={styles.grow}>
              {topic.topicName}
            </Text>
          </Touch>
        ))}
      </View>
    </Hero>
  );
}

/**
 * Topics stand in rows of two, and a row adds 72, a tile of 60 and a gap of 12: up to two topics
 * give 186, three or four 258, more 330. It is a minimum, so further rows still make the card
 * grow. While loading, three topics are assumed, so that a card with three or four keeps its
 * height.
 */
const heightFor = (topics: number) => size(topics > 4 ? 330 : topics > 2 ? 258 : 186);

/**
 * Where both ways end without a master's id: the value is logged and a toast asks to try again.
 */
function refuse(masterId: unknown) {
  logger.info('大师masterId为空1', masterId);
  showToast('操作太快了，请重试');
}

function openTopic({ topicId, topicName, masterInfoVO: master }: Topic) {
  // A tap that is not counted disturbs nobody.
  doHotTopic({ topicId }).catch(() => {});
  // A topic may come without a master. The press has been sent to `doHotTopic` by then, but
  // nothing opens and nothing is reported.
  if (!master?.masterId) return refuse(master?.masterId);
  // This `masterInfoVO` lies inside the topic's field of the same name, which is called `master`
  // here; the conversation gets the inner one.
  const { masterId, masterInfoVO, nickname } = master;
  navigate('TarotSession', { masterId, topicId, master: masterInfoVO });
  // Reported only after the way to the conversation was taken, unlike in `openTalk`, which reports
  // first.
  reportBuryingPoint('xingpan_click_classify', {
    astrologer: nickname,
    order: topicId,
    name: topicName,
  });
}

interface MasterRowProps {
  master: ChartMaster;
  online: number;
  onPress: (master: ChartMaster) => void;
}

/**
 * The whole row is one press area, so the pill at its end has no handler. The badge hangs on the
 * exact nickname, not on a field for it.
 */
const MasterRow = ({ master, online, onPress }: MasterRowProps) => (
  <Touch onPress={() => onPress(master)} style={styles.master}>
    <View style={styles.ring}>
      <Avatar uri={master.avatar} name={master.nickname} size={40} round />
    </View>
    <View style={styles.grow}>
      <View style={styles.line}>
        <Text bold numberOfLines={1}>
          {master.nickname}
        </Text>
        {master.nickname === '星座大师' && <ProBadge />}
      </View>
      <View style={styles.line}>
        <View style={styles.dot} />
        <Text size={12} tone="second">
          {online}人正在咨询
        </Text>
      </View>
    </View>
    <View style={styles.pill}>
      <Text size={12} bold style={{ color: day.action }}>
        深度解析
      </Text>
      <Glyph name="forward" size={size(12)} color={day.action} width={2.4} />
    </View>
  </Touch>
);

/**
 * The 311 of the rows is the card's 343 less 16 on either side. Two topics of 150 fit into it with
 * 11 between them, and a third wraps.
 */
const styles = StyleSheet.create({
  card: {
    width: size(343),
    alignSelf: 'center',
    marginTop: size(12),
    paddingHorizontal: size(16),
    gap: size(12),
  },
  master: { width: size(311), flexDirection: 'row', alignItems: 'center', gap: size(8) },
  ring: { borderWidth: size(2), borderRadius: size(22), borderColor: '#FFF' },
  grow: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  dot: { width: size(6), height: size(6), borderRadius: size(3), backgroundColor: day.good },
  pill: {
    height: size(28),
    paddingLeft: size(12),
    paddingRight: size(8),
    borderRadius: size(14),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
    backgroundColor: '#FFF',
  },
  topics: {
    width: size(311),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: size(12),
  },
  topic: {
    width: size(150),
    height: size(60),
    borderRadius: size(12),
    paddingHorizontal: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
  },
  icon: { width: size(36), height: size(36), borderRadius: size(10) },
});
