import type { Id } from '#/api/calls';
import { freeLiveMicroConfig } from '#/api/coupons';
import type { FreeLink } from './types';

export const freeCouponUtils = {
  /** The user's free link with this counsellor, if they have one. */
  async getFreeTimeAsync(counselorId: Id): Promise<FreeLink | undefined> {
    const offer = await freeLiveMicroConfig(counselorId);
    return offer ? { ...offer, freeMicroMin: (offer.freeMicroSeconds ?? 0) / 60 } : undefined;
  },
};
