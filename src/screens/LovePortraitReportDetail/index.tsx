/*
 * Shows one report, from waiting to sharing. `useReportDetail` supplies the data and its state;
 * until the texts are there only `Loading` is drawn, afterwards the poster, the page over it and
 * the floating ball. The picture may arrive later than the texts, so `share` checks its state
 * first. Scrolling changes a single flag, which decides whether the ball shows.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import Share from 'lucide-react-native/icons/share-2';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import type { RecommendedLive } from '#/api/lovePortrait';
import { Portrait_Type } from '#/features/reports/lovePortrait/codes';
import { type PageScroll, PageWrapper } from '#/features/reports/lovePortrait/PageWrapper';
import { DescriptionSection, NoticeSection } from '#/features/reports/lovePortrait/texts';
import { navigate } from '#/navigation/service';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { FooterText } from '#/ui/FooterText';
import { IconButton } from '#/ui/IconButton';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { Loading } from './Loading';
import { LiveFloatBall, LiveRecommendationList } from './lives';
import { Overview } from './Overview';
import { Poster, sharePoster } from './Poster';
import { QuestionsList } from './QuestionsList';
import { useLiveList } from './useLiveList';
import { type ReportDetail, useReportDetail } from './useReportDetail';

/** In layout points, whatever the phone's width. */
const BALL_FROM = 800;

export default function ReportDetailScreen() {
  // Opened without parameters or without an id, the page works with an empty id.
  const { reportId = '' } = useRoute<RouteProp<{ Detail?: { reportId?: Id } }>>().params ?? {};
  // The key gives another report a fresh component, so no texts, ball or poll state carry over
  // from the one before.
  return <Report key={reportId} reportId={reportId} />;
}

function Report({ reportId }: { reportId: Id }) {
  const report = useReportDetail({ reportId });
  const { firstLiveInfo, liveList } = useLiveList();
  const [hasBall, setHasBall] = useState(false);
  // Counts one view per mounted report, not one per render.
  useEffect(() => {
    reportBuryingPoint('love_portrait_report_detail', { action: 'page_view' });
  }, []);

  async function share() {
    // Failed is asked first, because the next check would tell the person to go on waiting for a
    // picture that is not coming.
    if (report.userImageState === Portrait_Type.Failed) return showToast('画像没有画成，请重试');
    // `Unload` is the state in which the picture is there, whatever its name suggests; all others
    // have to wait.
    if (report.userImageState !== Portrait_Type.Unload)
      return showToast('真爱画像生成中，请稍等......');
    await sharePoster();
    reportBuryingPoint('love_portrait_report_detail_result_share_click', {});
  }
  // Scroll events come in quick succession, but setting the same boolean again changes nothing:
  // the page is redrawn when the offset crosses 800, not for each event.
  const onPageScroll = ({ nativeEvent }: PageScroll) =>
    setHasBall(nativeEvent.contentOffset.y > BALL_FROM);

  // All hooks stand above this return, as their order must not depend on loading. `retry` is what
  // turns the waiting screen into the error state.
  if (report.loading) return <Loading onRetry={report.retry} />;
  return (
    <View style={styles.page}>
      <Poster report={report} />
      <PageWrapper
        navRightContent={<IconButton icon={Share} label="分享" onPress={share} />}
        onPageScroll={onPageScroll}
      >
        <Overview report={report} onRetry={report.retry} />
        <Reading contentList={report.contentList} liveList={liveList} />
      </PageWrapper>
      <LiveFloatBall {...firstLiveInfo} visible={hasBall} />
    </View>
  );
}

/**
 * Outside the component, so `Reading` needs no handler as a prop that would be new at each render.
 */
function testAgain() {
  navigate('LovePortraitIntroduce');
  reportBuryingPoint('love_portrait_report_detail_test_retry_click', {});
}

/**
 * `memo` compares these two by identity: a list built anew during render would have the long part
 * drawn again each time.
 */
type ReadingProps = Pick<ReportDetail, 'contentList'> & { liveList: RecommendedLive[] };

/** The long part: neither the ball nor the arriving picture draws it again. */
const Reading = memo(({ contentList, liveList }: ReadingProps) => (
  <>
    {contentList.map(({ type, content }, place) => (
      <DescriptionSection key={place} type={type} text={content} />
    ))}
    <QuestionsList />
    <LiveRecommendationList list={liveList} />
    <NoticeSection />
    <Button title="再次测试" onPress={testAgain} />
    <FooterText tips="我是有底线的" isTop />
    <BottomNavBarPlaceholderCompat />
  </>
));

/**
 * The clipping keeps the poster, which is laid out at its own fixed size, from reaching beyond the
 * page.
 */
const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
