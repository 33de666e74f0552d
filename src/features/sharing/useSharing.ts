import { useEffect, useRef, useState } from 'react';
import { firstShare } from '#/api/invitations';
import { savePicture } from '#/features/permissions/savePicture';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { copyAndSay } from './copyAndSay';
import { type ShareOptions, ShareType, type TargetPage } from './options';

/** A tap acts when no other has followed for this long. */
const QUIET = 600;
/** A share may leave without ever answering. */
const LONGEST_WAIT = 2000;

type Request = Pick<ShareOptions, 'posterUrl' | 'shareContent' | 'onShare'> & {
  targetPage: TargetPage;
};

interface Reactions {
  /** The link view is to give way to the poster. */
  onPoster: () => void;
  onShared?: () => void;
  /** The photos are out of reach; the user has been told. */
  onRefused?: () => void;
}

/** What the channels of a share sheet do. */
export function useSharing(request: Request, { onPoster, onShared, onRefused }: Reactions) {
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
    if (type === ShareType.SHAREIMG) return onPoster();
    if (request.shareContent) await copyAndSay(request.shareContent);
    else showToast('复制成功');
    countShare();
    if (type === ShareType.LINK) return;
    const { title, url, desc, poster } = request.targetPage;
    const link = { title: title ?? '', webpageUrl: url ?? undefined, desc: desc ?? '' };
    if (await send({ shareType: 1, type, ...link, imageUrl: poster ?? '' })) tellShared(type);
  }

  async function sharePoster(type: ShareType) {
    const imageUrl = request.posterUrl ?? '';
    const outcome = await savePicture(imageUrl, () => {
      countShare();
      clearTimeout(loadingTimer.current);
      setLoadingText('下载中...');
    });
    if (outcome === 'refused') return onRefused?.();
    if (outcome === 'failed' || type === ShareType.DOWNLOAD) return setLoadingText('');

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
