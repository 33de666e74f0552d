/*
 * Asks the counsellor whether a user may take the seat, for as long as roomData.zhuDongId holds a
 * request. An answer, or the end of the countdown, leads to handleCancel, which empties that field
 * and so hides the dialog. A request that arrives during a paid answer goes through two questions,
 * and turning it down sends the requester a message in place of a refusal. Other requests get a
 * single question.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { countMax } from '#/api/constants';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { ignore } from '../engine/stay';
import { ANONYMOUS_NAME, MemberAvatar } from '../MemberAvatar';
import { getMemberByAccount, neVoiceRoomKit, roomManager } from '../roomManager';
import type { RoomData } from '../types';
import { foldKeyboard } from './foldKeyboard';
import { type DialogContent, Emblem, Halo, RoomDialog } from './RoomDialog';
import { useTimeToAnswer } from './useTimeToAnswer';

type SeatRequest = NonNullable<RoomData['zhuDongId']>;

/** A counsellor in the middle of a paid question has less time to decide. */
const SECONDS_WHILE_ANSWERING = 30;

/**
 * False without a request as well, so the countdown is then given countMax.
 */
const isAnswering = (request?: SeatRequest) => request?.inSolutionQuestionStatus === 1;

const log = (action: string) => roomManager.voiceRoomLog('ShenQingShangmai', action);

function handleCancel() {
  log('handleCancel');
  roomManager.set({ zhuDongId: undefined });
}

/** `auto`: the time ran out. The requester's own timeout then ends the request on their side. */
function rejectSeatRequest(request: SeatRequest, auto: boolean) {
  log('rejectSeatRequest');
  const { account } = request;
  // The request is put off here, not refused: the kit is not called and delMic is left out, so the
  // requester keeps their entry in micPositionInfoes.
  if (isAnswering(request)) {
    roomManager.sendMessage({ type: 'microphone', ext: { cancelSeatRequestAccount: account } });
    showToast('用户正在排麦中，请尽快完成作答。');
  } else if (auto) {
    roomManager.delMic(account);
  } else {
    // Not awaited, and a failure is swallowed: the entry goes and the dialog closes whether or not
    // the kit could refuse.
    neVoiceRoomKit.rejectSeatRequest({ account }).catch(ignore);
    roomManager.delMic(account);
    roomManager.sendMessageAndReceive({ type: 'microphone', ext: { auto, account } });
  }
  handleCancel();
}

/**
 * Serves the single question and the second of the two. The dialog closes at once, without waiting
 * for the kit's reply.
 */
function approveSeatRequest({ account }: SeatRequest) {
  log('approveSeatRequest');
  neVoiceRoomKit.approveSeatRequest({ account }).catch(ignore);
  RoomUtils.removeRoute('QuestionAndAnswerDetail');
  handleCancel();
}

/** Who asks for what. Of an anonymous guest nothing is even looked up. */
function requester({ account, seatIndex }: SeatRequest) {
  // Seat 2 is the anonymous one. With member left undefined, neither the name nor the avatar's
  // address gets into what is drawn.
  const anonymous = seatIndex === 2;
  const member = anonymous ? undefined : getMemberByAccount(account);
  const isFirstLink = roomManager
    .getXv()
    .find((entry) => entry.yxUserId === account)?.firstMicroPhone;
  return {
    picture: (
      <>
        <Halo>
          <MemberAvatar avatar={member?.avatar} anonymous={anonymous} size={64} />
        </Halo>
        {isFirstLink ? (
          <View style={styles.first}>
            <Text size={10} bold>
              首次连麦
            </Text>
          </View>
        ) : null}
      </>
    ),
    title: (
      <Text>
        <Text tone="action">{anonymous ? ANONYMOUS_NAME : (member?.name ?? '')}</Text>
        {` 请求${anonymous ? '1v1匿名连麦' : '公开连麦'}，是否接受?`}
      </Text>
    ),
  };
}

/** Shows the counsellor a user's request for the seat. */
export function ShenQingShangmai() {
  const request = roomManager.roomData.zhuDongId;
  // Giving up a paid question is asked about twice; the second question has its own countdown.
  const [askedAgain, askAgain] = useState<{ request: SeatRequest }>();
  // Compared by identity: a new request object, even from the same account, starts again at the
  // first question.
  const confirmation = request && askedAgain?.request === request ? askedAgain : undefined;
  // Once asked again, the subject is the wrapper and no longer the request, which restarts the
  // count: with 20 seconds left, 去连麦 brings it back to 30. Running out rejects with `auto` set, at
  // either question.
  const secondsLeft = useTimeToAnswer(
    confirmation ?? request,
    isAnswering(request) ? SECONDS_WHILE_ANSWERING : countMax,
    () => request && rejectSeatRequest(request, true),
  );

  useEffect(() => {
    if (request) foldKeyboard();
  }, [request]);

  function question(request: SeatRequest): DialogContent {
    const reject = () => rejectSeatRequest(request, false);
    const approve = () => approveSeatRequest(request);
    if (!isAnswering(request)) {
      return {
        ...requester(request),
        left: { title: `拒绝(${secondsLeft})`, onPress: reject },
        right: { title: '接受', onPress: approve },
      };
    }
    const badge = secondsLeft > 0 ? `${secondsLeft}s后失效` : undefined;
    if (confirmation) {
      // "确定" lies where "去连麦" was: a double tap must not give up the paid question.
      const disabled = secondsLeft === SECONDS_WHILE_ANSWERING;
      // 取消 does not lead back to the first question: like 继续作答 it sends the message and closes the
      // dialog. 确定 is disabled while the count reads 30 and is freed at 29.
      return {
        picture: <Emblem icon={TriangleAlert} color={day.warm} />,
        title: '此操作将会结束本次提问单权益，流转给其他咨询师',
        left: { title: '取消', onPress: reject },
        right: { title: '确定', onPress: approve, badge, disabled },
      };
    }
    // Approves nothing yet: a fresh wrapper around the same request brings up the second question.
    const confirm = () => {
      log('approveSeatRequest');
      askAgain({ request });
    };
    return {
      ...requester(request),
      left: { title: '继续作答', onPress: reject },
      right: { title: '去连麦', onPress: confirm, badge },
    };
  }

  return <RoomDialog visible={Boolean(request)} {...(request && question(request))} />;
}

const styles = StyleSheet.create({
  first: {
    marginTop: size(-16),
    paddingHorizontal: size(8),
    paddingVertical: size(1),
    borderRadius: size(9),
    backgroundColor: day.gold,
  },
});
