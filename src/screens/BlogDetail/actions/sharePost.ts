import { firstShare } from '#/api/invitations';
import { postShare } from '#/api/posts';
import { roomManager } from '#/features/room/roomManager';
import { pictureLink } from '#/features/sharing/pictureLink';
import { StringUtils } from '#/lib/texts';
import { RoomUtils } from '#/navigation/roomUtils';
import nativeBridge from '#/shell/nativeBridge';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';
import { CaptureKeys } from '#/ui/ScreenshotView';
import type { ActionPanelParams } from './entries';

/** Shares a link to a picture of the page. It is counted even if the user then gives it up. */
export async function sharePost(channel: string, post: ActionPanelParams) {
  const picture = await roomManager
    .captureAndUpload(CaptureKeys.BlogDetail)
    .catch(RoomUtils.showToast);
  if (!picture) return;
  void Promise.allSettled([firstShare(), postShare(post.postId)]);

  const title = post.blogTitle || '我在璐米发布了一篇帖子';
  try {
    await nativeBridge.share({
      shareType: 1,
      type: channel,
      title,
      webpageUrl: pictureLink(picture, title),
      desc: StringUtils.truncate(post.blogContent || '给你分享我的动态', 20),
      imageUrl: post.blogImgUrls?.[0] || `${settings.PICTURE_HOST}/share/post.png`,
    });
    showToast('分享成功');
  } catch {
    // Mostly the user's own choice; the bridge logs why.
  }
}
