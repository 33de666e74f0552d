/*
 * Shows the coupon package on a sheet and sends it to the customer named in the popup's status.
 * Opening it, or changing the customer, loads that customer's detail; until it comes, the last one
 * stays drawn but permits nothing. While the detail is not known the button gets `load` to ask
 * again, and afterwards a press goes to `send`, which closes the sheet and calls back after a
 * success.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { type CouponDetail, getCouponDetail, sendUserCoupon } from '#/api/coupons';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';
import { BuyButton } from './BuyButton';
import { CoinIcon } from './CoinIcon';
import { packageExchangePopup } from './popups';
import { usePopupStatus } from './usePopupStatus';

/** The package of link coupons. */
const rightType = '20001';

/**
 * Drawn until the first detail has come. It has no `allowExchange`, so it never permits a gift,
 * and `Package` finds its entries by these exact titles.
 */
const usualDetail: CouponDetail = {
  title: '连麦券包兑换',
  subTitle: '10璐米币余额兑换',
  couponName: '5分钟公开连麦券',
  priceText: '价值￥50',
  price: '10.00',
  contentList: [
    { title: '消耗余额', content: '10.00' },
    { title: '有效时间', content: '1年' },
    { title: '兑换次数', content: '每位用户只能兑换一次' },
    { title: '兑换说明', content: '虚拟产品不可退还,最终解释权归平台所有' },
  ],
};

/** Lets counsellors and agents give a customer the package of link coupons. */
export function PackageExchangeModal() {
  const { visible, userId, successCbRef, onClose } = usePopupStatus(packageExchangePopup);
  /** The last that came. Whether it allows the gift is known of its own customer only. */
  const [{ detail, about }, setOffer] = useState<{ detail: CouponDetail; about?: Id }>({
    detail: usualDetail,
  });
  // A detail about somebody else is still drawn, but does not count as known. With no customer
  // both sides are undefined: the usual detail counts as known, and `send` refuses.
  const known = about === userId ? detail : undefined;
  // `send` keeps the `userId` of its own render, while this holds the present one, so the two can
  // be compared after the wait.
  const customer = useRef(userId);
  customer.current = userId;

  const calls = useLatestCall();
  // A refusal is toasted and leaves the former detail in place. An answer that has been overtaken
  // does neither, so it cannot speak for the wrong customer.
  async function load() {
    const isLatest = calls.begin();
    // Of a call without a reply the client has told the user.
    const reply = await getCouponDetail({ userId, rightType }).catch(() => undefined);
    if (!reply || !isLatest()) return;
    if (reply.content) setOffer({ detail: reply.content, about: userId });
    else showToast(reply.errorMsg);
  }
  useEffect(() => {
    if (!visible || !userId) return;
    void load();
    // Runs at closing and before the next customer's request, so the reply to the old one is
    // ignored.
    return calls.drop;
  }, [visible, userId]);

  async function send() {
    // Read before the wait: if the popup is opened for another customer meanwhile, the callback is
    // still that of the one who asked for this gift.
    const onSuccess = successCbRef.current;
    if (!known?.allowExchange) return showToast('该用户已兑换过，不可再兑换');
    try {
      const { success, errorMsg } = await sendUserCoupon({ userId, rightType });
      if (!success) return showToast(errorMsg);
      showToast('发送成功');
      // The sheet may have been opened for somebody else.
      if (customer.current === userId) onClose();
      onSuccess?.();
    } catch {
      // The request has told the user, who can try again.
    }
  }

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={detail.title}
      bottom={
        <BuyButton
          title="发送"
          load={!known && load}
          onPress={send}
          style={known && !known.allowExchange && styles.dimmed}
        />
      }
    >
      <Package detail={detail} />
    </Sheet>
  );
}

function Package({ detail }: { detail: CouponDetail }) {
  const theme = useTheme();
  // '价值￥50' gives '价值' and '50', drawn as '价值 ¥50'; trimming makes '价值 ￥ 66' look the same way.
  // Text without the wide sign becomes the label whole, and the amount stays empty.
  const [label = '', amount = ''] = (detail.priceText ?? '').split('￥');
  // A title that the detail lacks keeps its row, with nothing beside it.
  const contentOf = (title: string) =>
    detail.contentList?.find((entry) => entry.title === title)?.content;
  return (
    <View
      style={[styles.panel, { borderColor: theme.gold, backgroundColor: fade(theme.gold, 0.1) }]}
    >
      <Text bold>{detail.subTitle}</Text>
      <View style={[styles.divider, { borderColor: fade(theme.gold, 0.5) }]} />
      <View style={styles.line}>
        <Text size={16} bold style={styles.fill}>
          {detail.couponName}
        </Text>
        <Text tone="gold">
          {label.trim()} <Text size={20} number>{`¥${amount.trim()}`}</Text>
        </Text>
      </View>
      {['消耗余额', '有效时间', '兑换次数', '兑换说明'].map((title) => (
        <View key={title} style={styles.line}>
          <Text size={12} tone="second" style={styles.label}>
            {title}
          </Text>
          {title === '消耗余额' && <CoinIcon size={14} />}
          <Text size={12} style={styles.fill}>
            {contentOf(title)}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { padding: size(16), gap: size(8), borderWidth: 1, borderRadius: radius.card },
  divider: { borderTopWidth: 1, borderStyle: 'dashed' },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  label: { width: size(64) },
  fill: { flex: 1 },
  dimmed: { opacity: 0.4 },
});
