/*
 * Shows the questions on offer and lets the counsellor take one. The list and the counts come from
 * useList, which loads them on focus; the button and the pull both go through refresh. A tap on a
 * card runs grab, which ends either on the page of the granted question or in a toast.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { type GrabSquareEntry, grabQuestion, queryOrderList } from '#/api/answering';
import type { Id } from '#/api/calls';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { EmptyContent } from '#/ui/EmptyContent';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { PullDown } from '#/ui/PullDown';
import { Screen } from '#/ui/Screen';
import { EndOfList, ErrorState } from '#/ui/states';
import { space } from '#/ui/tokens';
import { AnswerCount } from './AnswerCount';
import { OrderDetail } from './OrderDetail';
import { RefreshButton } from './RefreshButton';
import { useList } from './useList';

const WAITING = 2;

/** For a grab whose answer got lost: if it counted, the counsellor has the question's order. */
async function findGrabbed(questionId: Id) {
  // Only the first 20 waiting orders are searched. Ids are compared as strings, so 12 and "12"
  // match. If this request fails too, the error goes on to the caller.
  const { content } = await queryOrderList({ orderStatus: WAITING, pageNo: 1, pageSize: 20 });
  // Shaped like the reply to a grab, so that grab can read either. Without a match content is
  // undefined and errorMsg is shown.
  return {
    content: content?.records?.find((order) => String(order.questionId) === String(questionId)),
    // One that several may answer can have become an order with another id.
    errorMsg: '没有收到抢答结果，请到“我回答的”查看',
  };
}

/** 答题广场: paid questions for whichever counsellor takes them first. */
export default function AnsweringSquare() {
  const { isKnown, hasFailed, listData, fetchDetail, ...counts } = useList();
  const list = useRef<FlatList<GrabSquareEntry>>(null);
  // One guard for the whole page, not one per card, so grabs of different questions pass through
  // the same one.
  const oneAtATime = useOneAtATime();

  // true asks for the toast of success. The pull's own spinner stays off, as fetchDetail shows the
  // loading sign.
  function refresh() {
    list.current?.scrollToOffset({ offset: 0, animated: true });
    void fetchDetail(true);
  }

  async function grab({ questionId, undirectedId }: GrabSquareEntry) {
    // Taken before the wait, so that the check after it compares with the user who tapped.
    const isSameUser = rememberUser();
    // Only a rejected call leads to the search. A reply that refuses the grab is passed on with
    // its own errorMsg.
    const grabbing = () =>
      grabQuestion({ questionId, undirectedId }).catch(() => findGrabbed(questionId));
    const reply = await oneAtATime(() => whileLoading(grabbing()));
    if (!reply || !isSameUser()) return;

    // Also when the square was left meanwhile: the question's time is running.
    const granted = reply.content?.questionId;
    // The id comes from the reply and not from the entry, as the granted order may have another
    // one.
    if (granted)
      NavigationService.navigate('QuestionAndAnswerDetail', { questionId: granted, isBack: 1 });
    else showToast(reply.errorMsg || '抢答失败，请刷新后重试');
  }

  return (
    <Screen title="答题广场">
      {isKnown && <AnswerCount {...counts} />}
      <FlatList
        ref={list}
        data={listData}
        keyExtractor={({ questionId }) => String(questionId)}
        renderItem={({ item }) => <OrderDetail entry={item} onGrab={() => grab(item)} />}
        ListEmptyComponent={
          isKnown ? <EmptyState /> : hasFailed ? <ErrorState onRetry={() => fetchDetail()} /> : null
        }
        ListFooterComponent={listData.length ? <EndOfList text="- 我是有底线的哦 -" /> : null}
        refreshControl={<PullDown refreshing={false} onRefresh={refresh} />}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
      <RefreshButton onRefresh={refresh} />
    </Screen>
  );
}

/**
 * Grows to the height that the content container's flexGrow leaves, which puts the picture in the
 * middle.
 */
const EmptyState = () => (
  <View style={styles.empty}>
    <EmptyContent emptyText="暂无内容" emptyStyle={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  // The last card can be scrolled clear of the floating button.
  content: { flexGrow: 1, gap: space.gap, padding: space.margin, paddingBottom: size(90) },
  empty: { flexGrow: 1, justifyContent: 'center' },
  picture: { width: size(80), height: size(80) },
});
