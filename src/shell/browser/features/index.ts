import type { Params } from '../../contract';
import { application } from './application';
import { im } from './im';
import { log } from './log';
import { login } from './login';
import { notifications } from './notifications';
import { payment } from './payment';
import { recording } from './recording';
import { sharing } from './sharing';
import { voiceRoom } from './voiceRoom';

/**
 * What the shell's methods answer, as plain values; `../index.ts` brings them into the form of the
 * call. A method that is missing here is recorded and answers nothing. One line a feature.
 */
export const features: Record<string, ((params: Params) => unknown) | undefined> = {
  ...application,
  ...log,
  ...login,
  ...payment,
  ...sharing,
  ...recording,
  ...notifications,
  ...im,
  ...voiceRoom,
};
