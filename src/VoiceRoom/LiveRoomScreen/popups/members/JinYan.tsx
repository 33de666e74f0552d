import { ANONYMOUS_NAME } from '#/features/room/MemberAvatar';
import { getMemberByAccount, roomManager } from '#/features/room/roomManager';
import { showToast } from '#/shell/toast';
import { CornerAction, FollowCounts, PersonSheet, SheetButton } from '../PersonSheet';
import { isChatBanned, refuseAnonymousFollow, switchChatBan } from './actions';

const close = () => roomManager.set({ jinYan: undefined, jinYanNiMing: undefined });

/** The counsellor's sheet for the anonymous guest: it can bar them from the chat and tells nothing. */
export function JinYan() {
  const { jinYan: account, jinYanNiMing } = roomManager.roomData;
  const member = account ? getMemberByAccount(account) : undefined;
  // The kit passes the ban's notice to the whole room.
  const ban = () => account && switchChatBan({ account, name: ANONYMOUS_NAME });
  return (
    <PersonSheet
      visible={Boolean(member)}
      onClose={close}
      fades
      anonymous
      name={ANONYMOUS_NAME}
      corner={<CornerAction title={isChatBanned(account) ? '解除禁言' : '禁言'} onPress={ban} />}
      buttons={
        <>
          <SheetButton title="私聊" onPress={() => jinYanNiMing && showToast('匿名用户无法私聊')} />
          <SheetButton title="关注" strong onPress={refuseAnonymousFollow} />
        </>
      }
    >
      <FollowCounts />
    </PersonSheet>
  );
}
