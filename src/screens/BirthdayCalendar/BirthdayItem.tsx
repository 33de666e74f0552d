/*
 * Draws one row of a birth chart, with a part that unfolds beneath it when there is more to say.
 * The head is built once and placed in a pressable or in a plain view, depending on expands. A
 * single flag then drives the arrow, the state given to screen readers and the unfolding part.
 * Each row holds its own flag, so several can be open together.
 */
import { Image } from 'expo-image';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BaziSummaryItem } from '#/api/birthCalendar';
import { paper } from '#/features/birthChart/palette';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { Questions } from './Questions';
import { Unfolding } from './Unfolding';

/**
 * The result is text or a list of picture sources, and the head tells them apart with
 * Array.isArray.
 */
export interface SummaryItem extends BaziSummaryItem<string | string[]> {
  name: string;
  /** There is more to say than the result. */
  expands: boolean;
}

/** One trait of a birth chart: the result, and what it means. */
export function BirthdayItem({ item }: { item: SummaryItem }) {
  const { name, expands, result, baseExplain, detailExplain } = item;
  // Only the pressable head changes this, so an item that doesn't expand stays folded although its
  // Unfolding is rendered too.
  const [isExpanded, setIsExpanded] = useState(false);
  const Arrow = isExpanded ? ChevronUp : ChevronDown;

  // Pictures are keyed by their source, so one result must not list the same source twice.
  const head = (
    <>
      <View style={styles.name}>
        <Text size={13} bold tone="action">
          {name}
        </Text>
      </View>
      <View style={styles.result}>
        {Array.isArray(result) ? (
          result.map((swatch) => <Image key={swatch} source={swatch} style={styles.swatch} />)
        ) : (
          <Text size={16} bold>
            {result}
          </Text>
        )}
      </View>
      {expands && <Arrow size={size(18)} color={paper.third} />}
    </>
  );
  return (
    <View>
      {expands ? (
        <Touch
          aria-expanded={isExpanded}
          onPress={() => setIsExpanded(!isExpanded)}
          style={styles.head}
        >
          {head}
        </Touch>
      ) : (
        <View style={styles.head}>{head}</View>
      )}
      <Unfolding open={isExpanded}>
        <View style={styles.more}>
          <Text tone="second">{baseExplain}</Text>
          <View style={styles.divider} />
          {detailExplain ? <Text>{detailExplain}</Text> : null}
          <Questions item={item} />
        </View>
      </Unfolding>
    </View>
  );
}

/**
 * The name's pill is size(12) lower than the head's least height, which leaves size(6) above and
 * below, as much as the padding on its left. Its least width lets the results of short names start
 * at the same place.
 */
const styles = StyleSheet.create({
  head: {
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    paddingLeft: size(6),
    paddingRight: size(14),
    borderRadius: touch / 2,
    backgroundColor: '#F7F5F2',
  },
  name: {
    minWidth: size(76),
    height: touch - size(12),
    borderRadius: touch / 2,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: size(10),
    backgroundColor: '#FFFFFF',
  },
  result: { flex: 1, flexDirection: 'row', gap: size(8) },
  swatch: { width: size(22), height: size(22), borderRadius: size(11) },
  more: { paddingHorizontal: size(6), paddingTop: size(12), gap: size(10) },
  divider: { height: 1, backgroundColor: paper.line },
});
