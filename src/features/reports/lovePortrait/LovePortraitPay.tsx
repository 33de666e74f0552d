/*
 * Sells a portrait in a sheet that shows the profile, the ways to pay and a button with the price.
 * The goods, the chosen method and the purchase itself live in useCoinList; this component decides
 * when the goods are fetched and whether a press still counts. A press passes the bottom bar's
 * debounce, then handlePay, then the sale, whose success comes back through a callback that
 * informs the parent and closes the sheet. Payment in coins has its own panel in the same frame,
 * shown by a flag of the sale.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { ArchiveProfile } from '#/api/profiles';
import { BuyButton } from '#/features/payments/BuyButton';
import { LumiCoinPay } from '#/features/payments/LumiCoinPay';
import { OnSheet } from '#/features/payments/OnSheet';
import { PaymentMethod } from '#/features/payments/PaymentMethod';
import { ContactService } from '#/features/payments/sheetParts/ContactService';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { GenderSign } from '#/ui/GenderSign';
import { useDebounced } from '#/ui/hooks/useDebounced';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import type { GenderEnum } from './codes';
import { type Completion, useCoinList } from './useCoinList';

interface Props {
  visible: boolean;
  /** The partner's. */
  gender: GenderEnum;
  /**
   * The id goes to the sale, and the other fields are only shown. All may be absent.
   */
  archiveData: Partial<ArchiveProfile>;
  /** Only hides the sheet: a purchase under way goes on. */
  onClose: () => void;
  /**
   * Gets what was bought, and is called before onClose.
   */
  onSuccess: Completion;
}

export function LovePortraitPay({ visible, gender, archiveData, onClose, onSuccess }: Props) {
  const sale = useCoinList(archiveData.id, gender);
  const { skuInfo, payMethod } = sale;
  /** For a press that still waited when the sheet was closed, or when its portrait was sold. */
  const isOpen = useRef(false);

  // Once ahead, so that the sheet opens with its price.
  useEffect(() => void sale.fetchCoinList(), []);
  // Each opening fetches again, so a sheet that stayed mounted does not show goods from its last
  // use. The ref follows visible here, and closing turns it off.
  useEffect(() => {
    isOpen.current = visible;
    if (visible) void sale.fetchCoinList();
  }, [visible]);

  function handlePay() {
    // A press arrives 300 ms late and may come from an earlier render, where visible was still
    // true. The ref tells how things stand now, so a sheet closed in the meantime starts no
    // purchase.
    if (!isOpen.current) return;
    sale.handlePay((bought) => {
      // Lowered before the callbacks, since visible changes only after the parent has drawn again.
      // A second press held back until then would otherwise begin another purchase.
      isOpen.current = false;
      onSuccess(bought);
      reportBuryingPoint('love_portrait_payment_success', { action: '支付成功' });
      onClose();
    });
    // Sent for each press that counts, without waiting for the outcome; the success event above is
    // sent only after a sale.
    reportBuryingPoint('love_portrait_exchange_popup', { action: '支付按钮' });
  }

  return (
    <SheetFrame visible={visible} onClose={onClose} zIndex={1_000_000_000}>
      <SheetPanel
        title="解锁真爱画像"
        onClose={onClose}
        bottom={<BottomBar sale={sale} handlePay={handlePay} />}
      >
        <OnSheet>
          <ReportItem
            nickname={archiveData.nickname}
            profileAvatar={archiveData.profileAvatar}
            birthDay={archiveData.birthdayStr}
            birthTime={archiveData.birthTimeStr}
            birthPlace={archiveData.birthplace}
            gender={archiveData.gender}
          />
          <PaymentMethod
            showTypes={skuInfo.supportPayTypes}
            defaultMethod={payMethod}
            onPayMethodChange={sale.onPayMethodChange}
          />
        </OnSheet>
        <ContactService />
      </SheetPanel>
      <LumiCoinPay
        visible={sale.coinPayVisible}
        setVisible={sale.setCoinPayVisible}
        price={skuInfo.price}
        scene={`购买${skuInfo.title ?? ''}`}
      />
    </SheetFrame>
  );
}

/**
 * The texts of the profile row, each of which may be missing or null. The date is shown with
 * slashes, '1990-05-17' as 1990/05/17, and join turns an absent part into an empty string, so the
 * word undefined never appears.
 */
type ProfileText = 'nickname' | 'profileAvatar' | 'birthDay' | 'birthTime' | 'birthPlace';
type ProfileProps = Partial<Record<ProfileText, string | null>> & { gender?: number | null };

/** Whom the portrait is for. */
const ReportItem = ({ nickname, profileAvatar, gender, ...born }: ProfileProps) => (
  <Card style={styles.profile}>
    <Avatar uri={profileAvatar} name={nickname} size={48} round />
    <View style={styles.words}>
      <View style={styles.name}>
        <Text size={16} bold numberOfLines={1} style={styles.nickname}>
          {nickname}
        </Text>
        <GenderSign gender={gender} size={14} />
      </View>
      <Text size={12} tone="second" numberOfLines={1}>
        {[born.birthDay?.replaceAll('-', '/'), born.birthTime, born.birthPlace].join(' ')}
      </Text>
    </View>
  </Card>
);

/**
 * The type is taken from the hook, so a change to what useCoinList returns is checked here too.
 */
interface BarProps {
  sale: ReturnType<typeof useCoinList>;
  handlePay: () => void;
}

function BottomBar({ sale: { skuInfo, payMethod, load }, handlePay }: BarProps) {
  const press = useDebounced(handlePay, 300);
  const amount = skuInfo.price ?? 10;
  // The method decides the unit and leaves the number alone: 29 reads 29币 when paying with coins
  // and ¥29 otherwise.
  const cost = payMethod === PayType.LUMI_PAY ? `${amount}币` : `¥${amount}`;
  return <BuyButton title={`确认并支付${cost}`} load={load} onPress={press} />;
}

/**
 * The nickname may shrink, so a long one is cut to its single line and the gender sign stays
 * inside the row.
 */
const styles = StyleSheet.create({
  profile: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  words: { flex: 1, gap: size(2) },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  nickname: { flexShrink: 1 },
});
