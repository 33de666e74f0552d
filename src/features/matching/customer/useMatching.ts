/*
 * Runs a customer's matching attempt: it asks for the microphone, opens a MatchingSocket, counts
 * down 60 seconds and ends on a match, a failure, a timeout or a cancel. startMatching keeps the
 * socket and its interval together in `attempt`, and the results pass through endAttempt before
 * they are reported. A failure opens a dialog whose confirm button calls startMatching again with
 * the same question. The refs carry what must be current across awaits, while the state is for
 * drawing.
 */
import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { Permission } from '#/features/permissions/permission';
import { calculateTimestamp } from '#/lib/dates';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useSteady } from '#/ui/hooks/useSteady';
import { matchingManager } from '../matchingManager';
import { showOwnDialog } from '../ownDialog';
import { MatchingSocket } from './matchingSocket';

const MATCH_SECONDS = 60;

async function hasMicrophone() {
  try {
    // The await matters: without it a rejected request would leave the function past the catch,
    // and startMatching would reject instead of going on.
    return await Permission.requestMicrophonePermissionSync();
  } catch (error) {
    // The room asks again when the microphone is needed.
    logger.error('[useMatching]请求麦克风权限失败:', error);
    return true;
  }
}

interface Options {
  /** Whether the popup is open: no attempt begins behind a closed one. */
  visible: boolean;
  matchSuccessCb: () => void;
}

/** One attempt at a time, from the microphone's permission to its result. */
export function useMatching({ visible, matchSuccessCb }: Options) {
  const [matchIng, setMatchIng] = useState(false);
  const [time, setTime] = useState(MATCH_SECONDS);
  const [liveOrderTime, setLiveOrderTime] = useState(0);
  const [dialogVisible, setDialogVisible] = useState(false);
  const matchIngRef = useRef(false);
  const attempt = useRef<{ client?: MatchingSocket; timer?: ReturnType<typeof setInterval> }>({});
  /** One opening of the popup. */
  const opening = useRef<{ isAsking?: boolean }>(undefined);
  const steady = useSteady({ matchSuccessCb });

  useEffect(() => {
    if (!visible) return;
    // A fresh object for each opening: startMatching compares it by identity after the permission
    // request, so closing and reopening the popup meanwhile still drops the old attempt.
    opening.current = {};
    return () => {
      opening.current = undefined;
      cancelMatching();
    };
  }, [visible]);

  function endAttempt() {
    clearInterval(attempt.current.timer);
    attempt.current = {};
    matchIngRef.current = false;
    setMatchIng(false);
  }

  function cancelMatching() {
    // This must come before endAttempt, which drops the reference to the client.
    attempt.current.client?.cancelMatch();
    endAttempt();
  }

  function showFailure(questionId: Id, reason?: string | null) {
    showOwnDialog({
      title: '匹配失败',
      description: reason || '抱歉，目前匹配人数较多，立即重新匹配可优先接入',
      cancelText: '稍后再试',
      onCancel: () => setDialogVisible(false),
      confirmText: '重新匹配',
      onConfirm() {
        void startMatching(questionId);
        setDialogVisible(false);
      },
    });
  }

  const connect = (questionId: Id) =>
    new MatchingSocket({
      questionId,
      orderSuccessCb: ({ expirationTimestamp }) =>
        setLiveOrderTime(calculateTimestamp(expirationTimestamp)),
      successCb({ liveId, counselorNickname: nickname, counselorAvatar: avatar }) {
        // The countdown is stopped first, so that it cannot cancel a finished match and show a
        // failure later.
        endAttempt();
        steady.matchSuccessCb();
        matchingManager.showMatchSuccessModalForTest(liveId, { nickname, avatar });
      },
      failCb({ reason }) {
        endAttempt();
        showFailure(questionId, reason);
      },
    });

  function startCountdown(questionId: Id) {
    // Counted in a local variable, because the interval's closure would keep seeing the `time` of
    // the drawing that created it. The 60th tick brings it to 0, and cancelMatching then clears
    // this very interval, so the failure is shown once.
    let left = MATCH_SECONDS;
    setTime(left);
    return setInterval(() => {
      left -= 1;
      setTime(left);
      if (left > 0) return;
      cancelMatching();
      showFailure(questionId);
    }, 1000);
  }

  async function startMatching(questionId?: Id) {
    if (!questionId) return showToast('问题 ID 不能为空');
    const asked = opening.current;
    if (!asked || asked.isAsking || matchIngRef.current) return;
    asked.isAsking = true;
    const isAllowed = await hasMicrophone();
    asked.isAsking = false;
    // The popup was closed while the permission was being asked for, so nothing may start.
    if (asked !== opening.current) return;
    if (!isAllowed) return Permission.showCustomPermissionAlert('microphone');

    try {
      // The socket is built first: if its constructor throws, no interval has been started that
      // would have to be cleared.
      attempt.current = { client: connect(questionId), timer: startCountdown(questionId) };
      matchIngRef.current = true;
      setMatchIng(true);
    } catch (error) {
      logger.error('[useMatching]实例 MatchingSocket 失败:', error);
      showFailure(questionId);
    }
  }

  return {
    time,
    matchIng,
    matchIngRef,
    liveOrderTime,
    dialogVisible,
    setDialogVisible,
    startMatching,
    cancelMatching,
  };
}
