/*
 * Puts together the page on which a counsellor answers a question. `useQuestionDetail` holds what
 * was loaded together with the progress of the answer, `useSteps` builds on it the list of turns
 * and the state of each step, and the parts of the page get their values and callbacks from these
 * two. The chart's picture takes a path of its own: `ToolBlock` reports it, and
 * `AnswerToolShotView` receives it. Much of the rest is about scrolling, which has to wait until
 * new content has been drawn.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { COUNSELLOR_QUESTION_DETAIL } from '#/api/answering';
import type { Id } from '#/api/calls';
import { QUESTION_STATUS, QuestionType, TYPE_ENUM } from '#/api/questionRecords';
import { AnswerToolShotView } from '#/features/matching/material/AnswerToolShotView';
import { EmptyData } from '#/features/questions/subject/EmptyData';
import { QuestionTitle } from '#/features/questions/subject/QuestionTitle';
import { ConsultantAnswer } from '#/features/questions/turns/ConsultantAnswer';
import { useQuestionDetail } from '#/features/questions/useQuestionDetail';
import { size } from '#/platform/windowSize';
import nativeBridge from '#/shell/nativeBridge';
import { afterDrawing } from '#/ui/afterDrawing';
import { type PullRefreshHandle, PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { ErrorState, LoadAgain, Loading } from '#/ui/states';
import { day } from '#/ui/tokens';
import { AnswerInfo } from './AnswerInfo';
import { StartAnswerBtmBtn } from './bar/StartAnswerBtmBtn';
import { Nav } from './Nav';
import { NoticePopup } from './NoticePopup';
import { StepIndicator } from './StepIndicator';
import { toolShotKey } from './submission';
import { ToolBlock } from './ToolBlock';
import { useOrderStatus } from './useOrderStatus';
import { useSteps } from './useSteps';

const { PENDING, IN_SERVICE, FOLLOW_UP_PENDING } = QUESTION_STATUS;

/** In ms, for a chart that comes after the question. Later changes of its size are her own. */
const LATE_CHART = 5000;

/** Where a counsellor answers a paid question, step by step. One instance is about one question. */
export function TeacherScreen({ questionId }: { questionId: Id }) {
  // The hooks build on each other in this order: `useSteps` needs both the detail and
  // `getOrderStatus`, and the latter also goes to the title bar and the bottom bar.
  const detail = useQuestionDetail({ path: COUNSELLOR_QUESTION_DETAIL, questionId });
  const { questionData, questionStatus, consultType, toolInfo, isEmpty, fetchDetail } = detail;
  const getOrderStatus = useOrderStatus(questionId);
  const steps = useSteps(questionId, detail, getOrderStatus);
  // The setter goes to the bottom bar under this name, to open the notice, and to the popup as
  // `onClose`, which calls it with false.
  const [isNoticeShown, onViewIntroduction] = useState(false);
  // Undefined until a chart has reported its picture.
  const [chartPicture, setChartPicture] = useState<string>();
  const [refreshing, setRefreshing] = useState(false);
  const scroller = useRef<PullRefreshHandle>(null);

  // Below another page nothing scrolls.
  const isFollowUpShown =
    useIsFocused() && questionStatus === FOLLOW_UP_PENDING && steps.newChatList.length > 0;

  // A ref, since a new time need not draw anything. It starts at 0, which lies far more than
  // `LATE_CHART` in the past, so a layout before any follow-up is shown does not scroll.
  const followUpShownAt = useRef(0);
  // Does nothing while the scroll view is not mounted, as on the empty page.
  const scrollToEnd = () => scroller.current?.getRef()?.scrollToEnd();

  // It may be a follow-up to this very question.
  useEffect(() => nativeBridge.addListener('onQuestionReminder', fetchDetail), []);
  // Losing the focus makes the flag false, so a return to the page scrolls to the follow-up once
  // more and starts a new span for a late chart. What `afterDrawing` returns is used as the
  // cleanup.
  useEffect(() => {
    if (!isFollowUpShown) return;
    followUpShownAt.current = Date.now();
    return afterDrawing(scrollToEnd);
  }, [isFollowUpShown]);

  /** The chart would push the follow-up out of sight. */
  function showFollowUpAgain() {
    // A chart laid out 3000 ms after the follow-up came up still scrolls to the end. One that
    // changes its size after 8000 ms does not, so the page is not pulled away from where she is
    // reading.
    if (Date.now() - followUpShownAt.current < LATE_CHART) afterDrawing(scrollToEnd);
  }

  // Only the pull shows this spinner. The other callers use `fetchDetail` directly or through
  // `showNewest`.
  async function refresh() {
    setRefreshing(true);
    await fetchDetail();
    setRefreshing(false);
  }

  /** Below a chart, the first step and each new item would come out of sight. */
  async function showNewest() {
    // The scroll must come after the load, for only then are the new items in the list, and after
    // the drawing, for only then does the end lie below them.
    await fetchDetail();
    afterDrawing(scrollToEnd);
  }

  // Shown unless the question turns out empty. Until there is a question, its place holds the
  // loading sign or an error with a retry. Once there is one, a failed load leaves the content
  // standing and adds `LoadAgain` at the end, whose reload also scrolls there.
  const page = (
    <>
      {questionData.questionType === QuestionType.UNDIRECTED && (
        <AnswerInfo {...detail.questionUserInfo} />
      )}
      <PullRefreshScrollView
        ref={scroller}
        refreshing={refreshing}
        onRefresh={refresh}
        enableLoadMore={false}
      >
        {questionData.question !== undefined ? (
          <QuestionTitle
            avatar={questionData.consultTypeTag}
            title={questionData.consultTypeName}
            question={questionData.question}
            time={questionData.payTime}
            numberOfPeopleAnswer={detail.numberOfPeopleAnswer}
          />
        ) : detail.hasFailed ? (
          <ErrorState onRetry={fetchDetail} />
        ) : (
          <Loading />
        )}
        <View onLayout={showFollowUpAgain}>
          <ToolBlock
            consultType={consultType}
            toolInfo={toolInfo}
            handleBaseUri={setChartPicture}
          />
        </View>
        {questionStatus === IN_SERVICE && detail.stepContent.length > 0 && (
          <StepIndicator
            stepContent={detail.stepContent}
            currentStep={detail.currentStep}
            chatListState={steps.chatListState}
            setCurrentStep={detail.setCurrentStep}
            judgeStep={steps.judgeStep}
          />
        )}
        <ConsultantAnswer
          chatList={steps.newChatList}
          setChatList={detail.setChatList}
          setEditState={steps.setEditState}
          onUpdate={fetchDetail}
          showStatus={questionStatus === PENDING || questionStatus === IN_SERVICE}
          questionStatus={questionStatus}
        />
        {questionData.question !== undefined && (detail.hasFailed || detail.haveStepsFailed) && (
          <LoadAgain onPress={showNewest} />
        )}
        <View style={styles.end} />
      </PullRefreshScrollView>
      <StartAnswerBtmBtn
        questionId={questionId}
        questionStatus={questionStatus}
        hideSubmitBtn={detail.hideSubmitBtn}
        currentStep={detail.currentStep}
        stepContent={detail.stepContent}
        chatList={detail.chatList}
        newChatList={steps.newChatList}
        getOrderStatus={getOrderStatus}
        judgeStep={steps.judgeStep}
        onUpdate={showNewest}
        onViewIntroduction={onViewIntroduction}
      />
      <NoticePopup
        visible={isNoticeShown}
        questionType={questionData.questionType}
        onClose={onViewIntroduction}
      />
      <AnswerToolShotView
        captureKey={toolShotKey(questionId)}
        cards={toolInfo.cardList}
        baseUrl={chartPicture}
        dangAn={consultType === TYPE_ENUM.BIRTHDAY ? toolInfo.profiles : undefined}
      />
    </>
  );

  // The title bar stays on the empty page too, where it has no submit button and lets the user
  // leave without asking. Otherwise the button is pale as long as one step in `chatListState` is
  // still false, even if `disabledSubmit` of the detail is not set.
  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <Nav
        questionId={questionId}
        hideSubmitBtn={isEmpty || detail.hideSubmitBtn}
        disabledSubmit={detail.disabledSubmit || steps.chatListState.includes(false)}
        isService={!isEmpty && detail.isService}
        getOrderStatus={getOrderStatus}
        onUpdate={fetchDetail}
      />
      {isEmpty ? <EmptyData emptyTip={detail.emptyTip} /> : page}
    </View>
  );
}

/**
 * `end` leaves some room below the last item inside the scroll view.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: day.card },
  end: { height: size(48) },
});
