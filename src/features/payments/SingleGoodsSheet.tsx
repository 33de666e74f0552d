/*
 * Joins what is sold, the ways to pay and the buying bar into one sheet, and lays the agreement
 * popup and its web page above them. The owner keeps the goods, the chosen method and the payment
 * itself; only the agreement and the open page live here. The bar gets two ways on: `onPay`
 * directly, or `ensureAgreed`, which is handed `onPay` to go on with.
 */
import { type ReactNode, useEffect, useState } from 'react';
import type { GoodsSku } from '#/api/orders';
import { CustomWebView } from '#/features/webPages/CustomWebView';
import { AgreementModal, useAgreementModal } from './agreement';
import { BottomBar } from './BottomBar';
import { coinAgreement } from './coinAgreement';
import { OnSheet } from './OnSheet';
import { PaymentMethod } from './PaymentMethod';
import { PaySheet } from './PaySheet';
import type { PayMethod } from './payMethods';

interface Props {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** None until they have come. */
  goods?: GoodsSku;
  load: () => Promise<unknown>;
  /**
   * Kept by the owner: it reaches both the bar and the list of methods, and changes only through
   * `onPayMethodChange`.
   */
  payMethod: PayMethod;
  onPayMethodChange: (method: PayMethod) => void;
  /** The buyer has pressed, and has agreed. */
  onPay: () => void;
  /** It was bought already; a press says so. */
  disabled?: boolean;
  /** Below the ways to pay. */
  notes?: ReactNode;
  /** What is sold. */
  children: ReactNode;
}

/** Sells one thing under the coin agreement, which can be read without leaving the sheet. */
export function SingleGoodsSheet({ visible, goods, payMethod, onPay, ...sheet }: Props) {
  const agreement = useAgreementModal([coinAgreement]);
  // The page open over the sheet; both the bar and the agreement popup can set it, and undefined
  // means none.
  const [page, setPage] = useState<{ uri: string; title: string }>();
  // Closing the sheet also drops the page and the popup, which would otherwise be there again at
  // the next opening. It hangs on `visible` alone, so other redraws do not run it.
  useEffect(() => {
    if (visible) return;
    setPage(undefined);
    agreement.closeModal();
  }, [visible]);

  return (
    <PaySheet
      visible={visible}
      onClose={sheet.onClose}
      title={sheet.title}
      zIndex={1_000_000_000}
      bottom={
        <BottomBar
          price={goods?.price ?? undefined}
          load={sheet.load}
          payMethod={payMethod}
          disabled={sheet.disabled}
          handlePay={onPay}
          openModal={() => agreement.ensureAgreed(onPay)}
          setUrl={setPage}
          isRredArgeement={agreement.isAgreed}
          setIsRredArgeement={agreement.setIsAgreed}
        />
      }
      above={
        <>
          <AgreementModal
            passesBackKey
            visible={agreement.showAgreementPopup}
            onClose={agreement.closeModal}
            onAgree={agreement.onAgree}
            agreementList={agreement.agreementList}
            goWeb={setPage}
          />
          {page && <CustomWebView {...page} onBackPress={() => setPage(undefined)} />}
        </>
      }
    >
      {sheet.children}
      <OnSheet>
        <PaymentMethod
          showTypes={goods?.supportPayTypes}
          defaultMethod={payMethod}
          onPayMethodChange={sheet.onPayMethodChange}
        />
      </OnSheet>
      {sheet.notes}
    </PaySheet>
  );
}
