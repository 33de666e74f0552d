/*
 * Shows one customer's profile above two lists of records, of which one tab is in view. The
 * profile comes from useCustomer and each list from its own hook; shown points to the list of the
 * current tab, and scrolling, retrying and returning to the page all act on it. Failures are kept
 * apart, so a profile that did not load leaves the records usable, and the other way round.
 */
import { useIsFocused, useRoute } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { HeaderSwiper } from '#/features/counsellors/HeaderSwiper';
import { useChatFromPage } from '#/features/counsellors/useChatFromPage';
import { roomManager } from '#/features/room/roomManager';
import { isNearEnd } from '#/lib/scrolling';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { BackButton } from '#/ui/BackButton';
import { Hero } from '#/ui/Hero';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { IconButton } from '#/ui/IconButton';
import { useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space, touch } from '#/ui/tokens';
import { Profile } from './Profile';
import { LinkRow, QuestionRow } from './rows';
import { useCustomer } from './useCustomer';
import { useLinks, useQuestions } from './useRecords';

/**
 * The names are the text on the tabs and also the keys of records below, so both must change
 * together.
 */
const tabs = ['连麦记录', '提问记录'] as const;
type Tab = (typeof tabs)[number];

/** What a counsellor knows about one customer. */
export default function CustomerIndex() {
  const { masterUserId = '' } = (useRoute().params ?? {}) as { masterUserId?: Id };
  // The key mounts a new page for another customer, so the tab and the loaded records of the
  // previous one can't remain.
  return <CustomerPage key={masterUserId} userId={masterUserId} />;
}

function CustomerPage({ userId }: { userId: Id }) {
  const [tab, setTab] = useState<Tab>('连麦记录');
  // The callback lets the hook bring the page back to the first tab.
  const { customer, hasFailed, load, toggleFollow } = useCustomer(userId, () => setTab('连麦记录'));
  // Both hooks run whichever tab is open, as hooks may not be called conditionally; their results
  // also outlive a change of tab.
  const links = useLinks(userId);
  const questions = useQuestions(userId);
  const records = { 连麦记录: links, 提问记录: questions };
  const shown = records[tab];
  const view = useRef<ScrollView>(null);
  const insets = useInsets();
  const isFocused = useIsFocused();
  const close = useClosePage();
  const openChat = useChatFromPage(userId);
  // Only the list in view is asked again. The hidden one is refreshed by show when its tab is
  // tapped.
  useOnReturn(shown.refresh);
  // Asks again only for what failed; a part that has loaded is left alone.
  useOnSight(() => {
    if (hasFailed) void load();
    if (shown.hasFailed) void shown.refresh();
  });

  // A tap on the open tab sends no request. On another tab the list is refreshed through
  // records[other], because shown still means the old tab until the next render.
  function show(other: Tab) {
    setTab(other);
    if (other !== tab) void records[other].refresh();
  }
  // Does nothing while yxUserId is missing, for instance before the customer has loaded.
  const goChat = () => customer.yxUserId && openChat(customer.yxUserId);
  // Opens even without a loaded customer; yxUserId is then an empty string.
  const moreAction = () => navigate('MoreAction', { userId, yxUserId: customer.yxUserId ?? '' });
  // The links are loaded again when the note closes, so that the rows show what was changed in it.
  const editNote = (liveMicrophoneId: Id) =>
    roomManager.openNodeByInfo({ userId, liveMicrophoneId, onClose: links.refresh });

  return (
    <ScrollView
      ref={view}
      testID="customer-page"
      bounces={false}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        // A pull beyond the top gives a negative offset; it is set back to 0 so that the picture
        // stays at the edge.
        if (nativeEvent.contentOffset.y < 0) view.current?.scrollTo({ y: 0 });
        // Scroll events come up to about 60 times a second, so more is called repeatedly near the
        // end and has to bear that.
        if (isNearEnd(nativeEvent)) shown.more();
      }}
      style={styles.page}
      contentContainerStyle={{ paddingBottom: insets.bottom + space.margin }}
    >
      {isFocused && <StatusBar barStyle="light-content" />}
      <View pointerEvents="box-none" style={[styles.bar, { top: insets.top }]}>
        <BackButton color={day.onAction} onPress={close} />
        <IconButton
          icon={Ellipsis}
          label="更多操作"
          size={24}
          color={day.onAction}
          onPress={moreAction}
        />
      </View>
      <HeaderSwiper
        height={220}
        covered={20}
        carouselImage={[<Hero key="sky" style={styles.sky} ringStyle={styles.ring} />]}
      />
      {hasFailed ? (
        <ErrorState onRetry={load} />
      ) : (
        <Profile customer={customer} onFollow={toggleFollow} onChat={goChat} />
      )}

      <View role="tablist" style={styles.tabs}>
        {tabs.map((name) => (
          <Touch
            key={name}
            role="tab"
            aria-selected={name === tab}
            onPress={() => show(name)}
            style={[styles.tab, name === tab && styles.current]}
          >
            <Text size={15} bold={name === tab} tone={name === tab ? 'text' : 'second'}>
              {name}
            </Text>
          </Touch>
        ))}
      </View>
      {tab === '连麦记录'
        ? links.rows.map((link) => (
            <LinkRow key={link.liveMicrophoneId} link={link} onEditNote={editNote} />
          ))
        : questions.rows.map((question) => (
            <QuestionRow key={question.questionId} question={question} />
          ))}
      {shown.hasFailed && <ErrorState onRetry={shown.refresh} />}
      {shown.rows.length === 0 && !shown.hasFailed && (
        <View style={[styles.middle, styles.empty]}>
          <Text tone="third">暂无记录</Text>
        </View>
      )}
      {shown.isLoadingMore && (
        <View style={styles.middle}>
          <ActivityIndicator size="small" color={day.action} />
          <Text size={12} tone="third">
            正在加载更多...
          </Text>
        </View>
      )}
    </ScrollView>
  );
}

/**
 * bar lies inside the scrolled content, so it moves away with the picture. It spans nearly the
 * full width, and box-none on it lets touches between its two buttons reach what is below. The
 * line under a tab is always there, and current changes only its colour, so the text doesn't
 * shift.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: day.card },
  bar: {
    position: 'absolute',
    zIndex: 1,
    left: 0,
    right: size(4),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  sky: { flex: 1, borderRadius: 0 },
  ring: { right: size(20), top: size(20), opacity: 0.4 },
  tabs: { flexDirection: 'row', marginHorizontal: space.margin, marginBottom: size(20) },
  tab: {
    flex: 1,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: size(2),
    borderColor: day.line,
  },
  current: { borderColor: day.text },
  middle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: size(8) },
  empty: { height: 268 },
});
