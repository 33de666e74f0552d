import { StyleSheet, View } from 'react-native';
import { PayType } from '#/shell/constants';
import { showToast } from '#/shell/toast';
import { AgreementLine } from './AgreementLine';
import { BuyButton } from './BuyButton';
import { coinAgreement } from './coinAgreement';
import type { PayMethod } from './payMethods';
import { usePayPress } from './usePaying';

interface Props {
  /** None until it is known what is sold. */
  price?: number;
  load: () => Promise<unknown>;
  /** It was bought already; a press says so. */
  disabled?: boolean;
  handlePay: () => void;
  /** Asks to agree first. */
  openModal: () => void;
  /** Shows a page inside the sheet. */
  setUrl: (page: { uri: string; title: string }) => void;
  isRredArgeement: boolean;
  setIsRredArgeement: (agreed: boolean) => void;
  payMethod: PayMethod;
}

/** The foot of a sheet that sells one thing: what it costs, and what the buyer agrees to. */
export function BottomBar({
  price,
  load,
  disabled = false,
  handlePay,
  openModal,
  setUrl,
  isRredArgeement: agreed,
  setIsRredArgeement: setAgreed,
  payMethod,
}: Props) {
  const press = usePayPress(() => {
    if (!agreed) openModal();
    else if (disabled) showToast('已购买过，不能重复购买');
    else handlePay();
  }, 300);
  function ask() {
    showToast('请选择充值金额');
    return load();
  }
  const amount = price ?? '--';
  const cost = payMethod === PayType.LUMI_PAY ? `${amount}币` : `¥${amount}`;

  return (
    <View>
      <BuyButton
        title={`确认并支付${cost}`}
        load={price === undefined && ask}
        onPress={press}
        style={disabled && styles.dimmed}
      />
      <AgreementLine
        agreed={agreed}
        onChange={setAgreed}
        title={coinAgreement.title}
        onOpen={() =>
          setUrl({ uri: encodeURIComponent(coinAgreement.url), title: coinAgreement.title })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ dimmed: { opacity: 0.4 } });
