import { View } from 'react-native';
import { Button } from '#/ui/Button';
import { AgreementLine } from './AgreementLine';
import { usePaying, usePayPress } from './usePaying';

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
  const { isPaying } = usePaying();
  const press = usePayPress(handlePay, 300);
  return (
    <View>
      <Button title="立即充值" onPress={press} loading={isPaying} />
      <AgreementLine
        agreed={isAgreed}
        onChange={setIsAgreed}
        title={title}
        onOpen={openAgreement}
      />
    </View>
  );
}
