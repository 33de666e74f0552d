import { FUNCTION_KEY_IV, FunctionUtils } from '#/navigation/functionUtils';
import { pickFile } from '#/platform/filePicker';
import { logger } from '#/shell/logger';
import type { ImageViewerRequest } from './FullScreenImageViewer';
import type { ImageActionsProps } from './ImageActions';

function objectionTo({ images, initialIndex = 0, showFooter, footerProps }: ImageViewerRequest) {
  if (!Array.isArray(images)) return 'images is required and must be an array';
  if (!(initialIndex in images)) return 'initialIndex out of range';
  if (!showFooter || !footerProps) return;
  const { onFavoritePress, onCommentPress, onLikePress } = footerProps;
  const isComplete = [onFavoritePress, onCommentPress, onLikePress].every(
    (action) => typeof action === 'function',
  );
  if (!isComplete) return 'footer callbacks must be functions when showFooter is true';
}

/**
 * Opens pictures over everything. A like or favourite shows there once the caller's own action has
 * completed; one that fails changes nothing.
 */
function bigImage(request: ImageViewerRequest) {
  const objection = objectionTo(request);
  if (objection) return logger.error(`bigImage: ${objection}`);

  // A list of its own tells this visit from others to the same pictures.
  let shown: ImageViewerRequest = { ...request, images: [...request.images] };
  const show = (change: Partial<ImageViewerRequest>) => {
    shown = { ...shown, ...change };
    FunctionUtils.invoke(FUNCTION_KEY_IV, shown);
  };

  const toggle =
    (action: () => unknown, flag: 'isLiked' | 'isFavorite', count: 'likes' | 'favorites') =>
    async () => {
      await action();
      const before = shown.footerProps as ImageActionsProps;
      const after = { [flag]: !before[flag], [count]: before[count] + (before[flag] ? -1 : 1) };
      show({ isUpdate: true, footerProps: { ...before, ...after } });
    };

  const { footerProps } = request;
  show({
    footerProps: footerProps && {
      ...footerProps,
      onLikePress: toggle(footerProps.onLikePress, 'isLiked', 'likes'),
      onFavoritePress: toggle(footerProps.onFavoritePress, 'isFavorite', 'favorites'),
    },
  });
}

/** The local path of one photo out of the album. Rejects when the album is closed or fails. */
async function chooseImgFromPick(onPicked?: () => void) {
  const photo = await pickFile();
  if (!photo) throw new Error('User cancelled image selection');
  onPicked?.();
  return photo.uri;
}

export const ImageUtils = { bigImage, chooseImgFromPick };
