/*
 * Fits the general agreement line to a pay sheet, leaving the tick to the caller.
 */
import { AgreementLine } from '../AgreementLine';
import { openAgreementPage } from '../agreementPage';
import { membershipAgreement } from '../membershipAgreement';
import type { SheetHost } from './sheetHost';

interface Props extends SheetHost {
  isAgree: boolean;
  /**
   * Gets no value, so the caller has to work out the new one from its own `isAgree`.
   */
  bindAgree: () => void;
}

/** The membership agreement under a pay button; reading it closes the sheet. */
export const PayAgreement = ({ isAgree, bindAgree, setIsVisibleTarotPay }: Props) => (
  <AgreementLine
    agreed={isAgree}
    onChange={bindAgree}
    text="我已阅读并同意"
    title={membershipAgreement.title}
    onOpen={() => {
      setIsVisibleTarotPay(false);
      openAgreementPage(membershipAgreement);
    }}
  />
);
