import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type FreeMicroCouponOffer, getFreeMicroCoupon } from '#/api/home';
import { size } from '#/platform/windowSize';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { CouponBar } from './CouponBar';

interface Props {
  /** True when an offer has come; false when there is none, or the user has closed the bar. */
  setShowDiscount?: (isShown: boolean) => void;
  /** A card above a list; otherwise it is docked at the lower edge of its host. */
  widthCoupon?: boolean;
}

/** Announces the user's free turn on a microphone. It asks at every visit, until it is closed. */
export function DiscountMessage({ setShowDiscount, widthCoupon = true }: Props) {
  const [offer, setOffer] = useState<Partial<FreeMicroCouponOffer>>();
  const [isClosed, setClosed] = useState(false);
  const { receive } = useSteady({
    receive(content?: typeof offer | null) {
      if (isClosed) return;
      const hasOffer = Object.keys(content ?? {}).length > 0;
      setOffer(content && hasOffer ? content : undefined);
      setShowDiscount?.(hasOffer);
    },
  });

  useFocusEffect(
    useCallback(() => {
      if (isClosed) return;
      let isWanted = true;
      getFreeMicroCoupon().then(
        ({ success, content }) => isWanted && success && receive(content),
        // The client has told the user, and the next visit asks again, as after a refusal.
        () => {},
      );
      return () => {
        isWanted = false;
      };
    }, [isClosed]),
  );

  function close() {
    setClosed(true);
    setShowDiscount?.(false);
  }

  if (!offer || isClosed) return null;
  const [plain = '', highlighted] = offer.prompt?.split(',') ?? [];
  const [grey, violet] = offer.description?.split(',') ?? [];
  return (
    <CouponBar
      words={[plain, highlighted]}
      secondLine={
        <Text size={12} numberOfLines={1} style={styles.grey}>
          {grey}
          <Text tone="action">{violet}</Text>
        </Text>
      }
      caption="免费连麦"
      link={offer.freeMicroJumpUrl}
      onClose={close}
      buttonGap={widthCoupon ? 8 : 12}
      style={widthCoupon ? styles.card : styles.docked}
    />
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.margin,
    marginBottom: size(8),
    borderRadius: size(12),
    overflow: 'hidden',
  },
  docked: { position: 'absolute', left: 0, right: 0, bottom: 0, zIndex: 100 },
  grey: { color: 'rgba(0, 0, 0, 0.4)' },
});
