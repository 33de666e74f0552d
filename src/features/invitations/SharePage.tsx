/*
 * Lays out the invitation page from what `useInvitation` returns. Newcomers also get a countdown
 * and their tasks; the steps of an invitation and the records are there for both kinds of user.
 * The button at the bottom and the buttons of the tasks share one handler, which opens the popup
 * at the end of the tree through a ref.
 */
import { Image } from 'expo-image';
import Send from 'lucide-react-native/icons/send';
import { StyleSheet, View } from 'react-native';
import { SharePopup } from '#/features/sharing/SharePopup';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { fade, night, radius } from '#/ui/tokens';
import { Countdown } from './Countdown';
import { FlowPanel, RecordPanel, TaskPanel } from './panels';
import { useInvitation } from './useInvitation';

/** Invites friends. Who is still new has tasks, and a time in which to do them. */
export function SharePage({ isNewbie = false }: { isNewbie?: boolean }) {
  // `sheet` must stay attached to the `SharePopup` below: the hook calls `show` on it with `?.`,
  // so without the ref a tap would silently open nothing.
  const { tasks, records, sheet, handleShareCircle } = useInvitation(isNewbie);
  return (
    <Screen
      title=""
      deep
      scroll
      backdrop={<StarRing size={size(320)} style={styles.ring} />}
      bottom={
        <Button
          title="去邀请"
          icon={<Send size={size(18)} color={night.onAction} strokeWidth={1.8} />}
          onPress={handleShareCircle}
        />
      }
    >
      <View style={styles.title}>
        <Text size={28} serif bold tone="gold" role="heading">
          {'邀请好友\n一起看见自己'}
        </Text>
        {isNewbie && <Countdown />}
      </View>
      <View style={[styles.gift, !isNewbie && styles.tall]}>
        <Image source={`${settings.PICTURE_HOST}/tarot/img/3.png`} style={styles.present} />
        <View style={styles.grow}>
          <Text size={17} bold serif tone="gold">
            星图大礼包
          </Text>
          <Text tone="second">每邀请一位新朋友，你就多一次免费的 AI 解读</Text>
        </View>
      </View>
      {isNewbie && <TaskPanel tasks={tasks} onShare={handleShareCircle} />}
      <FlowPanel />
      <RecordPanel records={records} />
      <Theme mode="day">
        <SharePopup ref={sheet} />
      </Theme>
    </Screen>
  );
}

/**
 * `tall` comes after `gift` in the style list and changes just the vertical padding: 32 above and
 * below instead of 12, while the sides keep their 12. The negative offsets of `ring` push part of
 * it past the top and right edges.
 */
const styles = StyleSheet.create({
  ring: { position: 'absolute', top: size(-30), right: size(-120), opacity: 0.3 },
  title: { paddingHorizontal: size(8), paddingTop: size(8), paddingBottom: size(24) },
  gift: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    padding: size(12),
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: fade(night.gold, 0.4),
    backgroundColor: fade(night.page, 0.5),
  },
  tall: { paddingVertical: size(32) },
  present: { width: size(80), height: size(80) },
  grow: { flex: 1, gap: size(2) },
});
