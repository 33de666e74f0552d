import { uploadImg } from '#/api/uploads';
import { checkStoragePermission, requestStoragePermission } from '#/features/permissions/checks';
import { getMessage, truncateText } from '#/lib/messages';
import { type PickedFile, pickFile } from '#/platform/filePicker';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { getDataSync } from '#/shell/storage';
import { DialogUtils } from '#/ui/Dialog';

/** What a page may say about the picture it wants. */
interface ImageWish {
  /** Lets the person cut it to the shape of `width` and `height`; a square without them. */
  cropping?: boolean;
  width?: number | null;
  height?: number | null;
  fileBizType?: number | string | null;
}

class ImageFailure extends Error {
  constructor(
    message: string,
    readonly code = 0,
  ) {
    super(message);
  }
}

const agrees = () =>
  new Promise<boolean>((resolve) =>
    DialogUtils.showDialog({
      title: '权限请求',
      description: '璐米想要访问您相册中的图片来帮您设置头像，请您同意权限！',
      onCancel: () => resolve(false),
      onConfirm: () => resolve(true),
    }),
  );

/** This maker's store wants the reason told before the system asks, unless it was told already. */
async function explainPermission() {
  if (getDeviceBrand() !== 'huawei' || getDataSync('sdcard_permission')) return;
  if ((await checkStoragePermission()).granted) return;
  if (!(await agrees())) throw new ImageFailure('选择照片被取消!', -1);
  const { granted } = await requestStoragePermission().catch(() => ({ granted: false }));
  if (!granted) throw new ImageFailure('权限未授予!', -1);
}

async function pick({ cropping, width, height }: ImageWish): Promise<PickedFile> {
  const crop: [number, number] | undefined = cropping ? [width ?? 1, height ?? 1] : undefined;
  const file = await pickFile(crop).catch(() => undefined);
  if (!file) throw new ImageFailure('选择照片失败！');
  return file;
}

async function upload({ uri, name, type }: PickedFile, fileBizType: number | string) {
  const file = { path: uri, filename: name, mime: type };
  const reply = await uploadImg(file, { fileBizType }).catch(() => {
    throw new ImageFailure('上传图片失败！');
  });
  if (!reply.success) throw new ImageFailure(reply.errorMsg ?? '');
  return reply.content;
}

/** The address of a picture that the person has chosen, or why there is none. Never fails. */
async function requestImag(wish: ImageWish) {
  try {
    await explainPermission();
    const url = await upload(await pick(wish), wish.fileBizType ?? 1);
    return { success: true, url };
  } catch (error) {
    const code = error instanceof ImageFailure ? error.code : 0;
    return { success: false, reason: { code, message: truncateText(getMessage(error), 100) } };
  }
}

export const useSelectImg = () => ({ requestImag });
