/*
 * Edits the remark kept for one user and saves it to the server. The sheet shows while
 * `roomData.beiZhu` is set and takes its starting text from `roomData.remark`. Saving waits for
 * the server before anything else changes; only then does it close the sheet, tell the native side
 * and update the open user card.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { counselorUserInfo, userRemarkUpsert } from '#/api/counsellors';
import { isSameId } from '#/lib/ids';
import { RoomUtils } from '#/navigation/roomUtils';
import { size, windowSize } from '#/platform/windowSize';
import { nativeSyncMethod } from '#/shell/nativeCalls';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Input } from '#/ui/Input';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { roomManager } from '../roomManager';

const MAX_LENGTH = 14;

const close = () => roomManager.closeBeiZhu();

async function baoCun(text: string) {
  const { stay, roomData } = roomManager;
  const { userId, yxUserId } = roomData.beiZhu ?? {};
  if (!userId) return;
  roomManager.voiceRoomLog('BeiZhu', 'baoCun');

  // With nothing saved the function ends here and leaves the sheet open, so the typed text can be
  // sent again.
  const saved = await userRemarkUpsert(userId, text).catch(RoomUtils.showToast);
  if (!saved) return;

  // By now the editor may be open for somebody else, who keeps it and their own remark.
  const { beiZhu: editing } = roomManager.roomData;
  // If the save was for user 7 and the sheet now shows user 8, this is false: 8's editor stays
  // open and `data.remark` is left alone. An editor closed meanwhile counts as the own one.
  const isOwnEditor = !editing || isSameId(editing.userId, userId);
  showToast('保存成功');
  if (isOwnEditor) close();
  nativeSyncMethod('saveRemark', { userId, yxUserId, remark: saved, text });
  // Names come from the card that this fetches; without it the old one shows a little longer.
  counselorUserInfo(userId).then(
    () => roomManager.flush(),
    () => {},
  );
  // `stay` was read before the first await, so it tells whether the stay in which the save began
  // has ended. After that the room data must not be touched.
  if (stay.isOver) return;
  roomManager.update((data) => {
    const card = data.userWindowData?.userInfo;
    if (card && isSameId(card.userId, userId)) card.remark = text;
    if (isOwnEditor) data.remark = text;
  });
}

/** The counsellor's own name for a user. */
export function BeiZhu() {
  const { beiZhu, remark } = roomManager.roomData;
  const [text, setText] = useState('');
  // What was typed outlives closing, but never reaches another user's editor.
  const [owner, setOwner] = useState(beiZhu?.userId);
  // Setting state while rendering makes React render again before anything is drawn. The changed
  // `owner` also makes the effect below run when two users happen to have the same remark.
  if (beiZhu && beiZhu.userId !== owner) setOwner(beiZhu.userId);
  // A layout effect runs before the screen is painted, so the previous user's text does not flash
  // up.
  useLayoutEffect(() => setText(remark ?? ''), [remark, owner]);

  const height = windowSize.height - size(92);
  return (
    <Theme mode="day">
      <SheetFrame
        visible={Boolean(beiZhu)}
        animationIn="fadeIn"
        animationOut="fadeOut"
        onClose={close}
      >
        <SheetPanel title="设置备注" onClose={close} height={height}>
          <Text size={12} tone="second" style={styles.hint}>
            仅限中文、英文和数字
          </Text>
          <Input
            autoFocus
            placeholder="请输入备注"
            maxLength={MAX_LENGTH}
            value={text}
            onChangeText={setText}
            right={<Text size={12} tone="third">{`${text.length}/${MAX_LENGTH}`}</Text>}
          />
          <Button title="保存" onPress={() => baoCun(text)} style={styles.save} />
        </SheetPanel>
      </SheetFrame>
    </Theme>
  );
}

const styles = StyleSheet.create({
  hint: { marginTop: size(8), marginBottom: size(8), marginLeft: size(4) },
  save: { marginTop: size(24) },
});
