/*
 * Shows the followed feed under a two-tab bar, with a button to publish and a bubble of text from
 * the server. The tab can be set by a press, by a command, or by route params. Params are used
 * once: they set the tab here, go on to the square over the command bus, and are then cleared.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { getCommunityPostConfigApi } from '#/api/posts';
import { FUNCTION_KEY_COMMUNITY_LIST_CURRENT_TAB, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { logger } from '#/shell/logger';
import { TopStatusBarPlaceholder } from '#/ui/safeArea';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';
import { changeTabKey, hostKey } from '../feed/keys';
import { publish } from '../openEditor';
import { PublishButton } from '../PublishButton';
import { FollowScreen } from './FollowScreen';

interface Params {
  /** 0 is "关注". */
  activeTab?: number;
  /** Both are passed on to the square, wherever that is shown. */
  squareTab?: number;
  postId?: Id;
}

/**
 * The title doubles as the value, so every caller that sets the tab, such as the "更多" link in
 * `FollowScreen`, has to send exactly one of these two texts.
 */
const tabs = ['关注', '广场'].map((title) => ({ title, value: title }));

/** The feed of those whom one follows, beside a tab that leaves room for the square. No route shows it. */
export function CommunityList() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<{ list: Params | undefined }>>();
  const { activeTab, squareTab, postId } = params ?? {};
  const [tab, setTab] = useState('广场');
  const [message, setMessage] = useState<string | null>();

  // Asks again whenever the params object changes. A failure is only logged, and an answer without
  // content leaves the bubble as it was.
  useEffect(() => {
    getCommunityPostConfigApi().then(
      ({ content }) => content && setMessage(content.message),
      (error) => logger.error('Failed to fetch post config:', error),
    );
  }, [params]);

  useEffect(() => FunctionUtils.register(FUNCTION_KEY_COMMUNITY_LIST_CURRENT_TAB, setTab), [tab]);

  useEffect(() => {
    // `??` passes over undefined but not 0, so `activeTab: 0` counts as given. This check also
    // ends the second run, which clearing the params sets off.
    if ((activeTab ?? squareTab ?? postId) === undefined) return;
    // Only 0 means the followed feed; any other number leads to the square.
    if (activeTab !== undefined) setTab(activeTab === 0 ? '关注' : '广场');
    // The square's tabs are named by tool type as text, so 2 is sent as "2". No second argument is
    // given, so its tab bar also turns the feed.
    if (squareTab !== undefined) FunctionUtils.invoke(changeTabKey('scene'), String(squareTab));
    // Sent after `squareTab`: if both are given, the release command is the later one, and it
    // turns to the tab of type 0 if there is one.
    if (postId !== undefined) FunctionUtils.invoke(hostKey('scene'), { postId, tool: { type: 0 } });
    // Without clearing, coming back with the same values would leave the dependencies equal and
    // the effect would not run: a second `activeTab: 0` would do nothing.
    navigation.setParams({
      activeTab: undefined,
      squareTab: undefined,
      postId: undefined,
    } as never);
  }, [activeTab, squareTab, postId]);

  // Only a press is reported. Params and commands call `setTab` directly and so send no report.
  function choose(title: string) {
    setTab(title);
    reportBuryingPoint('community_top_tab_switch', { top_tab_type: title === '关注' ? 2 : 1 });
  }

  // `FollowScreen` stays mounted under both tabs and is merely told whether it is active. The
  // bubble needs a message that is not empty and a user who is not a teacher.
  return (
    <View style={[styles.page, gradient(`linear-gradient(180deg, #EBE2FD, ${day.page} 30%)`)]}>
      <TopStatusBarPlaceholder useIos />
      <UnderlineTabs items={tabs} value={tab} onPress={choose} style={styles.bar} />
      <FollowScreen active={tab === '关注'} />
      {message && !identityIsTeacher() ? (
        <View style={styles.bubble}>
          <Text size={12} tone="action" numberOfLines={1}>
            {message}
          </Text>
        </View>
      ) : null}
      <PublishButton onPress={publish} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  bar: { width: size(120) },
  bubble: {
    position: 'absolute',
    right: size(20),
    bottom: size(92),
    maxWidth: size(200),
    paddingHorizontal: size(12),
    paddingVertical: size(6),
    borderRadius: size(15),
    backgroundColor: day.card,
    boxShadow: `0 2px 10px ${fade(day.text, 0.12)}`,
  },
});
