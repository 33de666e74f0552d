/*
 * Draws the check-in poster: background, date and thought above, the user's avatar and name beside
 * a code below. `useUser` loads the profile and keeps trying until it has one. Once a background
 * is known too, `CapturePunch` lays the poster out beyond the upper edge of its parent, inside a
 * `ScreenshotView` with the key `CaptureKeys.Punch`.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { userGetInfo } from '#/api/users';
import { getTodayDate } from '#/lib/dates';
import { RoomUtils } from '#/navigation/roomUtils';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, fade, night } from '#/ui/tokens';
import { ThoughtText } from './ThoughtText';

interface Props {
  /** The background. */
  uri?: string | null;
  text?: string | null;
}

/**
 * Milliseconds between a failed request and the next; the number of tries has no limit.
 */
const RETRY = 1000;
const qrCode = `${settings.PICTURE_HOST}/mindfulness/punch-qr.png`;

function useUser() {
  const [user, setUser] = useState<Awaited<ReturnType<typeof userGetInfo>>>();
  useAskingEffect((isCurrent) => {
    // Outside `load`, so that the cleanup reaches the timer of the latest try.
    let timer: ReturnType<typeof setTimeout> | undefined;
    function load() {
      // The second argument handles only a failed request. Success stores the user and schedules
      // nothing more.
      userGetInfo().then(setUser, () => {
        // Clearing the timer cannot stop a request under way. Were it to fail after the cleanup,
        // it would set a timer that nobody clears, and the tries would go on.
        if (isCurrent()) timer = setTimeout(load, RETRY);
      });
    }
    load();
    return () => clearTimeout(timer);
  }, []);
  return user;
}

/** The poster, ready to be captured. It lies above the screen: a hidden view gives an empty picture. */
export const CapturePunch = memo(function CapturePunch({ uri, text }: Props) {
  // Called before the early return, as hooks must run on every render. The profile is thus on its
  // way even while `uri` is still missing.
  const user = useUser();
  // No half-filled poster: without a background or a user, nothing is there to capture.
  if (!uri || !user) return null;

  // Hidden from screen readers, since it repeats the page for a picture only. The day theme is
  // fixed, whatever mode the surrounding screen has.
  return (
    <View aria-hidden style={styles.above}>
      <Theme mode="day">
        <ScreenshotView captureKey={CaptureKeys.Punch} style={styles.poster}>
          <View style={styles.scene}>
            <Picture uri={uri} fit="cover" />
            <View style={styles.head}>
              <Text size={12} style={[styles.dimmed, styles.name]}>
                正念打卡
              </Text>
              <View style={styles.date}>
                <Text size={32} serif bold tone="onAction">
                  {getTodayDate('MM')}
                </Text>
                <Text size={20} serif style={styles.dimmed}>
                  /
                </Text>
                <Text size={32} serif bold tone="onAction">
                  {getTodayDate('dd')}
                </Text>
              </View>
            </View>
            <ThoughtText text={text ?? ''} />
          </View>
          <View style={styles.footer}>
            <View style={styles.avatar}>
              <Picture uri={RoomUtils.getAvatar(user.avatar)} fit="cover" />
            </View>
            <View style={styles.words}>
              <Text size={15} bold numberOfLines={1}>
                {user.nickname}
              </Text>
              <Text size={12} tone="second">
                邀您来 <Text tone="text">澄观璐米</Text> 探索未知的自己
              </Text>
            </View>
            <View style={styles.code}>
              <Picture uri={qrCode} />
            </View>
          </View>
        </ScreenshotView>
      </Theme>
    </View>
  );
});

/**
 * `bottom: '100%'` sets the poster's lower edge on the parent's upper one. Of its 630 units of
 * height the scene takes 542, and `flex: 1` leaves the footer the other 88. The head is positioned
 * absolutely, so the thought is centred in the whole scene.
 */
const styles = StyleSheet.create({
  above: { position: 'absolute', bottom: '100%', left: 0 },
  poster: { width: size(375), height: size(630), overflow: 'hidden', backgroundColor: day.card },
  scene: { height: size(542), justifyContent: 'center', backgroundColor: night.page },
  head: { position: 'absolute', top: size(24), left: size(24) },
  name: { letterSpacing: size(3) },
  date: { flexDirection: 'row', alignItems: 'baseline', gap: size(5) },
  dimmed: { color: fade(day.onAction, 0.55) },
  footer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
    paddingHorizontal: size(20),
  },
  avatar: { width: size(40), height: size(40), borderRadius: size(20), overflow: 'hidden' },
  words: { flex: 1 },
  code: { width: size(56), height: size(56) },
});
