/*
 * Lists healers and counsellors under a banner, or shows the guide to a new user. `useConfidants`
 * sends three requests together on mount, on a pull and on a retry, and each reply fills its own
 * state as it arrives. The same content is then placed either in a section with its own light or
 * in a full screen with a title. The error takes the place of the bottom line only when there is
 * nobody to show.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type EmotionBanner, emotionBanner } from '#/api/healing';
import { type CounselorLiveItem, getChatCureList } from '#/api/live';
import { getCounselorList, type MasterInfo } from '#/api/masters';
import type { ApiEnvelope } from '#/api/types';
import { ProfileCard } from '#/features/counsellors/ProfileCard';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { Screen, useInsets } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { ErrorState } from '#/ui/states';
import { Theme } from '#/ui/theme';
import { radius, space } from '#/ui/tokens';
import { BottomLine } from '../BottomLine';
import { Dawn } from '../Dawn';
import { ChatNewUserGuide } from '../guide/ChatNewUserGuide';
import { HealerContainer } from './HealerContainer';
import { Invitation } from './Invitation';
import { handleCueClick } from './openChat';

const HEALING_SKILL = 4;
const traceParams = { event: 'chat_cure_page' };

/** Whom one can confide in. As a section of 探索 it stands below that tab's own bar. */
export function ChatCure({ isSection }: { isSection?: boolean }) {
  const isNew = useAppSelector(({ userInfo }) => userInfo.emotionNewUser);
  // Runs before the choice between guide and content, as hooks must, so the lists are also fetched
  // behind the guide and can be there when `isNew` turns false.
  const { banner, healers, counsellors, hasFailed, fetchData } = useConfidants();
  const { bottom } = useInsets();

  // On its own screen the content pads itself by the bottom inset; as a section it leaves that
  // out.
  const content = (
    <PullRefreshScrollView onRefresh={fetchData} enableLoadMore={false}>
      <View style={[styles.content, !isSection && { paddingBottom: bottom }]}>
        <Invitation {...banner} />
        <SectionTitle title="深度咨询" />
        <View style={styles.cards}>
          {healers.map((healer) => (
            <HealerContainer key={healer.masterId} masterObj={healer} onConfide={handleCueClick} />
          ))}
          {counsellors.map(({ counselor, live }) => (
            <ProfileCard
              key={counselor.userId}
              counselor={counselor}
              live={live}
              traceParams={traceParams}
            />
          ))}
        </View>
        {hasFailed ? <ErrorState onRetry={fetchData} /> : <BottomLine />}
      </View>
    </PullRefreshScrollView>
  );

  if (isSection) {
    return (
      <Theme mode="day">
        <View style={styles.section}>
          <Dawn />
          {isNew ? <ChatNewUserGuide isSection /> : content}
        </View>
      </Theme>
    );
  }
  if (isNew) return <ChatNewUserGuide />;
  return (
    <Screen title="聊愈" backdrop={<Dawn />}>
      {content}
    </Screen>
  );
}

/** Whether the server has answered. What a reply does not bring stays as it was. */
async function ask<Content>(
  question: Promise<ApiEnvelope<Content | null>>,
  take: (content: Content) => void,
) {
  // The client tells the person of a request that fails.
  const reply = await question.catch(() => undefined);
  // Taking the content and counting as answered are separate: a successful reply with null content
  // changes nothing, yet isn't a failure.
  if (reply?.content) take(reply.content);
  return Boolean(reply?.success);
}

function useConfidants() {
  const [banner, setBanner] = useState<EmotionBanner>({});
  const [healers, setHealers] = useState<MasterInfo[]>([]);
  const [counsellors, setCounsellors] = useState<CounselorLiveItem[]>([]);
  const [hasFailed, setHasFailed] = useState(false);

  // Clears the failure first, so the error gives way while the new requests run. What was loaded
  // before stays on the page.
  function fetchData() {
    setHasFailed(false);
    // `ask` turns a rejected request into false, so one failure doesn't keep the other replies
    // from being used. A missing list is skipped, but an empty one is taken and clears what was
    // shown. One false among the three answers is enough to set the flag.
    void Promise.all([
      ask(emotionBanner(), setBanner),
      ask(getCounselorList(HEALING_SKILL), ({ list }) => list && setHealers(list)),
      ask(getChatCureList(['聊愈']), ({ records }) => records && setCounsellors(records)),
    ]).then((answered) => setHasFailed(answered.includes(false)));
  }
  useEffect(fetchData, []);

  // If the banner fails but one healer has loaded, `hasFailed` comes out false and the page ends
  // with its bottom line as usual.
  const isEmpty = !healers.length && !counsellors.length;
  return { banner, healers, counsellors, hasFailed: hasFailed && isEmpty, fetchData };
}

/**
 * The section clips its children, or the light behind it would cover the rounded upper corners.
 */
const styles = StyleSheet.create({
  section: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
  content: { paddingTop: size(16), paddingHorizontal: space.margin },
  cards: { gap: space.gap },
});
