/*
 * Offers a choice about a counsellor: remind them to come online, or look for somebody else. Other
 * code opens the dialog by invoking the registered function key with a target. While it is open,
 * the counsellor's room is looked up at intervals, and once one is found the text and buttons
 * switch to joining it. The two buttons keep the same handlers, which read `isOnline` to decide
 * what to do.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import Radio from 'lucide-react-native/icons/radio';
import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { counselorReminderOnline } from '#/api/counsellors';
import { sendCustomizeMsg } from '#/api/messaging';
import {
  FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { showToast } from '#/shell/toast';
import { day } from '#/ui/tokens';
import { roomManager } from '../roomManager';
import { type DialogContent, Emblem, RoomDialog } from './RoomDialog';

/** The counsellor, and the private chat with them. */
interface Target {
  userId?: Id;
  sessionId: string;
}

const CHECK_EVERY = 2000;

/**
 * The message carries both wordings: `me` speaks to the one who sent the reminder, `that` to the
 * one who received it.
 */
const notice = JSON.stringify({
  messageType: 10003,
  data: { me: '您已提醒对方上线', that: '对方已提醒您上线' },
});

const log = (action: string) => roomManager.voiceRoomLog('ConsultantOnlineReminderModal', action);

/** Whether the counsellor has been seen in an open room since the dialog was opened for them. */
function useIsOnline(target?: Target) {
  const [seenOnline, setSeenOnline] = useState<Target>();

  useEffect(() => {
    const userId = target?.userId;
    if (!userId) return;
    // Keeps slow lookups from overlapping. If the one started at 2 s answers at 7 s, the ticks at
    // 4 s and 6 s are skipped and the next lookup starts at 8 s.
    let isChecking = false;
    let ended = false;
    const timer = setInterval(async () => {
      if (isChecking) return;
      isChecking = true;
      try {
        const liveId = await roomManager.getLiveIdByUserId(userId);
        // Stores the target itself and not a flag, and a later lookup without a room takes it
        // back. `ended` drops answers that arrive after the target has changed.
        if (!ended) setSeenOnline(liveId ? target : undefined);
      } catch {
        // The next check is two seconds away.
      }
      isChecking = false;
    }, CHECK_EVERY);
    return () => {
      ended = true;
      clearInterval(timer);
    };
  }, [target]);

  // Compares by identity, so a sighting of an earlier target does not count for the new one.
  // Without the first check, two undefined values would be equal and mean online.
  return Boolean(target) && seenOnline === target;
}

/** What a user can do about a counsellor who has no open room. */
export function ConsultantOnlineReminderModal() {
  const [target, setTarget] = useState<Target>();
  const isOnline = useIsOnline(target);
  // The copy gives every opening a new object, even for the same counsellor, which restarts the
  // lookups. Invoking the key without a target closes the dialog.
  useEffect(
    () =>
      FunctionUtils.register(FUNCTION_KEY_MODAL_CONSULTANT_ONLINE_REMINDER, (next?: Target) =>
        setTarget(next && { ...next }),
      ),
    [],
  );

  /** A late reply leaves a dialog for somebody else open. */
  const close = () => setTarget((shown) => (shown === target ? undefined : shown));

  function goLiveList() {
    log('goLiveList');
    // Only the offline button leads to the list of rooms; online, the same handler means "later"
    // and just closes.
    if (!isOnline) RoomUtils.backTabs({ screen: 'LiveBroadcast', params: { tab: 'live' } });
    close();
  }

  async function submit() {
    log('submit');
    if (!target?.userId) return;
    if (isOnline) {
      void roomManager.gotoLiveByUserId(target.userId);
      return close();
    }
    // `close` is reached only when the request did not throw, so after an error the dialog stays
    // for another try.
    try {
      const { success, content, errorMsg } = await counselorReminderOnline(target.userId);
      // The reminder has reached the server, whatever becomes of the line in the chat.
      if (success)
        sendCustomizeMsg({ toYxUserId: target.sessionId, content: notice }).catch(() => {});
      close();
      const outcome = content || errorMsg;
      if (outcome) showToast(outcome);
    } catch (error) {
      RoomUtils.showToast(error);
    }
  }

  const content: DialogContent = isOnline
    ? {
        picture: <Emblem icon={Radio} color={day.goodText} />,
        text: '咨询师已上线，可立即连麦咨询。',
        left: { title: '稍后咨询', onPress: goLiveList },
        right: { title: '立即咨询', onPress: submit },
      }
    : {
        picture: <Emblem icon={BellRing} />,
        text: '该咨询师当前未上线，您可以给咨询师留言，咨询师上线后将第一时间通知您。',
        left: { title: '换人解答', onPress: goLiveList },
        right: { title: '喊TA上线', onPress: submit },
      };
  return (
    <RoomDialog
      visible={Boolean(target?.userId)}
      title="咨询师上线提醒"
      onOutside={close}
      onBackKey={close}
      {...content}
    />
  );
}
