import { checkTextNew } from '#/api/moderation';

/** Rejects when the server would not say: a refused check is no pass. */
export async function isRisky(text: string) {
  const { success, content, errorMsg } = await checkTextNew(text);
  if (!success) throw new Error(errorMsg || '请求失败');
  return Boolean(content);
}

export const RISKY_ANNOUNCEMENT = '公告内容包含违规词汇，请修改后再发布';
