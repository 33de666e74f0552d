/*
 * Draws the room's top bar and ties the room's upkeep to it: a refresh whenever the screen comes
 * into focus, a toast when the connection drops, and the back key. The counsellor and the
 * listeners get the same bar with small differences: the last button's icon and label, and the
 * follow button, which is for listeners who don't follow yet. What the bar shows is read from the
 * room manager on each draw, and presses go back to it.
 */
import { useFocusEffect } from '@react-navigation/native';
import Minimize2 from 'lucide-react-native/icons/minimize-2';
import Power from 'lucide-react-native/icons/power';
import Share2 from 'lucide-react-native/icons/share-2';
import X from 'lucide-react-native/icons/x';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { glass } from '../glass';
import { Audience } from './Audience';
import { handlePowerPress } from './backChain';

/** The top bar: whose room it is, who listens, and the ways out. */
export function HeaderList() {
  const { isHost } = roomManager;
  const { disconnected } = roomManager.roomData;

  // Here and not on the screen, which is open before the room has been joined.
  useFocusEffect(
    useCallback(() => {
      // The empty dependency list keeps this callback the same between draws. A new one each time
      // would make the focus effect run again, and refresh the room, on every draw.
      if (roomManager.roomInfo) void roomManager.refresh();
      else RoomUtils.removeRoom();
    }, []),
  );
  // The back key and the last button share one handler, so both ways out behave alike.
  useBackKey(handlePowerPress);
  // Runs when the flag changes and not on each draw, so one loss gives one toast; the return of
  // the connection is silent.
  useEffect(() => {
    if (disconnected) showToast('网络状态不佳');
  }, [disconnected]);

  // Spread into all three buttons. The last one sets its size after the spread, which lets the X
  // be drawn at 23 instead of 20.
  const button = { size: 20, style: styles.button };
  return (
    <View style={styles.bar}>
      <Counsellor />
      <Audience />
      <IconButton icon={Share2} label="分享" onPress={() => roomManager.shareRoom()} {...button} />
      <IconButton icon={Minimize2} label="小窗" onPress={() => roomManager.narrow()} {...button} />
      <IconButton
        icon={isHost ? Power : X}
        label={isHost ? '关闭直播间' : '离开直播间'}
        onPress={handlePowerPress}
        {...button}
        size={isHost ? 20 : 23}
      />
    </View>
  );
}

function Counsellor() {
  const { isHost, roomInfo } = roomManager;
  // The empty object lets the names be read while there is no room info; they are then undefined.
  const { avatar, nickname, userId } = roomInfo?.counselor ?? {};
  const offersFollow = !isHost && !roomManager.roomData.isFollow;

  // True from the press until the request ends, so that a second press can't start another.
  const [asking, setAsking] = useState(false);

  function follow() {
    if (!roomInfo) return;
    setAsking(true);
    // `finally` frees the button after a failure too, when the user may want to press again.
    void roomManager.follow(roomInfo.liveRecord.hostUserId).finally(() => setAsking(false));
    // Reported at the press, whatever becomes of the request.
    reportBuryingPoint('live_room_click_header_follow', {
      counselor_name: nickname,
      counselor_userId: userId,
    });
  }

  return (
    <View style={[styles.pill, !offersFollow && styles.gap]}>
      <Touch
        label="咨询师资料"
        disabled={isHost}
        onPress={() => roomManager.switchExpertDetail()}
        style={styles.target}
      >
        <MemberAvatar avatar={avatar} size={32} />
      </Touch>
      <View style={styles.words}>
        <Text size={13} bold numberOfLines={1} role="heading" style={styles.name}>
          {RoomUtils.getName(nickname)}
        </Text>
        <Text size={10} tone="second" numberOfLines={1} style={styles.popularity}>
          {`${roomInfo?.liveChange?.renQiNum ?? 0}人气`}
        </Text>
      </View>
      {offersFollow && (
        <Touch onPress={follow} disabled={asking} style={styles.target}>
          <View style={styles.follow}>
            <Text size={12} bold tone="onAction">
              关注
            </Text>
          </View>
        </Touch>
      )}
    </View>
  );
}

/**
 * The pill and its words may shrink, so a long name is cut to its one line and leaves room for the
 * faces and buttons.
 */
const styles = StyleSheet.create({
  bar: { height: 52, flexDirection: 'row', alignItems: 'center', paddingLeft: size(6) },
  pill: {
    ...glass,
    height: size(40),
    borderRadius: size(20),
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
  },
  gap: { paddingRight: size(16) },
  target: { minHeight: touch, justifyContent: 'center', paddingHorizontal: size(3) },
  words: { flexShrink: 1, marginLeft: size(3) },
  name: { lineHeight: size(17) },
  popularity: { lineHeight: size(14) },
  follow: {
    width: size(40),
    height: size(24),
    marginHorizontal: size(4),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: night.action,
  },
  button: { minWidth: size(36) },
});
