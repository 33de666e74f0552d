/*
 * Holds the tick of the agreement bar and the visibility of the agreement dialog, and hands the
 * page both pieces ready to render. `ask` only opens the dialog; agreeing there ticks the bar and
 * then goes on with `onAgreed`.
 */
import { useState } from 'react';
import { AgreementModal } from '#/features/payments/agreement';
import { openAgreementPage } from '#/features/payments/agreementPage';
import { BottomBar } from '#/features/room/BottomBar';
import { serviceAgreement } from '#/features/room/serviceAgreement';

/** The agreement of an order page; unlike that of a purchase it begins ticked on every device. */
export function useServiceAgreement(onAgreed: () => void) {
  const [isAgreed, setAgreed] = useState(true);
  const [isAsking, setAsking] = useState(false);
  return {
    isAgreed,
    ask: () => setAsking(true),
    line: (
      <BottomBar
        isRredArgeement={isAgreed}
        setIsRredArgeement={setAgreed}
        goArgeement={() => openAgreementPage(serviceAgreement)}
      />
    ),
    modal: (
      <AgreementModal
        visible={isAsking}
        agreementList={[serviceAgreement]}
        onClose={() => setAsking(false)}
        onAgree={() => {
          // The tick shows from the next render on: an `onAgreed` that closes over `isAgreed`
          // still sees the old value during this call.
          setAgreed(true);
          onAgreed();
        }}
      />
    ),
  };
}
