import type { InviteActivity } from '#/api/invitations';
import { type Area, get } from '../area';

const day = 86_400_000;

export const invitations: Area = {
  routes: [
    get(
      '/invite/checkInviteActive',
      ({ person }): InviteActivity => ({
        state: Date.now() - person.joinedAt < 7 * day ? 1 : 3,
        countdownTimeStamp: person.joinedAt + 7 * day,
        activityDuration: 168,
      }),
    ),
  ],
};
