/*
 * Counts a text as risky when the moderation answer carries content; a failed request rejects to
 * the caller.
 */
import { checkTextNew } from '#/api/moderation';

export const isRisky = async (text: string) => Boolean((await checkTextNew(text)).content);

export const RISKY_ANNOUNCEMENT = '公告内容包含违规词汇，请修改后再发布';
