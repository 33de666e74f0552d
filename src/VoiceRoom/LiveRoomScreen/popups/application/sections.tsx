/*
 * Draws the parts of the application for a link: who hears it, what a minute costs, how it is paid
 * and what one must know beforehand. Everything comes in through props except the balance, which
 * the settlement reads from the store. The parts decide nothing for each other: the caller passes
 * the price to both cost and settlement, and a press on the coupon goes back to it through
 * `onChooseCoupon`.
 */
import Headphones from 'lucide-react-native/icons/headphones';
import Ticket from 'lucide-react-native/icons/ticket';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RoomCoupon } from '#/api/coupons';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { formatPrice } from '#/features/payments/formatPrice';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Card } from '#/ui/Card';
import { ImgSquare } from '#/ui/ImgSquare';
import { Row } from '#/ui/Row';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { missingCoins } from './rules';

/** Who will hear the link. */
export const InfoComponent = ({ content }: { content: string }) => (
  <View style={styles.info}>
    <Headphones size={size(15)} color={day.action} strokeWidth={1.8} />
    <Text size={13} tone="action" numberOfLines={1}>
      {content}
    </Text>
  </View>
);

interface CostProps {
  costAmount: number;
  isO2O: boolean;
  /**
   * Without one, a public link shows no coupon row at all.
   */
  coupon?: RoomCoupon;
  onChooseCoupon: () => void;
}

/**
 * An anonymous link gets a fixed row saying that coupons don't count, even if `coupon` is passed.
 * A public link gets a row that can be pressed, but only while there is a coupon to name. The two
 * conditions exclude each other, so there is at most one coupon row.
 */
export function CostComponent({ costAmount, isO2O, coupon, onChooseCoupon }: CostProps) {
  const ticket = <Ticket size={size(18)} color={day.action} strokeWidth={1.6} />;
  return (
    <Card rows style={styles.card}>
      <Row
        title={`${isO2O ? '1v1匿名' : '公开'}连麦每分钟消耗`}
        right={
          <View style={styles.end}>
            <CoinIcon size={18} />
            <Text size={22} number>{`${costAmount}`}</Text>
          </View>
        }
      />
      {isO2O && <Row title="卡券" icon={ticket} right={<Text tone="third">不可用连麦券</Text>} />}
      {!isO2O && coupon && (
        <Row
          title="卡券"
          icon={ticket}
          onPress={onChooseCoupon}
          right={
            <View style={styles.end}>
              <Text bold tone="action" numberOfLines={1}>
                {coupon.couponListShowName}
              </Text>
              <ImgSquare imgIndex={19} size={size(16)} />
            </View>
          }
        />
      )}
    </Card>
  );
}

/** `isFree`: a coupon lets the link start, whatever the balance. */
export function SettlementComponent({ price, isFree }: { price: number; isFree: boolean }) {
  // Until the balance is known it is shown as "--", and `lumiCoinBalance` must not be compared
  // with anything: the user would be told to top up on the strength of a figure nobody has
  // confirmed.
  const { lumiCoinBalance, isBalanceKnown } = useAppSelector((state) => state.lumiCoin);
  // Holds false when the balance is unknown or a coupon pays, undefined when the balance is above
  // the need, and otherwise the amount as text. At 6 a minute the need is 30, so a balance of 12.1
  // gives "17.90". A balance of exactly 30 gives "0.00", which is a non-empty string and therefore
  // still shows the hint.
  const missing = isBalanceKnown && !isFree && missingCoins(price, lumiCoinBalance);
  return (
    <Section title="结算方式">
      <Text size={12} tone="second">
        免费时长用尽后，根据连麦时长实时计费
      </Text>
      <Card rows style={[styles.card, styles.method]}>
        <Row
          title="璐米币"
          icon={<CoinIcon size={22} />}
          right={
            <>
              <Text tone="second">{`余额：${isBalanceKnown ? formatPrice(lumiCoinBalance) : '--'}`}</Text>
              <ImgSquare imgIndex={20} size={size(18)} />
            </>
          }
        />
      </Card>
      {missing ? (
        <Text size={12} tone="danger">{`余额需满足5分钟连麦消耗，还需充值${missing}璐米币`}</Text>
      ) : null}
    </Section>
  );
}

/**
 * Put before the common rules for an anonymous link, so their numbers all move up by one.
 */
const anonymousRule = '1v1匿名连麦内容仅您与咨询师可收听。';
const rules = [
  '需确认自己是成年人。',
  '需确认自己无精神疾病和自杀倾向，如有请立即就医。',
  '需知悉当前咨询服务不具备诊断与治疗功能，不具备医学指导意义。',
  '需知悉任何人的任何建议或言论，仅供参考，请谨慎判断。',
  '需知悉咨询师言论是基于自身知识储备和个人生活经验所得，对特定内容进行二次分析或内容演绎时，会存在较明显个体差异，不具备现实决策意义，平台对咨询师关乎未来的言论不做任何承诺或担保，请理性消费。',
  '账户内余额须满足 5分钟 连麦消耗，否则将无法连麦。',
];
/**
 * Has to match the wording in `rules` to the letter, or nothing is stressed.
 */
const stressed = '5分钟';

export const NoticeComponent = ({ isAnonymous = false }: { isAnonymous?: boolean }) => (
  <Section title="连麦须知">
    {(isAnonymous ? [anonymousRule, ...rules] : rules).map((rule, index) => {
      // A rule without the phrase comes back whole as `before`, with `after` undefined. The last
      // rule splits into the text before "5分钟" and the text after it, and the phrase is put back
      // between them in red. The check is against undefined because a rule ending in the phrase
      // would give an empty `after`. A rule may hold the phrase only once: whatever followed a
      // second one would be dropped.
      const [before, after] = rule.split(stressed);
      return (
        <Text key={rule} size={12} tone="second">
          {`${index + 1}. ${before}`}
          {after !== undefined && <Text tone="danger">{stressed}</Text>}
          {after}
        </Text>
      );
    })}
  </Section>
);

/**
 * A constant used by components further up. That works because they read it only when drawn, after
 * the whole module has run.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text size={16} bold>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  info: {
    height: size(34),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(6),
    borderRadius: size(10),
    backgroundColor: day.chosen,
  },
  card: { paddingVertical: 0, borderWidth: 1, borderColor: '#E8E6F2' },
  method: { marginVertical: size(4) },
  end: { maxWidth: '70%', flexDirection: 'row', alignItems: 'center', gap: size(4) },
  section: { marginTop: size(4), gap: size(3) },
});
