import { useEffect, useRef, useState } from 'react';
import { type CounselorIntroduce, queryIntroduce, updatePersonInfo } from '#/api/counsellors';
import { checkTextNew } from '#/api/moderation';
import { type FileToUpload, uploadImageFile } from '#/api/uploads';
import type { SavedVoice } from '#/features/recorder/RecordModal';
import { cropSizes, pickPhoto } from '#/platform/croppedPicture';
import { savesInTurn } from '#/session/inTurn';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { useLoaded } from '#/ui/hooks/useLoaded';

export const MOST_PICTURES = 6;

type Draft = Omit<CounselorIntroduce, 'introduceDetailed'>;

const draftOf = (stored?: Partial<CounselorIntroduce> | null): Draft => ({
  introduceBrief: stored?.introduceBrief ?? '',
  carouselImage: stored?.carouselImage ?? [],
  voiceTime: stored?.voiceTime ?? 0,
  voiceUrl: stored?.voiceUrl ?? '',
});

/** Answers whether it is saved; if not, the counsellor has been told. */
async function upDateData(draft: Draft, isSameUser: () => boolean) {
  if (!isSameUser()) return false;
  const body = { ...draft, introduceBrief: draft.introduceBrief.trim() };
  let failure = '保存失败，请重试';
  try {
    const check = await checkTextNew(body.introduceBrief);
    if (check.content) failure = '内容包含违规词汇，请修改后再提交';
    else if (isSameUser() && (await updatePersonInfo(body)).success) return true;
  } catch {
    // No reply is a failed save like any other.
  }
  if (isSameUser()) showToast(failure);
  return false;
}

/** The introduction while it is edited. Every save replaces all of it, so none leaves before it has come. */
export function useIntroduction() {
  const closePage = useClosePage();
  const [draft, setDraft] = useState(draftOf);
  const [uploading, setUploading] = useState(0);
  const [isFinishing, setFinishing] = useState(false);
  const [saves] = useState(savesInTurn);
  // From the opening on: a recording or a picture may arrive after another counsellor's login.
  const [isSameUser] = useState(rememberUser);
  // As things stand this moment, for what goes on after a wait.
  const now = useRef({
    draft,
    uploads: new Set<Promise<void>>(),
    isFinishing: false,
    isOpen: true,
  }).current;

  function edit(change: Partial<Draft>) {
    now.draft = { ...now.draft, ...change };
    setDraft(now.draft);
  }

  const { content, hasFailed, load } = useLoaded(queryIntroduce, {
    take: (stored) => edit(draftOf(stored)),
  });

  useEffect(() => {
    now.isOpen = true;
    return () => {
      now.isOpen = false;
    };
  }, []);

  function leave() {
    if (now.isOpen) closePage();
    now.isOpen = false;
  }

  const save = () => saves.add(() => upDateData(now.draft, isSameUser));

  function handleSaveIntroduce({ url, time }: SavedVoice) {
    edit({ voiceUrl: url, voiceTime: time });
    void save();
  }

  function tellOfFailure() {
    if (now.isOpen) showToast('上传失败，请重试');
  }

  async function upload(cut: () => Promise<FileToUpload>) {
    const photo = await cut().catch(tellOfFailure);
    if (!photo) return;
    // Of a lost request the client has told the user.
    const reply = await uploadImageFile(photo, { fileName: String(Date.now()) }).catch(() => null);
    if (reply?.success && reply.content)
      edit({ carouselImage: [...now.draft.carouselImage, reply.content] });
    else if (reply) tellOfFailure();
  }

  async function handleImagePick() {
    // The save has taken its pictures, and closes the page.
    if (now.isFinishing) return;
    const photo = await pickPhoto(cropSizes.wide).catch(tellOfFailure);
    const isFull = now.draft.carouselImage.length + now.uploads.size >= MOST_PICTURES;
    if (!photo || isFull || !now.isOpen) return;
    const underWay = upload(photo.cut);
    setUploading(now.uploads.add(underWay).size);
    await underWay;
    now.uploads.delete(underWay);
    setUploading(now.uploads.size);
  }

  const handleDeleteImage = (place: number) =>
    edit({ carouselImage: now.draft.carouselImage.filter((_, each) => each !== place) });

  async function handleFinish() {
    if (now.isFinishing) return;
    if (!now.draft.introduceBrief.trim()) return showToast('个人简介需要补充完整哦～');
    now.isFinishing = true;
    setFinishing(true);
    // A picture that is on its way is meant to be saved too.
    await Promise.all(now.uploads);
    if (await save()) return leave();
    now.isFinishing = false;
    setFinishing(false);
  }

  return {
    isReady: content !== undefined,
    hasFailed,
    draft,
    uploading,
    isFinishing,
    load,
    leave,
    setText: (introduceBrief: string) => edit({ introduceBrief }),
    handleSaveIntroduce,
    handleImagePick,
    handleDeleteImage,
    handleFinish,
  };
}
