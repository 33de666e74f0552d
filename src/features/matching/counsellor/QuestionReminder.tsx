/*
 * Shows one dialog for the reminders held in questionReminderManager's cache, worded for a single
 * question or for several. The cache is a plain field, so the dialog redraws when the registered
 * function key is invoked or when it empties the cache itself. Answering empties the cache, leaves
 * an open room and then opens the question or the order list. While someone is on the seat, the
 * single button just dismisses the reminder.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import { useEffect, useReducer } from 'react';
import { Emblem, Halo, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import {
  FUNCTION_KEY_IV,
  FUNCTION_KEY_QUESTION_REMINDER,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { Avatar } from '#/ui/Avatar';
import { questionReminderManager } from './reminders';

/** Tells a counsellor of new questions, over whatever page is open. */
export function QuestionReminder() {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_QUESTION_REMINDER, redraw), []);

  const { cache } = questionReminderManager;
  // With two or more reminders this is undefined, which selects the general text and the order
  // list.
  const only = cache.length === 1 ? cache[0] : undefined;
  const isConsulting = Boolean(roomManager.roomData.seatMember);

  function handleClose() {
    roomManager.voiceRoomLog('QuestionReminder', 'handleClose');
    roomManager.voiceRoomLog('QuestionReminder', 'clear');
    questionReminderManager.cache = [];
    redraw();
  }

  function onClick() {
    roomManager.voiceRoomLog('QuestionReminder', 'onClick');
    // Emptying the cache first is fine, since `only` and isConsulting keep their values from the
    // render that drew the button.
    handleClose();
    if (isConsulting) return;
    // The room is left before the push, so the new page does not open on top of it.
    if (roomManager.roomInfo) RoomUtils.removeRoom();
    // Going back to an open one would close the question that is being answered above it.
    if (only) NavigationService.push('QuestionAndAnswerDetail', { questionId: only.questionId });
    else RoomUtils.push('MineOrder');
    FunctionUtils.invoke(FUNCTION_KEY_IV);
  }

  return (
    <RoomDialog
      visible={cache.length > 0 && roomManager.identityIsTeacher()}
      onBackKey={handleClose}
      picture={
        only ? (
          <Halo>
            <Avatar uri={RoomUtils.getAvatar(only.avatar)} name={only.nickname} size={64} round />
          </Halo>
        ) : (
          <Emblem icon={BellRing} />
        )
      }
      title={
        only
          ? `${only.nickname ?? ''}向你提问，请在30分钟内提交解读结果`
          : '多名用户向你提问，请及时提交解读结果'
      }
      left={isConsulting ? undefined : { title: '稍后处理', onPress: handleClose }}
      right={{ title: isConsulting ? '稍后处理' : '去解答', onPress: onClick }}
    />
  );
}
