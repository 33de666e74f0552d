import type { GiftPackState } from '#/api/home';
import { CouponBar } from '#/features/coupons/CouponBar';

interface Props {
  isVisible?: boolean;
  couponData?: Partial<GiftPackState>;
  onClose?: () => void;
}

/** Warns that a free turn on a microphone is about to expire. */
export const DiscountBanner = ({ isVisible = false, couponData = {}, onClose }: Props) =>
  isVisible && (
    <CouponBar
      words={['你有一张', '免费连麦券', '即将过期']}
      caption="立即使用"
      link={couponData.freeMicroJumpUrl}
      onClose={onClose}
    />
  );
