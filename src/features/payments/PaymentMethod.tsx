/*
 * Lists the ways to pay as radio rows and tells the caller which one the user takes.
 * `PaymentMethod` settles only the theme, while `Chooser` filters the methods by goods and
 * settings and holds the ticked one. A tap goes from `MethodRow` to `choose`, which moves the tick
 * at once and then calls the caller, so the tick does not depend on the caller handing the choice
 * back.
 */
import Apple from 'lucide-react-native/icons/apple';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Wallet from 'lucide-react-native/icons/wallet';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { PayType } from '#/shell/constants';
import { useAppSelector } from '#/store';
import { Card } from '#/ui/Card';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme, useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';
import { CoinIcon } from './CoinIcon';
import { formatPrice } from './formatPrice';
import { offeredPayMethods, type PayMethod, useAppStoreMode } from './payMethods';

interface Props {
  /** What the goods may be paid with, their `supportPayTypes`; empty: everything. */
  showTypes?: readonly PayMethod[] | null;
  /** Ticked at first, and again whenever it changes. */
  defaultMethod?: PayMethod;
  /** Hears what the user chooses, and nothing else. */
  onPayMethodChange?: (method: PayMethod) => void;
  /** "combined_report" stands on a dark page. */
  type?: string;
  title?: string;
}

/**
 * Lets the user choose how to pay. A method that is not offered stays chosen, with no row ticked,
 * until the user taps one: see `offeredPayMethods`.
 */
export function PaymentMethod({ type = '', ...rest }: Props) {
  const chooser = <Chooser {...rest} />;
  return type === 'combined_report' ? <Theme mode="night">{chooser}</Theme> : chooser;
}

function Chooser({
  showTypes,
  defaultMethod = PayType.WECHAT,
  onPayMethodChange,
  title = '支付方式',
}: Omit<Props, 'type'>) {
  const offered = offeredPayMethods(showTypes ?? [], useConfigSettings());
  // Hides only the visible heading; the group keeps the title as its label.
  const hasTitle = !useAppStoreMode();
  const [method, setMethod] = useState(defaultMethod);
  // Follows the caller without calling `onPayMethodChange`, so a caller that hands the choice back
  // as `defaultMethod`, as `LumiCoinPay` does, starts no loop. While the default stays the same,
  // the user's choice stands.
  useEffect(() => setMethod(defaultMethod), [defaultMethod]);

  // A tap on the ticked row is not reported, so the caller hears of changes only.
  const choose = (chosen: PayMethod) => {
    if (chosen === method) return;
    setMethod(chosen);
    onPayMethodChange?.(chosen);
  };
  return (
    <View role="radiogroup" aria-label={title} style={!hasTitle && styles.untitled}>
      {hasTitle && <SectionTitle title={title} />}
      {offered.length > 0 && (
        <Card rows>
          {offered.map((each) => (
            <MethodRow
              key={each}
              method={each}
              ticked={each === method}
              onPress={() => choose(each)}
            />
          ))}
        </Card>
      )}
    </View>
  );
}

/**
 * The names are the rows' labels as well, by which the tests find them. The `Record` type makes a
 * new method fail to compile until it has a name here.
 */
const names: Record<PayMethod, string> = {
  [PayType.LUMI_PAY]: '璐米币',
  [PayType.WECHAT]: '微信支付',
  [PayType.ALIPAY]: '支付宝',
  [PayType.APPLE_PAY]: 'Apple',
};

interface RowProps {
  method: PayMethod;
  ticked: boolean;
  onPress: () => void;
}

/**
 * Keeps no state: the tick is whatever `ticked` says. The row itself is the radio for a screen
 * reader, and the box is hidden from it so that the choice is not read twice.
 */
export const MethodRow = ({ method, ticked, onPress }: RowProps) => (
  <Touch
    role="radio"
    aria-checked={ticked}
    label={names[method]}
    onPress={onPress}
    style={styles.row}
  >
    <MethodIcon method={method} />
    <Text>{names[method]}</Text>
    {method === PayType.LUMI_PAY && <Balance />}
    {/* The whole row takes the tap. */}
    <View aria-hidden pointerEvents="none" style={styles.box}>
      <CustomCheckBox iconSize={16} value={ticked} />
    </View>
  </Touch>
);

/**
 * Shows `--` until the balance is known, so that a starting value is not taken for an empty
 * account. As a component of its own, it leaves the other methods' rows without a tie to the
 * store.
 */
function Balance() {
  const { lumiCoinBalance, isBalanceKnown } = useAppSelector((state) => state.lumiCoin);
  return (
    <Text size={12} tone="second">
      余额：{isBalanceKnown ? formatPrice(lumiCoinBalance) : '--'}
    </Text>
  );
}

/**
 * The icons sit centred in a box of one width, which lets the names of all rows begin at the same
 * place although the coin is drawn at another size.
 */
function MethodIcon({ method }: { method: PayMethod }) {
  const theme = useTheme();
  const look = { size: size(22), strokeWidth: 1.6 };
  const icons: Record<PayMethod, ReactNode> = {
    [PayType.LUMI_PAY]: <CoinIcon size={20} />,
    [PayType.WECHAT]: <MessageCircle color={theme.good} {...look} />,
    [PayType.ALIPAY]: <Wallet color={theme.cool} {...look} />,
    [PayType.APPLE_PAY]: <Apple color={theme.text} {...look} />,
  };
  return <View style={styles.icon}>{icons[method]}</View>;
}

/**
 * A row is at least `touch` high, also where `size(48)` comes out smaller.
 */
const styles = StyleSheet.create({
  untitled: { marginTop: size(12) },
  row: {
    minHeight: Math.max(touch, size(48)),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
  },
  icon: { width: size(22), alignItems: 'center' },
  box: { marginLeft: 'auto' },
});
