import { useEffect, useState } from 'react';
import { Halo, RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { roomManager } from '#/features/room/roomManager';
import { isSameId } from '#/lib/ids';
import { RoomUtils } from '#/navigation/roomUtils';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { type MatchResult, matchingManager } from '../matchingManager';

const TAG = 'MatchSuccessModal';

async function enterRoom(liveId: string) {
  LogUtils.print(TAG, '进入直播间', liveId);
  try {
    // The match is paid for, so it counts on whatever page.
    if (!isSameId(roomManager.liveId, liveId))
      return await roomManager.goRoom(liveId, '', false, { isWanted: () => true });
    RoomUtils.backToRoom();
    roomManager
      .checkAuto({ forceRefresh: true, time: 3 })
      .catch((error) => LogUtils.printError(TAG, error));
  } catch (error) {
    LogUtils.printError(TAG, error);
    showToast('进入直播间失败，请重试');
  }
}

/** Takes a matched customer into the room at once, and says to whom they have come. */
export function MatchSuccessModal() {
  const [hostInfo, setHostInfo] = useState<MatchResult['hostInfo']>();
  useEffect(() => {
    function follow() {
      const isShown = matchingManager.isShowingMatchSuccessModal();
      const result = isShown ? matchingManager.getMatchResult() : undefined;
      setHostInfo(result?.hostInfo);
      if (result) void enterRoom(result.liveId);
    }
    follow();
    return matchingManager.addListener(follow);
  }, []);

  const close = () => matchingManager.hideMatchSuccessModal();
  const name = hostInfo?.nickname || '咨询师';
  return (
    <RoomDialog
      visible={Boolean(hostInfo)}
      zooms
      onOutside={close}
      onBackKey={close}
      picture={
        <Halo>
          <Avatar uri={RoomUtils.getAvatar(hostInfo?.avatar)} name={name} size={64} round />
        </Halo>
      }
      title={
        <Text>
          与<Text tone="action">{` ${name} `}</Text>匹配成功
        </Text>
      }
      text="请认真聆听咨询师提供的解答"
      right={{ title: '我知道了', onPress: close }}
    />
  );
}
