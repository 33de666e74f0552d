/*
 * Puts the recharge button above the agreement line; the agreement's state belongs to the owner.
 */
import { View } from 'react-native';
import { AgreementLine } from './AgreementLine';
import { BuyButton } from './BuyButton';
import { usePayPress } from './usePaying';

interface Props {
  handlePay: () => void;
  isAgreed: boolean;
  setIsAgreed: (agreed: boolean) => void;
  /** Title of the agreement. */
  title: string;
  openAgreement: () => void;
}

/** The foot of everything that sells coins. */
export function RechargeBar({ handlePay, isAgreed, setIsAgreed, title, openAgreement }: Props) {
  // `handlePay` is not told whether the agreement is ticked, so an owner that requires it has to
  // check `isAgreed` there.
  const press = usePayPress(handlePay, 300);
  return (
    <View>
      <BuyButton title="立即充值" onPress={press} />
      <AgreementLine
        agreed={isAgreed}
        onChange={setIsAgreed}
        title={title}
        onOpen={openAgreement}
      />
    </View>
  );
}
