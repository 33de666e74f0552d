/*
 * Both upload paths reply with the body's `file` field, or refuse when there is none.
 */
import { type Area, post, refuse } from '../server/area';

const keptFile = ({ body }: { body: { file?: string } }) => body.file ?? refuse('没有收到文件');

export const uploads: Area = {
  routes: [
    post<{ file?: string }>('/lumi-live/file/upload', keptFile),
    post<{ file?: string }>('/mini/uploadFile', keptFile),
  ],
};
