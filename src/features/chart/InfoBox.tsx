/*
 * Shows the details of one tapped label in a modal over the chart. The type of the tapped entry
 * selects one of three bodies, and the entry's fields are spread into it as props. All three
 * bodies build their text from the same titled blocks and line style. Glyph letters are set in the
 * font handed down from the wheel, since other fonts would show them as ordinary characters or not
 * at all.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ChartHouse, ChartPlanet, FirdariaPeriod } from '#/api/charts';
import { formatDate } from '#/lib/dates';
import { size, windowSize } from '#/platform/windowSize';
import { LuMiModal } from '#/ui/LuMiModal';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

/** A label of the wheel that was tapped. */
export type Tapped =
  | { type: 'planet'; entry: ChartPlanet }
  | { type: 'house'; entry: ChartHouse }
  | { type: 'big' | 'small'; entry: FirdariaPeriod };

interface Props {
  /**
   * Also decides whether the modal is open: undefined hides it, so there is no second flag to keep
   * in step.
   */
  tapped?: Tapped;
  /** The font for glyph letters. */
  fontStyle: string;
  /**
   * Has to clear tapped, as the box can't close itself. The modal, a tap outside and the 关闭 button
   * all call it.
   */
  onClose: () => void;
}

/** What a planet, a house or a period of life says. */
export const InfoBox = ({ tapped, fontStyle, onClose }: Props) => (
  <LuMiModal
    visible={Boolean(tapped)}
    onClose={onClose}
    animationIn="fadeIn"
    animationOut="fadeOut"
    style={styles.area}
  >
    <TapOutside onPress={onClose} />
    <View style={styles.box}>
      <ScrollView showsVerticalScrollIndicator={false}>
        {tapped?.type === 'planet' && <Planet {...tapped.entry} fontFamily={fontStyle} />}
        {tapped?.type === 'house' && <House {...tapped.entry} fontFamily={fontStyle} />}
        {(tapped?.type === 'big' || tapped?.type === 'small') && (
          <Period {...tapped.entry} fontFamily={fontStyle} />
        )}
      </ScrollView>
      <Touch onPress={onClose} style={styles.close}>
        <Text {...line()}>关闭</Text>
      </Touch>
    </View>
  </LuMiModal>
);

interface Font {
  /** For glyph letters. */
  fontFamily: string;
}

/**
 * The font is taken out of the props first, so that the rest is the chart's own record. A speed
 * below 0 reads 逆行; 0 counts as 顺行.
 */
function Planet({ fontFamily, ...planet }: ChartPlanet & Font) {
  const { sign } = planet;
  // A planet without aspects gives an empty list, and the whole 相位 block is left out. Each
  // aspect's key is its planet and angle, for example "月亮 120", so that pair should occur once in
  // the list. An in_out above 0 is marked +, anything else -.
  const aspects = planet.planet_allow_degree ?? [];
  return (
    <>
      <Text {...line()}>
        <Text style={{ fontFamily }}>{planet.planet_font}</Text>{' '}
        <Text bold>{planet.planet_chinese}</Text>
        {'　'}[<Text style={styles.accent}>{planet.speed < 0 ? '逆行' : '顺行'}</Text>]
      </Text>
      <Block title="宫位">
        <Text {...line(planet.corpus)}>
          落入宫位：{planet.house_id}宫（{planet.house_deg}°{planet.house_min}′）
        </Text>
        <Text {...line(sign.corpus)}>
          落入星座：<Text style={{ fontFamily }}>{sign.sign_font}</Text> {sign.sign_chinese}（
          {sign.deg}°{sign.min}′）
        </Text>
      </Block>
      {aspects.length > 0 && (
        <Block title="相位">
          <Text {...line()}>
            {aspects.length}个(<Text style={styles.mark}>+</Text>入相 ，
            <Text style={styles.mark}>-</Text> 出相）
          </Text>
          {aspects.map((aspect) => (
            <Text key={`${aspect.planet_chinese} ${aspect.allow}`} {...line(aspect.corpus)}>
              与 <Text style={{ fontFamily }}>{aspect.planet_font}</Text> {aspect.planet_chinese} 成
              <Text style={styles.accent}>{aspect.allow}°</Text>
              <Text style={styles.mark}>{aspect.in_out > 0 ? '+' : '-'}</Text>({aspect.deg}°
              {aspect.min}′)
            </Text>
          ))}
          <Text size={12} style={styles.note}>
            *相位后面括号是容许度
          </Text>
        </Block>
      )}
    </>
  );
}

/**
 * The position shown under 宫头 is that of the sign on the house, taken from sign.deg and sign.min.
 */
function House({ fontFamily, house_id, house_life, sign, main_planet }: ChartHouse & Font) {
  // Only the first ruling planet is shown. If the list is missing or empty, ruler is undefined and
  // its block is left out.
  const [ruler] = main_planet ?? [];
  return (
    <>
      <Text {...line()}>
        {house_id}宫[
        <Text style={styles.accent}>{house_life}</Text>]
      </Text>
      <Block title="宫头">
        <Text size={13} style={styles.accent}>
          {sign.sign_chinese}座 <Text style={{ fontFamily }}>{sign.sign_font}</Text> {sign.deg}°{' '}
          {sign.min}′
        </Text>
      </Block>
      {ruler && (
        <Block title="宫主星">
          <Text size={13} style={styles.accent}>
            {ruler.planet_chinese} <Text style={{ fontFamily }}>{ruler.planet_font}</Text>
          </Text>
        </Block>
      )}
    </>
  );
}

/**
 * The server counts in seconds and formatDate takes milliseconds: 1700000000 becomes
 * 1700000000000. Without a time the text is empty, and only the dash between the two dates
 * remains.
 */
const dayOf = (seconds?: number) => (seconds ? formatDate(seconds * 1000) : '');

/**
 * Serves big and small periods alike. Not the type of the tapped entry but its showbig decides
 * whether the 小运 line appears, the same field that adds 小运 to the label of a small period on the
 * wheel.
 */
const Period = ({ fontFamily, ...period }: FirdariaPeriod & Font) => (
  <>
    <Block title="指数">
      <Text size={13} style={styles.accent}>
        <Text style={{ fontFamily }}>{period.big_font}</Text> {period.big_chinese} 大运
      </Text>
      {period.showbig && (
        <Text size={13} style={styles.accent}>
          <Text style={{ fontFamily }}>{period.planet_font}</Text> {period.planet_chinese}小运
        </Text>
      )}
    </Block>
    <Block title="日期">
      <Text size={13} style={styles.accent}>
        {dayOf(period.time_start)} - {dayOf(period.time_end)}
      </Text>
      <Text size={13} style={styles.accent}>
        {period.age_start} - {period.age_end}
      </Text>
    </Block>
  </>
);

interface Children {
  children: ReactNode;
}

/**
 * The title stands on the left; the lines share the remaining width, so long texts wrap beside the
 * title and not under it.
 */
const Block = ({ title, children }: Children & { title: string }) => (
  <View style={styles.block}>
    <Text {...line()}>{title}</Text>
    <View style={styles.lines}>{children}</View>
  </View>
);

/** Underlined where there is a text to read about it. */
const line = (corpus?: unknown) => ({
  size: 13,
  style: [styles.line, Boolean(corpus) && styles.underlined],
});

/**
 * The box grows with its text up to 60% of the window's height, 480 of 800, and scrolls beyond
 * that. The height is read once, when the module loads. The close button lies over the top right
 * corner, outside the scrolling part, so it stays in reach; its minimum width and padding make it
 * larger than its word.
 */
const styles = StyleSheet.create({
  area: { justifyContent: 'flex-start', paddingTop: '50%' },
  box: {
    width: size(300),
    maxHeight: windowSize.height * 0.6,
    paddingVertical: size(10),
    paddingHorizontal: size(15),
    borderRadius: size(20),
    backgroundColor: '#FFFFFF',
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.2)',
  },
  block: { flexDirection: 'row', marginTop: size(8), gap: size(8) },
  lines: { flex: 1, gap: size(2) },
  line: { color: '#333' },
  underlined: { textDecorationLine: 'underline' },
  accent: { color: '#29CCC4' },
  mark: { color: '#f40' },
  note: { color: '#999', marginTop: size(4) },
  close: {
    position: 'absolute',
    right: 0,
    top: 0,
    minWidth: touch,
    paddingTop: size(10),
    paddingRight: size(15),
    paddingLeft: size(10),
    paddingBottom: size(10),
  },
});
