import { post } from './calls';

/** A content that is true means that the text is not fit to be seen. */
export const checkText = (text: { content: string }) =>
  post<boolean>('/text/msgSecCheckHaveRisky', text);

const bodyOf = (content: string | object) => (typeof content === 'string' ? { content } : content);

/** The same check for a bare text. */
export const checkTextNew = (content: string | object) =>
  post<boolean>('/text/msgSecCheckHaveRisky', bodyOf(content));

/** Refuses a text that is not fit; otherwise the content is the text to use in its place. */
export const checkTextNewV2 = (content: string | object) =>
  post<string>('/lumi-server/text/msgSecCheckHaveRisky/v2', bodyOf(content));
