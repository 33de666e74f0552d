/*
 * Draws the service section of a counsellor's page: a live card, a two-row price table, the online
 * hours and the suggested questions. It works out everything from its two props on each drawing
 * and keeps no state. The card and the hours drop out when their data is missing, while the table
 * and the heading of the questions stay, with a dash standing in for an unknown price.
 */
import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, View } from 'react-native';
import type { CounselorDetail } from '#/api/counsellorPage';
import type { LiveConsultInfo } from '#/api/live';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, fade } from '#/ui/tokens';
import { isLive } from './actions';
import { LiveCard } from './LiveCard';
import { getLiveTime } from './rules';

/** How, when and for how much a human counsellor can be asked. */
export function Service({
  detail,
  live,
}: {
  /**
   * The page draws this section only once the detail has arrived, but single fields in it may
   * still be missing. Tips are keyed by their content, so contents need to differ within one list.
   */
  detail: CounselorDetail;
  /**
   * Null and undefined both hide the card, and so does a record whose `liveStatus` is not 1.
   */
  live?: LiveConsultInfo | null;
}) {
  // An empty string stands for a schedule without days, start or end, and hides the row. Days [3,
  // '1'] from 20:00 to 02:00 without the same-day flag read "周三、周一 20:00-次日02:00".
  const onlineTime = getLiveTime(detail);
  return (
    <>
      {live && isLive(live) && <LiveCard avatar={detail.avatar} live={live} />}
      <View style={styles.table}>
        <View style={[styles.row, styles.head]}>
          <Text size={12} tone="second" style={styles.method}>
            咨询方式
          </Text>
          <View style={styles.price}>
            <Text size={12} tone="second">
              价格
            </Text>
          </View>
        </View>
        <PriceRow method="公开连麦" price={detail.openMicPrice} />
        <View style={styles.rule}>
          <View style={styles.dashes} />
        </View>
        <PriceRow method="1v1匿名连麦" price={detail.anonymousMicPrice} />
      </View>
      {onlineTime !== '' && (
        <View style={styles.time}>
          <View style={styles.clock}>
            <Clock size={size(13)} color={day.action} />
          </View>
          <Text size={12} style={styles.fill}>{`在线时间：${onlineTime}`}</Text>
        </View>
      )}
      <Text bold role="heading" style={styles.subhead}>
        推荐问题
      </Text>
      <View style={styles.tips}>
        {detail.questionTips?.map(({ title, content }) => (
          <View key={content} style={styles.tip}>
            <Text size={12} bold tone="action">
              {title}
            </Text>
            <Text size={13} style={styles.fill}>
              {content}
            </Text>
          </View>
        ))}
      </View>
    </>
  );
}

/**
 * `??` keeps a price of 0 as "0"; only null or undefined turns into "-". The row shares its two
 * column styles with the table's head, which keeps the columns in line.
 */
const PriceRow = ({ method, price }: { method: string; price?: number | null }) => (
  <View style={styles.row}>
    <Text style={styles.method}>{method}</Text>
    <View style={styles.price}>
      <CoinIcon size={14} />
      <Text size={20} number tone="action">
        {price ?? '-'}
      </Text>
      <Text size={12} tone="second">
        /分钟
      </Text>
    </View>
  </View>
);

/**
 * Has to stand above `styles`, which reads it as soon as the module loads.
 */
const borderColor = fade(day.third, 0.25);

/**
 * `head` comes after `row` in the style array, so its height of 36 wins over 50. The table hides
 * its overflow because the tinted price column would otherwise cover the rounded corners.
 */
const styles = StyleSheet.create({
  table: { borderWidth: 1, borderColor, borderRadius: size(14), overflow: 'hidden' },
  row: { height: size(50), flexDirection: 'row' },
  head: { height: size(36), borderBottomWidth: 1, borderColor },
  // iOS draws dashes only all round a box: this shows the upper edge of one.
  rule: { height: 1, overflow: 'hidden' },
  dashes: { height: 3, borderWidth: 1, borderStyle: 'dashed', borderColor },
  method: { flex: 1, alignSelf: 'center', paddingLeft: size(14) },
  price: {
    width: size(119),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(3),
    backgroundColor: day.chosen,
  },
  time: {
    padding: size(12),
    borderRadius: size(12),
    flexDirection: 'row',
    gap: size(6),
    backgroundColor: day.chosen,
  },
  clock: { height: size(18), justifyContent: 'center' },
  fill: { flexShrink: 1 },
  subhead: { marginTop: size(4) },
  tips: { alignItems: 'flex-start', gap: size(8) },
  tip: {
    maxWidth: '100%',
    paddingHorizontal: size(12),
    paddingVertical: size(7),
    borderRadius: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    backgroundColor: day.raised,
  },
});
