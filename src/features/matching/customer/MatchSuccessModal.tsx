import { useEffect, useState } from 'react';
import { Halo, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import { isSameId } from '#/lib/ids';
import { RoomUtils } from '#/navigation/roomUtils';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { Text } from '#/ui/Text';
import { type MatchResult, matchingManager } from '../matchingManager';

const TAG = 'MatchSuccessModal';

/** False: the customer is not in the room, and another try may bring them in. */
async function enterRoom(liveId: string) {
  LogUtils.print(TAG, '进入直播间', liveId);
  // The match is paid for, so it counts on whatever page.
  if (!isSameId(roomManager.liveId, liveId))
    return roomManager.goRoom(liveId, '', false, { isWanted: () => true });
  RoomUtils.backToRoom();
  void roomManager.checkAuto({ forceRefresh: true, time: 3 });
  return true;
}

/** Takes a matched customer into the room at once, and says to whom they have come. */
export function MatchSuccessModal() {
  const [match, setMatch] = useState<MatchResult>();
  const [hasFailed, setFailed] = useState(false);
  const attempts = useLatestCall();

  async function enter(result: MatchResult, isAgain = false) {
    const isLatest = attempts.begin();
    setFailed(false);
    if ((await enterRoom(result.liveId)) || !isLatest()) return;
    showToast('进入直播间失败，请重试');
    if (isAgain) return;
    setFailed(true);
    // They may have closed it meanwhile, and it is their way in.
    setMatch(result);
  }

  useEffect(() => {
    function follow() {
      const isShown = matchingManager.isShowingMatchSuccessModal();
      const result = isShown ? matchingManager.getMatchResult() : undefined;
      setMatch(result);
      if (result) void enter(result);
    }
    follow();
    return matchingManager.addListener(follow);
  }, []);

  const close = () => matchingManager.hideMatchSuccessModal();
  const confirm = () => {
    close();
    if (match && hasFailed) void enter(match, true);
  };
  const { nickname, avatar } = match?.hostInfo ?? {};
  const name = nickname || '咨询师';
  return (
    <RoomDialog
      visible={Boolean(match)}
      zooms
      onOutside={close}
      onBackKey={close}
      picture={
        <Halo>
          <Avatar uri={RoomUtils.getAvatar(avatar)} name={name} size={64} round />
        </Halo>
      }
      title={
        <Text>
          与<Text tone="action">{` ${name} `}</Text>匹配成功
        </Text>
      }
      text="请认真聆听咨询师提供的解答"
      right={{ title: '我知道了', onPress: confirm }}
    />
  );
}
