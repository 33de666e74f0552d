import { saveAnswerItem } from '#/api/answering';
import type { Id } from '#/api/calls';
import { checkTextNew, checkTextNewV2 } from '#/api/moderation';
import { FILE_UPLOAD } from '#/api/paths';
import type { AnswerItem } from '#/api/questionRecords';
import { uploadFile } from '#/api/uploads';
import { getFileNameAndExtension } from '#/lib/files';
import { isAndroid } from '#/platform/device';
import { crashClient } from '#/shell/crashClient';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { AudioRecorderManager, type Recorded } from './AudioRecorderManager';

// Screening and saving the items of an answer. Both ways tell the user what went wrong, never
// fail, and answer whether the item was saved: undefined when the server's word on it was lost.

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
    if (reply && !reply.success) return refuse(UNFIT);
    const content = reply?.content;
    if (!content) return false;
    return await saveItem(questionId, { contentType: 'text', data: { content, type, order } });
  } finally {
    hideLoading();
  }
}

/** The line was down before the recording had arrived: its file is kept, to be sent again. */
export const UNSENT = 'unsent';

export async function sendRecording(recorded: Recorded, place: Place) {
  showLoading();
  try {
    const outcome = await screenAndSave(recorded, place);
    if (outcome !== UNSENT) void AudioRecorderManager.deleteAudioFile(recorded.path);
    return outcome;
  } finally {
    hideLoading();
  }
}

async function screenAndSave(recorded: Recorded, place: Place) {
  const transcript = recorded.content ?? '';
  const check = await checkTextNew(transcript).catch(() => undefined);
  if (!check) return UNSENT;
  // A refused check is no pass, unless there was nothing to check.
  if (!check.success && transcript) return refuse(RECORDING_FAILED);
  if (check.content) return refuse(UNFIT);

  const outcome = await uploadAndSave(recorded, place);
  if (!transcript && outcome !== UNSENT)
    crashClient.capture({ level: 'info', message: 'RecordEmptyError', extra: { ...recorded } });
  return outcome;
}

export const RECORDING_FAILED = '录音失败';
const UNFIT = '当前内容存在不合规内容，请修改后重新发送';

function refuse(reason: string) {
  showToast(reason);
  return false;
}

async function uploadAndSave(
  { path, duration, content }: Recorded,
  { questionId, type, order }: Place,
) {
  // The upload logs its own failures.
  const url = await getUploadAudioUrl(path).catch(() => UNSENT);
  if (url === UNSENT) return UNSENT;
  if (!url) return refuse('上传失败');
  const totalSeconds = Math.floor(duration / 1000);
  const data = { type, url, content: content ?? '', order, totalSeconds };
  return saveItem(questionId, { contentType: 'audio', data });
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
    return errorMsg ? refuse(errorMsg) : Boolean(content);
  } catch (error) {
    logger.error('[uploadParseInfo:errow]', error);
    return undefined;
  }
}
