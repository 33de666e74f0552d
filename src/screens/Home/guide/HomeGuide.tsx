/*
 * Shows the offer that `homeGuideManager` holds and hides it when the count falls below zero. The
 * manager owns the countdown and the config; this component only hands it a callback, and each
 * reported count draws the ring anew. Closing or accepting goes back through the manager, whose
 * negative count then takes the card away. The parent may pass a setter to hear when the card
 * comes and goes.
 */
import { memo, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { GuideRecommendation } from '#/api/home';
import { handleAppMessage } from '#/features/links';
import { RoomUtils } from '#/navigation/roomUtils';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { getTokenInfo } from '#/session/tokenInfo';
import { Hero } from '#/ui/Hero';
import { nativeDriver } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { CircularProgressBar } from './CircularProgressBar';
import { homeGuideManager, IDLE } from './homeGuideManager';

/** Rises at the bottom of the home tab with a counsellor who is live, and runs out by itself. */
export function HomeGuide({ setShowHomeGuide }: { setShowHomeGuide?: (shows: boolean) => void }) {
  const { userId } = getTokenInfo();
  // The manager reports numbers only, so its negative states arrive here as counts too.
  const [count, setCount] = useState(IDLE);
  const [slide] = useState(() => new Animated.Value(100));
  // Read anew at each draw. The manager sets it before it reports the first count, so the draw
  // which that count causes already finds the offer.
  const { config } = homeGuideManager;
  // Zero still counts as showing: the manager closes only once less than nothing is left.
  const shows = count >= 0;

  // `init` gives back its own cleanup, so a change of user clears the waiting timer before the
  // next round starts.
  useEffect(() => homeGuideManager.init(userId, setCount), [userId]);
  // Hangs on `shows` and not on `count`; otherwise the slide would start again and the parent be
  // told at every tick.
  useEffect(() => {
    if (!shows) return;
    setShowHomeGuide?.(true);
    Animated.timing(slide, {
      toValue: 0,
      duration: 300,
      easing: Easing.elastic(1),
      useNativeDriver: nativeDriver,
    }).start();
    // Runs when the count turns negative and also when the card is unmounted in the middle of a
    // countdown, so the parent is not left believing that it shows.
    return () => setShowHomeGuide?.(false);
  }, [shows]);

  // The config outlives a closed offer, so it cannot tell by itself whether to draw.
  if (!shows || !config) return null;
  return (
    <Animated.View
      pointerEvents="box-none"
      style={[styles.guide, { transform: [{ translateY: slide }] }]}
    >
      <Touch label="关闭邀请" onPress={() => homeGuideManager.close()} style={styles.close}>
        <CircularProgressBar progress={count} max={config.consultantInfo?.countdown ?? count} />
      </Touch>
      <Invitation config={config} />
    </Animated.View>
  );
}

/** Stays as it is while the ring is drawn twenty times a second. */
const Invitation = memo(function Invitation({ config }: { config: GuideRecommendation }) {
  // The manager keeps the same config object through a countdown, which is what lets `memo` skip
  // the ticks. A copy made per tick would undo that.
  const { consultantInfo, buttonConfig } = config;

  function accept() {
    handleAppMessage({ activityName: buttonConfig?.target });
    homeGuideManager.close();
    reportBuryingPoint('homepage_live_room_guiding_card_click', { type: 'go_room' });
  }

  return (
    <View style={styles.shadow}>
      <Hero style={styles.card}>
        <View style={styles.avatar}>
          <Picture uri={RoomUtils.getAvatar(consultantInfo?.avatar)} fit="cover" />
        </View>
        <View style={styles.texts}>
          <Text size={15} bold numberOfLines={1}>
            {consultantInfo?.liveTitle}
          </Text>
          <Text size={12} numberOfLines={1}>
            {RoomUtils.getName(consultantInfo?.nickname)} <Text tone="second">邀请你连麦</Text>
          </Text>
        </View>
        <Touch onPress={accept} hitSlop={4} style={styles.button}>
          <Text bold numberOfLines={1} style={styles.caption}>
            {buttonConfig?.text}
          </Text>
        </Touch>
      </Hero>
    </View>
  );
});

/**
 * The paddings of `close` belong to its touch area: around the ring of 24 they make it 20 + 24
 * wide and 14 + 24 + 6 high, so 44 each way.
 */
const styles = StyleSheet.create({
  guide: { position: 'absolute', left: size(8), right: size(8), bottom: size(8) },
  close: {
    alignSelf: 'flex-end',
    paddingTop: size(14),
    paddingLeft: size(20),
    paddingBottom: size(6),
  },
  shadow: { borderRadius: size(12), boxShadow: '0 6px 20px rgba(33, 32, 54, 0.3)' },
  card: {
    minHeight: size(80),
    paddingHorizontal: size(12),
    paddingTop: 0,
    paddingBottom: 0,
    borderRadius: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
  },
  avatar: { width: size(56), height: size(56), borderRadius: size(8), overflow: 'hidden' },
  texts: { flex: 1, gap: size(4) },
  button: {
    width: size(94),
    height: size(36),
    borderRadius: size(18),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.card,
  },
  caption: { color: day.action },
});
