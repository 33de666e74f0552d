import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GiftPackState, getCouponGiftPack } from '#/api/home';
import { afterDrawing } from '#/ui/afterDrawing';
import { DiscountBanner } from './coupons/DiscountBanner';
import { DiscountGift } from './coupons/DiscountGift';
import { HomeGuide } from './guide/HomeGuide';
import { homeGuideManager } from './guide/homeGuideManager';

interface Props {
  /** No popup of the home page stands in the guide's way. */
  showGuide: boolean;
  isPulledDown: boolean;
}

/** What floats over the feed: a coupon about to expire or the counsellor guide, and the gift. */
export function Prompts({ showGuide, isPulledDown }: Props) {
  const [isDismissed, setDismissed] = useState(false);
  const coupons = useCoupons(isDismissed);
  const showsBanner = Boolean(coupons?.showFreeMicroCoupon) && !isDismissed;

  // A guide starts afresh when it is placed, so none is placed over the open drawer.
  const wantsGuide = showGuide && !showsBanner;
  const [hasGuide, setHasGuide] = useState(false);
  if (hasGuide !== wantsGuide && !(wantsGuide && isPulledDown)) setHasGuide(wantsGuide);
  const [isGuideShown, setGuideShown] = useState(false);
  useEffect(() => {
    if (isPulledDown) homeGuideManager.close();
  }, [isPulledDown]);

  return (
    <>
      {hasGuide && <HomeGuide setShowHomeGuide={setGuideShown} />}
      <View style={styles.bottom}>
        <DiscountBanner
          isVisible={showsBanner && !isPulledDown}
          couponData={coupons}
          onClose={() => setDismissed(true)}
        />
      </View>
      {coupons?.showNewGiftPack && !isPulledDown && <DiscountGift isBigBottom={isGuideShown} />}
    </>
  );
}

/** Asked at every focus, and again when the banner is dismissed. */
function useCoupons(isDismissed: boolean) {
  const [coupons, setCoupons] = useState<GiftPackState>();
  useFocusEffect(
    useCallback(
      () =>
        afterDrawing(() =>
          getCouponGiftPack().then(
            ({ content }) => setCoupons(content ?? undefined),
            () => {}, // They stay as they were; the client has told the user.
          ),
        ),
      [isDismissed],
    ),
  );
  return coupons;
}

const styles = StyleSheet.create({
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
