/*
 * Puts the whole page together around useQuestionDetail, which supplies the data, the loading
 * flags and fetchDetail. That one reload serves the pull, the retry, the answers below and a
 * follow-up that was sent. The follow-up form lives here rather than in a card: a card's button
 * hands its target up through onFollowUp, and setting it opens the form.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { FollowUpPopups } from '#/features/questions/followUp/FollowUpPopups';
import { EmptyData } from '#/features/questions/subject/EmptyData';
import { InfoCard } from '#/features/questions/subject/InfoCard';
import { QuestionTitle } from '#/features/questions/subject/QuestionTitle';
import { RecommendedTestCard } from '#/features/reports/RecommendedTestCard';
import { size } from '#/platform/windowSize';
import { DialogUtils } from '#/ui/Dialog';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { PullDown } from '#/ui/PullDown';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';
import { ConsultantAnswer } from './ConsultantAnswer';
import { FollowUpQuestionForm, type FollowUpTarget } from './FollowUpQuestionForm';
import { Nav } from './Nav';
import { useQuestionDetail } from './useQuestionDetail';

interface Props {
  questionId: Id;
  undirectedId?: Id | null;
  /** The list of questions is the page below. */
  isBack: boolean;
}

/** A question as its asker sees it: the answers, what is waited for, and what can be done next. */
export function UserScreen({ questionId, undirectedId, isBack }: Props) {
  const detail = useQuestionDetail({ questionId, undirectedId });
  const { questionData, consultType, questionStatus, fetchDetail } = detail;
  const closePage = useClosePage();
  const [refreshing, setRefreshing] = useState(false);
  // Doubles as the form's open flag: undefined means closed. It names the answer being followed
  // up, which can be another question than the page's own.
  const [target, setTarget] = useState<FollowUpTarget>();

  // Depends on the status alone, so a reload that brings the same status does not open the dialog
  // a second time. Confirming it closes the page.
  useEffect(() => {
    if (questionStatus !== QUESTION_STATUS.FOLLOW_UP_CANCELLED) return;
    DialogUtils.showDialog({
      title: '该订单已注销，暂不可查看',
      confirmText: '我知道了',
      onConfirm: closePage,
    });
  }, [questionStatus]);

  // Keeps the pull's spinner turning until the reload has settled.
  async function refresh() {
    setRefreshing(true);
    await fetchDetail();
    setRefreshing(false);
  }

  // Comes before the other states and gives Nav no id, so a question that has nothing to show
  // cannot be deleted from here.
  if (detail.isEmpty) {
    return (
      <View style={styles.page}>
        <Nav />
        <EmptyData emptyTip={detail.emptyTip} />
      </View>
    );
  }
  // isLoaded is asked before hasFailed, so while it holds, a failed reload does not replace the
  // question with an error; the outline is left for when neither is set. In the page object the
  // fields after questionData win over any of the same name in it.
  return (
    <View style={styles.page}>
      <Nav questionId={questionId} />
      <ScrollView
        style={styles.ground}
        showsVerticalScrollIndicator={false}
        refreshControl={<PullDown refreshing={refreshing} onRefresh={refresh} />}
      >
        <View style={styles.sheet}>
          {detail.isWaitAnswer && <OrderTip />}
          {detail.isLoaded ? (
            <>
              <QuestionTitle
                avatar={questionData.consultTypeTag}
                title={questionData.consultTypeName}
                question={questionData.question}
                time={questionData.payTime}
              />
              <InfoCard type={consultType} toolInfo={detail.toolInfo} />
              <ConsultantAnswer
                groups={detail.consultantQuestionAnswerList}
                page={{ ...questionData, consultType, isBack, fetchDetail, onFollowUp: setTarget }}
              />
            </>
          ) : detail.hasFailed ? (
            <ErrorState onRetry={fetchDetail} />
          ) : (
            <Outline />
          )}
        </View>
        <View style={styles.tests}>{detail.isLoaded && <RecommendedTestCard />}</View>
      </ScrollView>
      <FollowUpQuestionForm
        target={target}
        consultType={consultType}
        onClose={() => setTarget(undefined)}
        onSuccess={() => {
          // Closes the form first and then reloads without waiting, so that the new follow-up can
          // show up among the answers.
          setTarget(undefined);
          void fetchDetail();
        }}
      />
      <FollowUpPopups />
    </View>
  );
}

const OrderTip = () => (
  <Text size={12} tone="second" center style={styles.tip}>
    可从「我的-提问」处找到该订单
  </Text>
);

/** Where the question and its tool will stand. */
const Outline = () => (
  <View style={styles.outline} aria-hidden>
    <View style={[styles.blank, { width: size(72), height: size(24) }]} />
    <View style={[styles.blank, { width: size(240), height: size(30) }]} />
    <View style={[styles.blank, { height: size(160) }]} />
  </View>
);

/**
 * The page itself has the colour of a card, and the scrolling ground its own; the sheet's rounded
 * lower corners stand out against that ground. The tests keep 100 free below them at the end of
 * the scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  ground: { backgroundColor: day.page },
  sheet: {
    paddingBottom: size(24),
    borderBottomLeftRadius: radius.sheet,
    borderBottomRightRadius: radius.sheet,
    backgroundColor: day.card,
  },
  tests: { paddingHorizontal: space.margin, paddingBottom: size(100) },
  tip: { paddingVertical: size(8), backgroundColor: day.raised },
  outline: { padding: space.margin, gap: space.gap },
  blank: { borderRadius: radius.card, backgroundColor: day.raised },
});
