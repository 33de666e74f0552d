import { type LocalFile, uploadBody } from '#/platform/uploadBody';
import type { Params } from '#/shell/contract';
import { logger } from '#/shell/logger';
import { backend } from './client';
import { FILE_UPLOAD } from './paths';
import type { RequestConfig } from './types';

/**
 * What an upload is for. Codes without a name: 1 pictures of settings and web pages, 5 feedback
 * and recorded answers, 6 screenshots.
 */
export enum FileBizType {
  COMMUNITY = 8,
  FEEDBACK = 9,
  BLACKLIST = 10,
}

export interface FileToUpload {
  /** A file address or a plain path; in a browser an object address. */
  path: string;
  /** These two are taken from the path when absent. */
  filename?: string;
  mime?: string;
}

type Fields = Record<string, string | number>;

const contentTypes: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
};

const contentTypeOf = (path: string) =>
  contentTypes[/\.(\w+)$/.exec(path)?.[1]?.toLowerCase() ?? ''] ?? 'application/octet-stream';

/** Resolves the server's reply, whose `content` is the address of the stored file; a refusal too. */
async function postFile(
  url: string,
  file: LocalFile,
  fields: Fields,
  options?: RequestConfig & { params?: Params },
) {
  const form = new FormData();
  form.append('file', await uploadBody(file));
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value));
  const { data } = await backend.post<string>(url, form, options);
  return data;
}

export const uploadImg = ({ path, filename, mime }: FileToUpload, fields: Fields = {}) =>
  postFile(
    FILE_UPLOAD,
    {
      uri: path,
      name: filename || path.slice(path.lastIndexOf('/') + 1),
      type: mime || contentTypeOf(path),
    },
    fields,
    { timeout: 60_000 },
  );

export const uploadImgSimple = (path: string, fileBizType: number | string) =>
  uploadImg({ path }, { fileBizType });

export const uploadScreenshot = (path: string) => uploadImg({ path }, { fileBizType: 6 });

export const uploadImageFile = ({ path, filename, mime }: FileToUpload, fields: Fields = {}) =>
  postFile(
    '/lumi-server/mini/uploadFile',
    {
      uri: path,
      name: filename || `random_name_${Date.now()}`,
      type: mime || contentTypeOf(path),
    },
    fields,
  );

export async function uploadFile({
  path,
  file,
  params,
}: {
  path: string;
  file: LocalFile;
  params?: Params;
}) {
  try {
    const reply = await postFile(path, file, { fileBizType: 5 }, { params });
    logger.info('文件上传路径:', path);
    return reply;
  } catch (error) {
    logger.error('文件上传失败:', error);
    throw error;
  }
}
