import StorageKeys from '#/shell/constants';
import { getDataSync, setDataSync } from '#/shell/storage';
import { getTokenInfo } from './tokenInfo';

/** What a person is here. One person may hold several identities and has chosen one. */
export const Identity = { user: '1', counsellor: '2', agent: '3' } as const;
export type IdentityCode = (typeof Identity)[keyof typeof Identity];

const keyOf = (userId: string | number) => `${userId}${StorageKeys.APP_USER_TYPE}`;

/** Always follows the stored login: after a logout nobody has an identity. */
export function chosenIdentity(): string {
  const { userId } = getTokenInfo();
  return userId ? getDataSync(keyOf(userId)) : '';
}

export function chooseIdentity(code: IdentityCode) {
  const { userId } = getTokenInfo();
  if (userId) setDataSync(keyOf(userId), code);
}

export const identityIsStu = () => chosenIdentity() === Identity.user;
export const identityIsTeacher = () => chosenIdentity() === Identity.counsellor;
export const identityIsCustomer = () => chosenIdentity() === Identity.agent;
