/*
 * Draws one turn of the counsellor's: the portrait with name and notice, then a bubble for each
 * message. The portrait depends on microStatus, where anything above 0 counts as live. That one
 * number decides the ring, the size of the picture, the spoken label and where a tap leads, while
 * the badge is looked up separately by its exact value.
 */
import { StyleSheet, View } from 'react-native';
import { AudioTextCard, bubbleOf } from '#/features/questions/audio/AudioTextCard';
import { isCounsellor, type PreparedTurn } from '#/features/questions/record';
import { Author } from '#/features/questions/turns/Author';
import { roomManager } from '#/features/room/roomManager';
import { SoundBars } from '#/features/room/SoundBars';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

/** A turn of the counsellor's. */
export const ConsultantInfo = ({ turn: { userInfo, notice, details } }: { turn: PreparedTurn }) => (
  <View style={styles.turn}>
    <Author
      portrait={<Portrait userInfo={userInfo} />}
      nickname={userInfo?.nickname}
      notice={notice}
    />
    {details.map((detail) => (
      <AudioTextCard key={detail.id} {...bubbleOf(detail)} />
    ))}
  </View>
);

/** Leads to where the counsellor is now: the live room, or else the counsellor's page. */
function Portrait({ userInfo }: Pick<PreparedTurn, 'userInfo'>) {
  // Both userInfo and its microStatus may be missing; the status then counts as 0, which is not
  // live.
  const { userId, avatar, nickname } = userInfo ?? {};
  const microStatus = userInfo?.microStatus ?? 0;
  const isLive = microStatus > 0;

  // A tap does nothing for someone without an id or who is not a counsellor, though the portrait
  // is drawn all the same.
  function visit() {
    if (!userId || !isCounsellor(userInfo)) return;
    if (isLive) void roomManager.gotoLiveByUserId(userId);
    else NavigationService.navigate('TalentIndex', { masterUserId: userId });
  }

  // A live picture shrinks from 56 to 48 so that the ring, 2 thick, fits around it in the same box
  // of 56 and the name beside it does not shift.
  return (
    <Touch
      label={`${nickname ?? '咨询师'}的${isLive ? '直播间' : '主页'}`}
      onPress={visit}
      style={[styles.portrait, isLive && styles.ring]}
    >
      <Avatar uri={avatar} name={nickname} size={isLive ? 48 : 56} round />
      <MicroStatus status={microStatus} />
    </Touch>
  );
}

/**
 * Keyed by microStatus. A status of 3 would still get the ring and lead to the live room, but no
 * badge.
 */
const badges: Record<number, { text: string; colors: string }> = {
  1: { text: '可连麦', colors: `#A47BFF, ${day.action}` },
  2: { text: '连麦中', colors: `#F58A7B, ${day.danger}` },
};

function MicroStatus({ status }: { status: number }) {
  const badge = badges[status];
  if (!badge) return null;
  return (
    <View style={[styles.badge, gradient(`linear-gradient(90deg, ${badge.colors})`)]}>
      <SoundBars color={day.onAction} height={8} />
      <Text size={10} tone="onAction" numberOfLines={1}>
        {badge.text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  turn: { gap: size(10) },
  portrait: { width: size(56), height: size(56), alignItems: 'center', justifyContent: 'center' },
  ring: { borderRadius: size(28), borderWidth: size(2), borderColor: day.action },
  badge: {
    position: 'absolute',
    bottom: -size(6),
    width: size(62),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(3),
    borderRadius: size(8),
  },
});
