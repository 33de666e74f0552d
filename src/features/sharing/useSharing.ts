import { useEffect, useRef, useState } from 'react';
import { firstShare } from '#/api/invitations';
import { Permission } from '#/features/permissions/permission';
import { getMessage } from '#/lib/messages';
import { copyToClipboard } from '#/platform/clipboard';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { type ShareOptions, ShareType, type TargetPage } from './options';

/** A tap acts when no other has followed for this long. */
const QUIET = 600;
/** A share may leave without ever answering. */
const LONGEST_WAIT = 2000;

type Request = Pick<ShareOptions, 'posterUrl' | 'shareContent' | 'onShare'> & {
  targetPage: TargetPage;
};

interface Reactions {
  onShared?: () => void;
  /** The photos are out of reach; the user has been told. */
  onRefused?: () => void;
}

/** What the channels of a share sheet do. */
export function useSharing(request: Request, { onShared, onRefused }: Reactions = {}) {
  const [loadingText, setLoadingText] = useState('');
  const tapTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const loadingTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(
    () => () => {
      clearTimeout(tapTimer.current);
      clearTimeout(loadingTimer.current);
    },
    [],
  );

  const afterLastTap = (act: (type: ShareType) => Promise<void>) => (type: ShareType) => {
    clearTimeout(tapTimer.current);
    tapTimer.current = setTimeout(act, QUIET, type);
  };

  /** Resolves whether it was shared; the bridge logs why not. */
  const send = (what: Parameters<typeof nativeBridge.share>[0]) =>
    nativeBridge.share(what).then(
      () => true,
      () => false,
    );

  function tellShared(type: ShareType) {
    if (!request.onShare) return;
    request.onShare(type);
    onShared?.();
  }

  async function shareLink(type: ShareType) {
    await copyToClipboard(request.shareContent ?? '').then(
      () => showToast('复制成功'),
      () => showToast('复制失败，请重试'),
    );
    countShare();
    if (type === ShareType.LINK) return;
    const { title = '', url, desc = '', poster = '' } = request.targetPage;
    const link = { shareType: 1, type, title, webpageUrl: url, desc, imageUrl: poster } as const;
    if (await send(link)) tellShared(type);
  }

  async function sharePoster(type: ShareType) {
    if (await Permission.requestPhotoPermissionStateSync()) return onRefused?.();
    countShare();
    const imageUrl = request.posterUrl ?? '';
    clearTimeout(loadingTimer.current);
    setLoadingText('下载中...');
    try {
      await nativeBridge.saveImgToAlbum({ imageUrl });
    } catch (error) {
      setLoadingText('');
      if (getMessage(error).includes('permission')) Permission.showCustomPermissionAlert('photo');
      else showToast('保存至相册失败');
      return;
    }
    if (type === ShareType.DOWNLOAD) return setLoadingText('');

    setLoadingText('分享中...');
    loadingTimer.current = setTimeout(setLoadingText, LONGEST_WAIT, '');
    const isShared = await send({ shareType: 2, type, title: '澄观璐米', imageUrl });
    clearTimeout(loadingTimer.current);
    setLoadingText('');
    if (isShared) tellShared(type);
  }

  return {
    loadingText,
    shareLink: afterLastTap(shareLink),
    sharePoster: afterLastTap(sharePoster),
  };
}

/** Nobody waits for it, and it does not matter to the user whether it arrives. */
function countShare() {
  firstShare().catch(() => {});
}
