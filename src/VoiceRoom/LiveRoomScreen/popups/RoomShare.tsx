/*
 * Builds a link to the live room from its title and picture, and offers it in the general `Share`
 * panel within a modal. Sharing and dismissing both end in `close`, which clears the flag that
 * opened it.
 */
import { roomManager } from '#/features/room/roomManager';
import { PopupType } from '#/features/sharing/options';
import { pictureLink } from '#/features/sharing/pictureLink';
import { Share } from '#/features/sharing/Share';
import { settings } from '#/shell/settings';
import { LuMiModal } from '#/ui/LuMiModal';

const close = () =>
  roomManager.update((data) => {
    data.showShare = false;
  });

/** Invites people into the live room; the room's page draws it while `showShare` is set. */
export function RoomShare() {
  const { showShare, shareImgUrl, roomInfo } = roomManager.roomData;
  // Serves as the shared text, the link's title and an input of its address. Without a room the
  // prefix stands alone.
  const title = `正在直播中：${roomInfo?.liveRecord.liveTitle ?? ''}`;
  // Also takes the place of an empty `shareImgUrl`.
  const poster = `${settings.PICTURE_HOST}/share/live.png`;
  return (
    <LuMiModal visible={showShare} onClose={close}>
      <Share
        type={PopupType.LINK}
        scene="live"
        shareContent={title}
        targetPage={{
          linkType: 'h5',
          title,
          desc: '开播了开播了，快来澄观璐米app围观吧～',
          url: pictureLink(shareImgUrl || poster, title),
          poster,
        }}
        posterUrl={poster}
        onShare={close}
        handleCloseModel={close}
      />
    </LuMiModal>
  );
}
