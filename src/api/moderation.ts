import { showToast } from '#/shell/toast';
import { post } from './calls';

/**
 * A content that is true means that the text is not fit to be seen. A refused check is no pass: like
 * one without a reply it rejects, after the person was told.
 */
export async function checkText(text: object) {
  const reply = await post<boolean>('/text/msgSecCheckHaveRisky', text);
  if (reply.success) return reply;
  const reason = reply.errorMsg || '请求失败';
  showToast(reason);
  throw new Error(reason);
}

const bodyOf = (content: string | object) => (typeof content === 'string' ? { content } : content);

/** The same check for a bare text. */
export const checkTextNew = (content: string | object) => checkText(bodyOf(content));

/** Refuses a text that is not fit; otherwise the content is the text to use in its place. */
export const checkTextNewV2 = (content: string | object) =>
  post<string>('/lumi-server/text/msgSecCheckHaveRisky/v2', bodyOf(content));
