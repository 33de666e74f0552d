/*
 * Puts the check-in page together: a breathing countdown, or a tap on the page, makes the check-in
 * due, and the navigation part then sends it. The page owns the day's record, which comes from its
 * own request or from the check-in's reply, and hands it to the thought, the poster and the
 * calendar. Theme and record load independently, so either can fail alone. Once the check-in is
 * due, the countdown gives way to the questions.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getSignRecord, likeThought, type SignRecord, type SignTheme } from '#/api/checkIn';
import { fetchCheckInTheme, lottieKey } from '#/features/mindfulness/theme';
import { size } from '#/platform/windowSize';
import { savesInTurn } from '#/session/inTurn';
import { getDataSync } from '#/shell/storage';
import { Screen, useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Backdrop } from './Backdrop';
import { CapturePunch } from './CapturePunch';
import { CircularProgress } from './CircularProgress';
import { RewardNav } from './RewardNav';
import { SwipableQuestions } from './SwipableQuestions';
import { Thought } from './Thought';
import { useBreath } from './useBreath';

interface Params {
  /** The caller knows that today's check-in is done. A link brings it as text. */
  isSignedInToday?: boolean | string;
}

/**
 * Lives outside the component, so likes go through the same queue even if the page is closed and
 * opened again.
 */
const likes = savesInTurn();

export default function MindfulnessCheckIn() {
  const { params } = useRoute<RouteProp<{ page?: Params }>>();
  const insets = useInsets();
  // Takes both true and 'true'. A missing parameter becomes the text 'undefined' and so counts as
  // not done.
  const { isSignedInToday, seconds, onQuickSign } = useBreath(
    String(params?.isSignedInToday) === 'true',
  );
  const [dailyData, setDailyData] = useState<SignRecord>();
  // The stored animation plays before any reply.
  const [theme, setTheme] = useState<SignTheme>(() => ({ themeUrl: getDataSync(lottieKey) }));

  /** A quick check-in answers before the record, which then does not know of it. */
  const learn = (news: SignRecord) => setDailyData((known) => (known?.signInStatus ? known : news));

  // Runs once and keeps the learn of the first render. That works because learn reads the current
  // record inside its updater: a late record cannot replace one that already says signed in, while
  // a reply to the check-in does replace one that says false.
  useEffect(() => {
    getSignRecord().then(({ content }) => content && learn(content), toldByClient);
    fetchCheckInTheme().then((fetched) => fetched && setTheme(fetched), toldByClient);
  }, []);

  function bindLikes() {
    // The loose comparison stops on null and undefined only; an id of 0 would still pass.
    if (dailyData?.todayPositiveThoughtId == null) return;
    const { todayPositiveThoughtId: id } = dailyData;
    const isLiked = !dailyData.todayPositiveThoughtLikes;
    // Liking a thought with 12 likes gives 13 and taking it back gives 12 again. A missing count
    // starts from 0.
    const count = (dailyData.todayPositiveThoughtLikesCount ?? 0) + (isLiked ? 1 : -1);
    reportBuryingPoint('calendar_likes_click', { name: '箴言点赞' });
    likes.add(() => likeThought(id, isLiked)).catch(toldByClient);
    // The heart changes at once, without waiting for the save.
    setDailyData({
      ...dailyData,
      todayPositiveThoughtLikes: isLiked,
      todayPositiveThoughtLikesCount: count,
    });
  }

  // The whole page is the tap area for the quick check-in; presses on inner controls go to those
  // controls. It is kept out of the accessibility tree and the tab order, so that it does not pose
  // as one giant button.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={onQuickSign} style={styles.page}>
      <Screen
        mode="night"
        backdrop={
          <>
            <Backdrop lottieUrl={theme.themeUrl} />
            <CapturePunch uri={theme.shareImgUrl} text={dailyData?.todayPositiveThought} />
          </>
        }
      >
        <RewardNav dailyData={dailyData} isSignedInToday={isSignedInToday} signSuccessCb={learn} />
        <View style={[styles.middle, { top: -insets.top }]}>
          <Thought record={dailyData} onLike={bindLikes} />
        </View>
        <View style={[styles.bottom, { bottom: insets.bottom + size(32) }]}>
          {isSignedInToday ? <SwipableQuestions /> : <Countdown seconds={seconds} />}
        </View>
      </Screen>
    </Pressable>
  );
}

/** The check-in goes on without these replies. */
const toldByClient = () => {};

/**
 * Gets whole seconds, already rounded by useBreath, and shows the same number in the ring and in
 * the sentence.
 */
const Countdown = ({ seconds }: { seconds: number }) => (
  <>
    <CircularProgress>
      <Text size={34} number>
        {seconds}
      </Text>
    </CircularProgress>
    <Text tone="second" style={styles.line}>{`深呼吸 ${seconds} 秒后即可完成打卡`}</Text>
  </>
);

/**
 * With box-none the middle box itself takes no touches, so a tap beside the thought still reaches
 * the page, while the heart and the share button keep working.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', cursor: 'auto', outlineWidth: 0 },
  /** A little above the middle of the whole screen, where the animation has its rings. */
  middle: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: size(48),
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  bottom: { position: 'absolute', left: 0, right: 0, alignItems: 'center', gap: size(14) },
  line: { letterSpacing: 1 },
});
