import type { Id } from './calls';
import { request } from './request';

/** Keeps an account that was about to be deleted. Its user is not logged in yet. */
export const getUserLogoutCancelApi = (userId: Id) =>
  request({
    path: '/lumi-user/user/logout/cancel',
    config: { headers: { 'lumi-userid': String(userId) } },
  });
