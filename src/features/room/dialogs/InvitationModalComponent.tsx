/*
 * Shows one dialog for two kinds of call to the microphone. `showYaoqing` in the room data opens
 * it, and `zhudongyaoqing` selects between a reminder that the user's turn has come, with a
 * countdown, and a card that suggests a link. The handlers pass the answer to the room manager or
 * the kit and report the button to analytics.
 */
import Mic from 'lucide-react-native/icons/mic';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { countMax } from '#/api/constants';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { MemberAvatar } from '../MemberAvatar';
import { neVoiceRoomKit, roomManager } from '../roomManager';
import { foldKeyboard } from './foldKeyboard';
import { type DialogContent, Emblem, Halo, RoomDialog } from './RoomDialog';
import { useTimeToAnswer } from './useTimeToAnswer';

const log = (action: string) => roomManager.voiceRoomLog('InvitationModalComponent', action);

function handleCancel() {
  log('handleCancel');
  roomManager.switchYaoqing();
}

/**
 * The action is both the name of the room manager's method and the log entry. The call is not
 * awaited, so the dialog goes away without waiting for the answer to get through.
 */
function answerReminder(action: 'acceptSeatInvitation' | 'rejectSeatInvitation', button: string) {
  log(action);
  void roomManager[action]();
  handleCancel();
  reportBuryingPoint('live_room_click_micro_up_warn', { btn_name: button });
}

/** The user's turn in the queue has come. */
const reminder = (secondsLeft: number): DialogContent => ({
  picture: <Emblem icon={Mic} />,
  title: '上麦提醒',
  text: `【${roomManager.hostUser.name ?? ''}】的房间，已经到您的麦序了，请上麦`,
  left: {
    title: `取消(${secondsLeft})`,
    onPress: () => answerReminder('rejectSeatInvitation', '取消'),
  },
  right: { title: '立即上麦', onPress: () => answerReminder('acceptSeatInvitation', '立即上麦') },
});

function decline() {
  log('rejectSeatInvitation');
  // The kit knows of no invitation when the card was the server's idea, and refuses.
  neVoiceRoomKit.rejectSeatInvitation().catch(() => {});
  handleCancel();
  reportBuryingPoint('invite_consulting_card_reject_click');
}

/**
 * Unlike `link`, this does not call `handleCancel`; `yaoqingFree` starts with the card still up.
 */
function linkForFree() {
  log('免费连麦');
  void roomManager.yaoqingFree();
  reportBuryingPoint('live_room_click_invite', { btn_name: '免费连麦' });
}

function link() {
  log('shangmai');
  handleCancel();
  void roomManager.freeLink();
  reportBuryingPoint('live_room_click_invite', { btn_name: '立即上麦' });
}

/** Suggests a link to somebody who has only listened so far. */
function card(): DialogContent {
  const { name, avatar } = roomManager.hostUser;
  // `free` decides the right button. With a `freeMicroMin` of 5 the badge reads "可免费连麦5分钟";
  // without `free` the button starts the ordinary link and has no badge.
  const { free, roomInfo } = roomManager.roomData;
  return {
    picture: (
      <Halo>
        <MemberAvatar avatar={avatar} size={64} />
      </Halo>
    ),
    title: (
      <Text>
        <Text tone="action">{name ?? ''}</Text> 邀请您上麦
      </Text>
    ),
    text: '一对一咨询解惑',
    children: (
      <View style={styles.queue}>
        <Text size={12} tone="action">
          {`当前 ${roomInfo?.liveChange?.waitSeatMemberNum ?? 0} 人排队`}
        </Text>
      </View>
    ),
    left: { title: '暂不连麦', onPress: decline },
    right: free
      ? { title: '免费连麦', onPress: linkForFree, badge: `可免费连麦${free.freeMicroMin}分钟` }
      : { title: '立即上麦', onPress: link },
  };
}

/** Calls the user to the microphone. */
export function InvitationModalComponent() {
  // The invitation is handed to the timer only for a reminder. The suggestion card passes
  // undefined and has no countdown on its buttons.
  const { showYaoqing: invitation, zhudongyaoqing: isReminder } = roomManager.roomData;
  // At 0 nothing is answered: the counsellor's side withdraws the invitation by itself.
  const secondsLeft = useTimeToAnswer(isReminder ? invitation : undefined, countMax, () => {
    // Clears the invitation directly and not through `handleCancel`, so running out of time is not
    // logged as a press of the cancel button.
    roomManager.set({ showYaoqing: undefined });
  });

  // Runs once for each new invitation value, so the seconds ticking by do not report the exposure
  // again. Both kinds of dialog report the same event.
  useEffect(() => {
    if (!invitation) return;
    foldKeyboard();
    reportBuryingPoint('invite_consulting_card_exposure');
  }, [invitation]);

  // Built anew on each render, which is how the cancel button counts down: with 9 seconds left it
  // reads "取消(9)".
  const content = isReminder ? reminder(secondsLeft) : card();
  return <RoomDialog visible={Boolean(invitation)} {...content} />;
}

const styles = StyleSheet.create({
  queue: {
    alignSelf: 'center',
    marginBottom: size(4),
    paddingHorizontal: size(12),
    paddingVertical: size(3),
    borderRadius: size(12),
    backgroundColor: day.chosen,
  },
});
