import { headOf } from './messages';

/** Servers leave out names and descriptions that nobody gave. */
type MaybeText = string | null | undefined;

export const StringUtils = {
  /** At most `maxLength` characters, the mark of the cut included. */
  truncate(text: MaybeText, maxLength: number) {
    if (!text || text.length <= maxLength) return text ?? '';
    return `${headOf(text, maxLength - 1)}…`;
  },

  hasContentNotEmptyOrWhitespace: (text: MaybeText) => /\S/.test(text ?? ''),

  /**
   * Whether the whole text is percent-encoded already. An address that only carries an encoded
   * parameter is not: it still has its "://", and has to be encoded once more to travel in a link.
   */
  isEncodedURIComponent(text: MaybeText) {
    if (!text || !/^[\w\-.!~*'()%]+$/.test(text)) return false;
    try {
      return decodeURIComponent(text) !== text;
    } catch {
      return false;
    }
  },
};

/** Hides the middle of a phone number: 138****0001. */
export const obfuscateString = (text: string) =>
  text.length <= 7 ? text : text.slice(0, 3) + '*'.repeat(text.length - 7) + text.slice(-4);

/** 1 is male, 2 female; profiles without a gender read as female. */
export const getGenderStr = (code: unknown) => (Number(code) === 1 ? '男' : '女');
