/*
 * Shows one session's notices as a scrolling list of cards. `MessageCenter` takes title and
 * session from the route and mounts `Notices`, which draws whatever state the visit pushes through
 * `show`. Scrolling feeds back two ways: to the visit, which may load another page, and to the
 * seen-card tracker, which marks the cards in view.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Screen, useInsets } from '#/ui/Screen';
import { Empty, EndOfList } from '#/ui/states';
import { space } from '#/ui/tokens';
import { MsgCard } from './MsgCard';
import { NotificationBanner } from './NotificationBanner';
import { seenCards } from './seen';
import { UnreadButton } from './UnreadButton';
import { atOpening, visitNotices } from './visit';

interface Params {
  title?: string;
  info?: { sessionId?: string };
}

const FOOTER = size(56);

/** The shell does not tell how many notices of a session are unread. */
const totalUnReadNum = 0;

/** The system's, the service's or the activities' notices. */
export default function MessageCenter() {
  const navigation = useNavigation();
  const { title, info }: Params = useRoute().params ?? {};
  // `||` rather than `??`, so an empty session id falls back as well.
  const sessionId = info?.sessionId || 'system_notice';
  useLayoutEffect(() => navigation.setOptions({ title: title || '消息中心' }), [title]);

  return (
    <Screen mode="day">
      <Notices key={sessionId} sessionId={sessionId} />
    </Screen>
  );
}

function Notices({ sessionId }: { sessionId: string }) {
  const [{ msgList, loading, loadMoreLoading, isPushNotify }, show] = useState(atOpening);
  // Passed as a function, so React calls it once per mount and the heights measured by the cards
  // survive later renders.
  const [seen] = useState(seenCards);
  const [unread, setUnread] = useState(totalUnReadNum);
  const footerHeight = FOOTER + useInsets().bottom;
  const list = useRef<ScrollView>(null);
  const scrollTop = useRef(0);
  const scrollTo = (y: number) => list.current?.scrollTo({ y, animated: true });

  const visit = useRef<ReturnType<typeof visitNotices>>(undefined);
  useEffect(() => {
    // Runs once per mount. Another session needs a new visit, which the `key` in `MessageCenter`
    // brings about by mounting `Notices` anew; returning `leave` ends the old one.
    visit.current = visitNotices(sessionId, { show, scrollToTop: () => scrollTo(0) });
    return visit.current.leave;
  }, []);

  function handleScroll({
    contentOffset: { y },
    layoutMeasurement,
    contentSize,
  }: NativeScrollEvent) {
    const { height } = layoutMeasurement;
    const lastItemPosition = contentSize.height - footerHeight;
    // Asks once the lower edge of the view is within half a view of the footer. With a height of
    // 800, content of 3000 and a footer of 56, that is from y = 1744 on. Scroll events repeat this
    // call, and `getMoreList` itself turns down those made while a page is loading.
    if (y + height >= lastItemPosition - height / 2) void visit.current?.getMoreList();
    // A ref, so that scrolling alone draws nothing anew; the button reads it when pressed.
    scrollTop.current = y;
    seen.onScrollView(msgList, y, y + windowSize.height);
    if (unread > 0) setUnread(totalUnReadNum - seen.readIds.size);
  }

  return (
    <>
      {isPushNotify && <NotificationBanner />}
      <ScrollView
        ref={list}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => handleScroll(nativeEvent)}
        contentContainerStyle={styles.content}
      >
        {msgList.map((item) => (
          <MsgCard
            key={item.id}
            detail={item}
            sessionId={sessionId}
            measureLayout={seen.measureLayout}
          />
        ))}
        {msgList.length > 0 ? (
          <View style={{ height: footerHeight }}>
            <EndOfList text={loadMoreLoading ? '正在获取数据...' : '- 我是有底线的哦 -'} />
          </View>
        ) : (
          !loading && <Empty text="暂无来信" />
        )}
      </ScrollView>
      <UnreadButton
        count={unread}
        onPress={() => scrollTo(scrollTop.current + windowSize.height)}
      />
    </>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, paddingHorizontal: space.margin } });
