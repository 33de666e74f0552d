/*
 * Draws one report as a card and takes the user on to its purchase. A press opens BuyReport with
 * the report's type, except for the pair type, which first goes through onCombinJudge from
 * useAstrolabeJudge. That hook also hands out the ref of the popup, which the card of a pair
 * mounts beside itself. The prices and the count of buyers come straight from the item, and the
 * card keeps no state of its own.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { ReportSummary } from '#/api/reports';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { ReportType } from './reportTypes';
import { unlockCount } from './unlockCount';

interface Props {
  item: ReportSummary;
  /**
   * Left out, the thin border is drawn; only a false takes it away.
   */
  isBorder?: boolean;
}

/** A report on sale. The one about two people asks for a pair before it opens. */
export function ReportItem({ item, isBorder = true }: Props) {
  // Hooks may not be called conditionally, so this one runs for every report. Its ref is attached
  // to a popup only when the report is about two people.
  const { onCombinJudge, remindDialogRef } = useAstrolabeJudge();
  const { reportType, picUrl, badgeUrl, tagColor, title, briefInfo } = item;
  const isAboutTwo = reportType === ReportType.PAIR;

  // For a pair the navigation is passed on as a callback, so the judge decides when, and whether,
  // CombinedReport opens. That page gets no reportType, while BuyReport needs it to know what is
  // being sold.
  function open() {
    if (isAboutTwo) onCombinJudge(() => navigate('CombinedReport'));
    else navigate('BuyReport', { reportType });
  }
  return (
    // White at night too: the covers are made for it.
    <Theme mode="day">
      <Card onPress={open} label={title} style={[styles.card, isBorder && styles.border]}>
        <View style={styles.cover}>
          <Image source={picUrl} style={StyleSheet.absoluteFill} />
          {Boolean(badgeUrl) && (
            <View style={[styles.tag, { backgroundColor: tagColor ?? undefined }]}>
              <Image source={badgeUrl} contentFit="contain" style={styles.badge} />
            </View>
          )}
        </View>
        <View style={styles.about}>
          <Text size={16} bold numberOfLines={1}>
            {title}
          </Text>
          <Text size={12} tone="second" numberOfLines={1}>
            {briefInfo}
          </Text>
          <View style={styles.bottom}>
            <Price item={item} />
            <Text size={11} tone="third">
              {unlockCount(item.unlockNumber)}人已解锁
            </Text>
          </View>
        </View>
      </Card>
      {isAboutTwo && <CombinArchivePopup ref={remindDialogRef} />}
    </Theme>
  );
}

/**
 * Both amounts arrive in hundredths: 2900 is shown as 29 and 1990 as 19.9, without padded
 * decimals. The nested texts flow as one line, with basePrice struck through after the price.
 */
const Price = ({ item: { price, basePrice } }: Pick<Props, 'item'>) => (
  <Text size={12} bold tone="action">
    ￥
    <Text size={18} number>
      {price / 100}
    </Text>{' '}
    <Text size={12} tone="third" style={styles.before}>
      ￥{basePrice / 100}
    </Text>
  </Text>
);

/**
 * The cover clips what it holds, so the picture and the tag in its top left corner both follow the
 * rounded edge. The tag rounds only the corner that points into the picture.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: size(12), padding: size(12) },
  border: { borderWidth: 1, borderColor: 'rgba(0, 0, 0, 0.05)' },
  cover: { width: size(84), height: size(84), borderRadius: size(12), overflow: 'hidden' },
  tag: {
    position: 'absolute',
    left: 0,
    top: 0,
    paddingHorizontal: size(5),
    paddingVertical: size(2),
    borderBottomRightRadius: size(8),
  },
  badge: { width: size(28), height: size(12) },
  about: { flex: 1, justifyContent: 'space-between' },
  bottom: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  before: { fontWeight: '400', textDecorationLine: 'line-through' },
});
