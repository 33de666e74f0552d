import { COUNSELLOR_QUESTION_DETAIL, queryQuestionRecord, saveAnswerItem } from '#/api/answering';
import type { Id } from '#/api/calls';
import { checkTextNew, checkTextNewV2 } from '#/api/moderation';
import { FILE_UPLOAD } from '#/api/paths';
import type { AnswerItem } from '#/api/questionRecords';
import { uploadFile } from '#/api/uploads';
import { prepareTurns } from '#/features/questions/record';
import { getFileNameAndExtension } from '#/lib/files';
import { isAndroid } from '#/platform/device';
import { crashClient } from '#/shell/crashClient';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { holdsRecording } from '../steps';
import type { Recorded } from './AudioRecorderManager';

// Screening and saving the items of an answer. Both ways tell the user what went wrong, never
// fail, and answer whether the item was saved: undefined when the server's word on it was lost, and
// for a recording that can be sent again.

/** Where an item belongs. It is settled when the item is sent off, however long that then takes. */
export interface Place {
  questionId: Id;
  /** The step, from 0. */
  type: number;
  order: number;
}

export async function sendText(typed: string, { questionId, type, order }: Place) {
  showLoading();
  try {
    // A call that got no reply has told the user so.
    const reply = await checkTextNewV2(typed).catch(() => undefined);
    if (!reply) return false;
    const content = reply.content ?? typed;
    if (!reply.success || !content.trim()) return refuse(UNFIT);
    return await saveItem(questionId, { contentType: 'text', data: { content, type, order } });
  } finally {
    hideLoading();
  }
}

/** A recorded item. */
export interface Clip {
  recorded: Recorded;
  place: Place;
  /** Once it is uploaded. From then on only the saving is repeated. */
  url?: string;
}

export async function sendRecording(clip: Clip) {
  showLoading();
  try {
    const isSaved = await screenAndSave(clip);
    if (!clip.recorded.content && isSaved !== undefined)
      crashClient.capture({
        level: 'info',
        message: 'RecordEmptyError',
        extra: { ...clip.recorded },
      });
    return isSaved;
  } catch (error) {
    // A call that got no reply has told the user so.
    logger.error('[解答录音]', error);
    return undefined;
  } finally {
    hideLoading();
  }
}

async function screenAndSave(clip: Clip) {
  const { path, duration, content } = clip.recorded;
  const { questionId, type, order } = clip.place;
  const transcript = content ?? '';
  if (clip.url) {
    if (await isInQuestion(questionId, clip.url)) return true;
  } else {
    if (transcript && (await checkTextNew(transcript)).content) return refuse(UNFIT);
    clip.url = await getUploadAudioUrl(path);
    if (!clip.url) return refuse(NOT_SAVED) || undefined;
  }
  const totalSeconds = Math.floor(duration / 1000);
  const data = { type, url: clip.url, content: transcript, order, totalSeconds };
  // Typed words stay in their field. Minutes of speech would be gone for a server that was busy.
  return (await saveItem(questionId, { contentType: 'audio', data })) || undefined;
}

/** Fails when the question does not come: then nobody knows. */
async function isInQuestion(questionId: Id, url: string) {
  const reply = await queryQuestionRecord(COUNSELLOR_QUESTION_DETAIL, questionId);
  if (reply.content) return holdsRecording(prepareTurns(reply.content.contents), url);
  refuse(reply.errorMsg || RECORDING_FAILED);
  throw new Error(RECORDING_FAILED);
}

export const RECORDING_FAILED = '录音失败';
const NOT_SAVED = '上传失败';
const UNFIT = '当前内容存在不合规内容，请修改后重新发送';

function refuse(reason: string) {
  showToast(reason);
  return false;
}

async function getUploadAudioUrl(path: string) {
  const { fullFileName, extensionWithoutDot } = getFileNameAndExtension(path);
  const uri = isAndroid ? `file://${path}` : path;
  const file = { uri, type: `audio/${extensionWithoutDot}`, name: fullFileName };
  const reply = await uploadFile({ path: FILE_UPLOAD, file });
  return reply.success ? reply.content : undefined;
}

async function saveItem(questionId: Id, item: AnswerItem) {
  try {
    const { content, errorMsg } = await saveAnswerItem(questionId, item);
    return errorMsg || !content ? refuse(errorMsg || NOT_SAVED) : true;
  } catch (error) {
    logger.error('[uploadParseInfo:errow]', error);
    return undefined;
  }
}
