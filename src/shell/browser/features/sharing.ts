/*
 * Asks the user to confirm a share in a panel, and saves a picture through a browser download. The
 * panels are loaded only when something is shared. Both methods report refusal or failure by
 * rejecting, so a caller takes a resolved promise as success.
 */
import { decided } from '#/platform/permissions.web';
import type { Params } from '../../contract';

const channels: Record<string, string> = {
  wx: '微信好友',
  wx_circle: '朋友圈',
  weibo: '微博',
  qq: 'QQ',
  xiaohongshu: '小红书',
};

export const sharing = {
  async share({ type, title, desc, webpageUrl, imageUrl }: Params) {
    const { ask } = await import('#/platform/panels');
    const isSent = await ask({
      title: `分享到${channels[String(type)] ?? type}`,
      text: [title, desc].filter(Boolean).join('\n'),
      picture: imageUrl ? String(imageUrl) : undefined,
      details: webpageUrl ? [['链接', String(webpageUrl)]] : [],
      choices: [
        { text: '发送', value: true },
        { text: '取消', value: false, look: 'quiet' },
      ],
      back: { value: false },
      sheet: true,
    });
    // The cancel button and going back both answer `false`, so either way the caller gets a
    // rejection.
    if (!isSent) throw new Error('已取消分享');
  },

  /** The album of a browser is its folder of downloads. */
  async saveImg({ imageUrl }: Params) {
    const permission = decided('photos');
    if (permission === 'denied' || permission === 'blocked') {
      throw new Error('No permission to save photos');
    }
    const reply = await fetch(String(imageUrl));
    if (!reply.ok) throw new Error(`图片下载失败 (${reply.status})`);
    const picture = await reply.blob();
    // An empty address gives the application's own page.
    if (!picture.type.startsWith('image/')) throw new Error('这不是图片');
    const link = document.createElement('a');
    link.href = URL.createObjectURL(picture);
    // The extension comes from the MIME type without its suffix: `image/jpeg` gives `jpeg`,
    // `image/svg+xml` gives `svg`.
    link.download = `lumi-${Date.now()}.${picture.type.split('/')[1]?.split('+')[0] ?? 'png'}`;
    link.click();
    // The click only starts the download, so the blob's address has to outlive this call; it is
    // released after a minute.
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
    return { code: 0 };
  },
};
