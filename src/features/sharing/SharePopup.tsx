import { type Ref, useImperativeHandle, useState } from 'react';
import { LoadingView } from '#/ui/LoadingView';
import { SheetFrame } from '#/ui/SheetFrame';
import { PopupType, type ShareOptions, ShareType, type TargetPage } from './options';
import { LinkView, PosterView } from './ShareViews';
import { useSharing } from './useSharing';

export { PopupType, ShareType };

export interface SharePopupHandle {
  /** Without a text or a link, those of the last time hold. */
  show(options: ShareOptions): void;
  hide(): void;
}

const nothing: TargetPage = { linkType: 'h5', title: '', desc: '', url: '', poster: '' };

/** A share sheet that a page places once and opens by its `ref`. It leaves after a share. */
export function SharePopup({ ref }: { ref?: Ref<SharePopupHandle> }) {
  const [visible, setVisible] = useState(false);
  const [isPoster, setPoster] = useState(false);
  const [request, setRequest] = useState<ShareOptions & { targetPage: TargetPage }>({
    targetPage: nothing,
  });
  const hide = () => setVisible(false);
  const sharing = useSharing(request, {
    onPoster: () => setPoster(true),
    onShared: hide,
    onRefused: hide,
  });

  useImperativeHandle(
    ref,
    () => ({
      show(options) {
        setRequest((last) => ({
          ...options,
          shareContent: options.shareContent || last.shareContent,
          targetPage: options.targetPage ?? last.targetPage,
        }));
        setPoster(options.type === PopupType.IMAGE);
        setVisible(true);
      },
      hide,
    }),
    [],
  );

  /** From a poster that was reached through the link view, back there. */
  function leave() {
    if (isPoster && request.type !== PopupType.IMAGE) setPoster(false);
    else hide();
    request.onClose?.();
  }

  const { posterUrl, hideTypes } = request;
  return (
    <SheetFrame visible={visible} onClose={leave}>
      {isPoster ? (
        <PosterView
          posterUrl={posterUrl}
          hideTypes={hideTypes}
          onPress={sharing.sharePoster}
          onClose={leave}
        />
      ) : (
        <LinkView hideTypes={hideTypes} onPress={sharing.shareLink} onClose={hide} />
      )}
      <LoadingView loading={Boolean(sharing.loadingText)} loadingText={sharing.loadingText} />
    </SheetFrame>
  );
}
