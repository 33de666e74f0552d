/*
 * Holds the addresses of the pictures uploaded for a feedback and takes a new one from tap to
 * list. A tap enters `handleImagePick`, which may first explain and ask for the storage
 * permission, then `uploadImage` picks, crops, uploads and appends the reply's content. Finished
 * pictures and running uploads count together against `MOST_PICTURES`; at that number the pick
 * handler is returned as undefined.
 */
import { useRef, useState } from 'react';
import { uploadFile } from '#/api/uploads';
import { checkStoragePermission, requestStoragePermission } from '#/features/permissions/checks';
import { cropSizes, pickPhoto } from '#/platform/croppedPicture';
import { getDeviceBrand } from '#/shell/deviceBrand';
import { getDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { useVisit } from '#/ui/hooks/useVisit';
import { MOST_PICTURES } from '#/ui/PictureGrid';

const EXPLAINED_KEY = 'sdcard_permission';

type Photo = Awaited<ReturnType<typeof pickPhoto>>;

async function upload(photo: Photo) {
  const { path, mime, filename } = await photo.cut();
  const file = { uri: path, type: mime, name: filename };
  return uploadFile({ path: '/lumi-live/file/upload', file });
}

/** The screenshots of a feedback; each goes up as soon as it is picked. */
export function useScreenshots() {
  const [pictureList, setPictureList] = useState<string[]>([]);
  const [uploading, setUploading] = useState(0);
  const taken = useRef(0);
  // A ref, because `uploadImage` waits for the picker and must then read the newest count, not the
  // one of the render that started it.
  taken.current = pictureList.length + uploading;
  const visit = useVisit();

  async function uploadImage() {
    const { goesOn } = visit();
    const fail = () => void (goesOn() && showToast('上传失败，请重试'));
    const photo = await pickPhoto(cropSizes.upright).catch(fail);
    if (!photo || !goesOn() || taken.current >= MOST_PICTURES) return;
    setUploading((count) => count + 1);
    const reply = await upload(photo).catch(() => undefined);
    setUploading((count) => count - 1);
    // Built on the newest list, so two uploads that finish close together both stay in it.
    if (reply?.success && reply.content) setPictureList((before) => [...before, reply.content]);
    else fail();
  }

  /** This maker's store wants the reason told before the system asks. */
  async function handleImagePick() {
    const mustExplain = getDeviceBrand() === 'huawei' && !getDataSync(EXPLAINED_KEY);
    if (!mustExplain || (await checkStoragePermission()).granted) return uploadImage();
    DialogUtils.showDialog({
      title: '权限请求',
      description: '我们需要您的同意以获取权限访问您的相册并上传图片，以便为您提供更好的反馈服务',
      onCancel() {},
      async onConfirm() {
        // Written on consent only, so a cancelled explanation is shown again at the next tap.
        setDataSync(EXPLAINED_KEY, 'requested');
        if ((await requestStoragePermission()).granted) await uploadImage();
      },
    });
  }

  return {
    pictureList,
    uploading,
    handleImagePick: taken.current < MOST_PICTURES ? handleImagePick : undefined,
    remove: (place: number) => setPictureList((all) => all.filter((_, each) => each !== place)),
  };
}
