import { commentAudit } from '#/api/comments';
import { checkTextNewV2 } from '#/api/moderation';
import { UploadManager, type UploadResult } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';

export interface WrittenComment {
  content: string;
  /** One picture at most. */
  imgList: UploadResult[];
}

/**
 * Uploads the picture and shows both it and the text to the moderation. Answers what may be posted,
 * or nothing when it is refused; rejects when it could not be checked.
 */
export async function checkComment(text: string, path?: string) {
  const picture = path ? await UploadManager.uploadSingle(path, FileBizType.COMMUNITY) : undefined;
  const audit = await commentAudit({ content: text, imageUrl: picture?.url ?? '' });
  // A text has a second check, a picture has none.
  if (picture && !audit.success) throw new Error('The picture has not been checked');
  const checked = await checkTextNewV2(text);
  if (!checked.success || audit.content?.hasRisky) return;
  const comment: WrittenComment = {
    content: checked.content ?? text,
    imgList: picture ? [picture] : [],
  };
  return comment;
}
