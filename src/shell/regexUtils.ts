import { SINGLE_SIGN_ON_ACCOUNT } from './environment';

const matches = (pattern: RegExp) => (text: string) => pattern.test(text);
const mobileNumber = matches(/^1[3-9]\d{9}$/);

export const RegexUtils = {
  /** The review account counts as a phone number; without one, the empty text still does not. */
  isPhoneNumber: (text: string) =>
    mobileNumber(text) || (text !== '' && text === SINGLE_SIGN_ON_ACCOUNT),
  isEmail: matches(/^[A-Za-z0-9._%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,}$/),
  /** At least eight letters and digits, some of each. */
  isStrongPassword: matches(/^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d]{8,}$/),
  isURL: matches(/^(https?:\/\/)?[A-Za-z\d.-]+(:\d{1,5})?.*$/),
  isIPv4: matches(/^((25[0-5]|2[0-4]\d|[01]?\d?\d)(\.(?!$)|$)){4}$/),
  /** The full form only. */
  isIPv6: matches(/^([\dA-Fa-f]{1,4}:){7}[\dA-Fa-f]{1,4}$/),
  isPostalCode: matches(/^[1-9]\d{5}(?!\d)/),
  isIDCard: matches(/^(\d{15}|\d{17}[\dXx])$/),
};
