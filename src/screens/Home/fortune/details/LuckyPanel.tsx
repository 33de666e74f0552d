/*
 * Turns a fate index into a row of four lucky things and two lines of advice, all within one
 * PayUnlockCover. The four share a single layout fed from a list, and Advice draws both the good
 * and the bad line from its tag, colour and entries.
 */
import Dice5 from 'lucide-react-native/icons/dice-5';
import Palette from 'lucide-react-native/icons/palette';
import Soup from 'lucide-react-native/icons/soup';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { StyleSheet, View } from 'react-native';
import type { FateIndex } from '#/api/luck';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { fade } from '#/ui/tokens';
import { useDrawerColors } from '../colors';
import { Divider, usePanelStyle } from './Panel';
import { PayUnlockCover } from './PayUnlockCover';

const ACCENT = '#A273FF';

/** The lucky things of the period, and what it is good and bad for. */
export function LuckyPanel(index: FateIndex) {
  const colors = useDrawerColors();
  // The order carries meaning: the first item is drawn as a number, the others as words, so
  // luckyNum has to stay in front. Labels serve as keys and must differ.
  const items = [
    { Icon: Dice5, tint: colors.cool, label: '幸运数字', value: index.luckyNum },
    { Icon: Palette, tint: colors.danger, label: '幸运颜色', value: index.luckyColor },
    { Icon: Sparkles, tint: ACCENT, label: '幸运星座', value: index.luckySign },
    { Icon: Soup, tint: colors.warm, label: '幸运食物', value: index.luckyFoods },
  ];

  // Place 0 is falsy, which gives the first value size 19 and the number style without bold;
  // places 1 to 3 get size 15 in bold. The dashes stand in for null or undefined only, so a lucky
  // number of 0 would still show as 0.
  return (
    <PayUnlockCover limitHeight={173} wrapperStyle={usePanelStyle()}>
      <View style={styles.items}>
        {items.map(({ Icon, tint, label, value }, place) => (
          <View key={label} style={styles.item}>
            <View style={[styles.tile, { backgroundColor: fade(tint, 0.14) }]}>
              <Icon size={size(16)} color={tint} strokeWidth={1.8} />
            </View>
            <Text size={12} style={{ color: colors.dimmed }}>
              {label}
            </Text>
            <Text size={place ? 15 : 19} bold={place > 0} number={!place} center>
              {value ?? '--'}
            </Text>
          </View>
        ))}
      </View>
      <Divider />
      <View style={styles.advice}>
        <Advice tag="宜" color={ACCENT} entries={index.favorableFor} />
        <Advice tag="忌" color={colors.text} entries={index.unfavorableFor} />
      </View>
    </PayUnlockCover>
  );
}

function Advice({
  tag,
  color,
  entries,
}: {
  tag: string;
  color: string;
  entries?: string[] | null;
}) {
  const { night, body } = useDrawerColors();
  // Here || is needed rather than ??: a missing list gives undefined, but an empty one joins to an
  // empty string, and both should end as dashes. Two entries become one line with a space between
  // them. The border is softened to half strength at night.
  return (
    <View style={styles.line}>
      <View style={[styles.tag, { borderColor: fade(color, night ? 0.5 : 1) }]}>
        <Text size={12} serif bold style={{ color }}>
          {tag}
        </Text>
      </View>
      <Text style={[styles.entries, { color: body }]}>{entries?.join(' ') || '--'}</Text>
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The row's negative margin widens it by size(8) on each side into the panel's padding, so its
 * four equal columns get more room.
 */
const styles = StyleSheet.create({
  items: { flexDirection: 'row', marginHorizontal: -size(8) },
  item: { flex: 1, alignItems: 'center', gap: size(2) },
  tile: {
    width: size(32),
    height: size(32),
    borderRadius: size(11),
    marginBottom: size(4),
    ...centred,
  },
  advice: { gap: size(10) },
  line: { flexDirection: 'row', gap: size(10) },
  tag: { width: size(21), height: size(21), borderRadius: size(5), borderWidth: 1, ...centred },
  entries: { flex: 1 },
});
