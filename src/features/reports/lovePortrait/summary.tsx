/*
 * Draws what surrounds a love portrait: its heading, the star sign panels and the bar with the
 * match score. Everything is computed from props on each render and no state is kept. `StarSigns`
 * lays out a row of `StarSign` panels, each of which finds its own picture, while the heading and
 * the score bar stand on their own. The sign panels and the score bar share the `panel` style, so
 * a change to it shows in both.
 */
import Heart from 'lucide-react-native/icons/heart';
import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { fade, night, radius } from '#/ui/tokens';
import { EnName, rose, TrueLovePortraitType } from './codes';

// What stands around the picture: the heading, the signs and the score.

export function TrueLovePortrait({ type }: { type?: TrueLovePortraitType }) {
  // A missing `type` counts as the portrait, so the larger heading and the line about its sources
  // are the default.
  const isAnalysis = type === TrueLovePortraitType.LoveAnalysis;
  return (
    <View style={styles.heading}>
      <Text size={isAnalysis ? 28 : 34} serif bold tone="gold" role="heading" style={styles.title}>
        {isAnalysis ? '真爱解析' : '真爱画像'}
      </Text>
      {!isAnalysis && (
        <Text size={12} tone="second">
          画像依据星图、情感风格等心理学依据分析生成
        </Text>
      )}
    </View>
  );
}

/**
 * The values are file names on the picture host as well as Chinese words, so rewording one breaks
 * its picture. Gemini has no entry because `StarSign` settles it by title.
 */
const icons = new Map<string, string>([
  [EnName.Aries, '白羊'],
  [EnName.Taurus, '金牛'],
  [EnName.Cancer, '巨蟹'],
  [EnName.Leo, '狮子'],
  [EnName.Virgo, '处女'],
  [EnName.Libra, '天秤'],
  [EnName.Scorpio, '天蝎'],
  [EnName.Sagittarius, '射手'],
  [EnName.Capricorn, '摩羯'],
  [EnName.Aquarius, '水瓶'],
  [EnName.Pisces, '双鱼'],
]);

interface SignProps {
  title: string;
  subtitle: string;
  enName: string;
}

/**
 * The title is tested before the map, otherwise Gemini would get Leo's picture. A code that the
 * map does not know leaves the round well empty, and the texts still show.
 */
export function StarSign({ title, subtitle, enName }: SignProps) {
  // Leo and Gemini share their code.
  const icon = title.startsWith('双子') ? '双子' : icons.get(enName);
  // The file name is Chinese, so `encodeURI` percent-encodes it while leaving the slashes and the
  // scheme of the address alone.
  return (
    <View style={[styles.panel, styles.sign]}>
      <View style={styles.well}>
        {icon && <Picture uri={encodeURI(`${settings.PICTURE_HOST}/chart/sign/${icon}.svg`)} />}
      </View>
      <View style={styles.words}>
        <Text bold numberOfLines={1}>
          {title}
        </Text>
        <Text size={11} tone="second" numberOfLines={1}>
          {subtitle}
        </Text>
      </View>
    </View>
  );
}

/**
 * Keys are places in the list, since two people may well have the same sign and a name would then
 * repeat.
 */
export const StarSigns = ({
  signs,
}: {
  signs: { name: string; type: string; enName: string }[];
}) => (
  <View style={styles.signs}>
    {signs.map(({ name, type, enName }, place) => (
      <StarSign key={place} title={name} subtitle={type} enName={enName} />
    ))}
  </View>
);

/**
 * The number is printed as it came, while the bar uses the clamped share: a score of 87 fills 87%
 * of the track.
 */
export function CompatibilityBar({ score }: { score: number }) {
  // Keeps the fill inside the track: -5 becomes 0 and 120 becomes 100.
  const share = Math.min(100, Math.max(0, score));
  return (
    <View style={[styles.panel, styles.score]}>
      <View style={styles.line}>
        <Text bold>你们的契合度</Text>
        <Text size={20} bold style={styles.percent}>
          {`${score}%`}
        </Text>
      </View>
      <View style={styles.track}>
        <View style={[styles.fill, { width: `${share}%` }]}>
          <View style={styles.heart}>
            <Heart size={size(20)} color={night.text} fill={rose} strokeWidth={1.6} />
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * The title's left padding equals its letter spacing, which also trails the last character, so the
 * words stay centred. The heart is 20 high on a track of 8, hence its top of -6, and half its
 * width hangs over the end of the fill. The panel's side padding of 16 leaves room for that
 * overhang of 10 at a full score.
 */
const styles = StyleSheet.create({
  heading: { alignItems: 'center', gap: size(2) },
  title: { letterSpacing: size(6), paddingLeft: size(6) },
  panel: {
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: night.line,
    backgroundColor: fade(night.raised, 0.7),
  },
  signs: { flexDirection: 'row', gap: size(8) },
  sign: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(7), padding: size(9) },
  well: { width: size(32), height: size(32), borderRadius: size(16), backgroundColor: night.field },
  words: { flex: 1 },
  score: {
    paddingHorizontal: size(16),
    paddingTop: size(8),
    paddingBottom: size(18),
    gap: size(8),
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  percent: { color: rose },
  track: { height: size(8), borderRadius: size(4), backgroundColor: night.field },
  fill: {
    height: size(8),
    borderRadius: size(4),
    ...gradient(`linear-gradient(90deg, ${night.action}, ${rose})`),
  },
  heart: { position: 'absolute', right: size(-10), top: size(-6) },
});
