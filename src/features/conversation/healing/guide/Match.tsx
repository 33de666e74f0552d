/*
 * Shows the last two stages: Matching during a fixed wait, then Matched with the healer and a
 * button that carries the countdown. No request runs meanwhile, because the healer is already in
 * the guide's state from the first answer. Both screens share the breathing Aura.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Glyph } from '#/ui/Glyph';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { fade, night } from '#/ui/tokens';
import { GuideButton } from './GuideButton';
import type { Guide } from './useGuide';

/**
 * The first and last frames are equal, so the loop starts again without a jump; at 4000 ms a
 * round, the peak comes after 2000.
 */
const breath: Frame[] = [
  { at: 0, scale: 0.92, opacity: 0.6 },
  { at: 0.5, scale: 1.06, opacity: 1 },
  { at: 1, scale: 0.92, opacity: 0.6 },
];

/** Rings of light that breathe around what stands in their middle. */
const Aura = ({ side }: { side: number }) => (
  <Moving
    frames={breath}
    to={1}
    ms={4000}
    loop
    style={[styles.ring, styles.aura, { width: size(side), height: size(side) }]}
  >
    <View style={[styles.ring, styles.inner]} />
  </Moving>
);

export const Matching = () => (
  <View style={styles.middle}>
    <Aura side={260} />
    <Text size={17} serif tone="gold">
      正在匹配聊愈师...
    </Text>
  </View>
);

/**
 * Shown all at once, each with a check, since matching is over by then. Each text is also its key,
 * so no two may be alike.
 */
const steps = ['正在分析您的问题', '正在为您匹配聊愈师', '匹配成功'];

/**
 * The healer is undefined when the first answer carried none, hence the optional access. A tap
 * runs the same handleGoPage as the tick that follows count 0.
 */
export const Matched = ({ guide: { healer, count, handleGoPage } }: { guide: Guide }) => (
  <>
    <View style={styles.middle}>
      <Text size={28} serif bold tone="gold" role="heading">
        匹配成功!
      </Text>
      <View style={styles.healer}>
        <Aura side={170} />
        <View>
          <Avatar uri={healer?.avatar} name={healer?.nickname} size={108} round />
        </View>
      </View>
      <Text size={20} serif bold>
        {healer?.nickname}
      </Text>
      <View style={styles.steps}>
        {steps.map((step) => (
          <View key={step} style={styles.step}>
            <Glyph name="check" size={size(16)} width={2.4} color={night.good} />
            <Text>{step}</Text>
          </View>
        ))}
      </View>
    </View>
    <GuideButton title={`开始 (${count})`} onPress={handleGoPage} />
  </>
);

/**
 * The ring's radius is half the side of the larger aura, 260. On the one of 170 it exceeds half
 * the side, which still gives a circle.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ring: { borderRadius: size(130), backgroundColor: fade(night.goldText, 0.1) },
  aura: { position: 'absolute', padding: size(16) },
  inner: { flex: 1, borderWidth: 1, borderColor: fade(night.goldText, 0.3) },
  healer: { width: size(200), height: size(200), alignItems: 'center', justifyContent: 'center' },
  steps: { marginTop: size(28), gap: size(10) },
  step: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
});
