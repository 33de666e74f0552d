/*
 * Draws the light effects around the daily card, all driven by two flags from Card. Holding the
 * card gathers a gold glow; turning it runs the darkness, the burst, the ring and the sparks
 * together, with lengths that are multiples of TURN so that they keep step with the card. Light
 * comes before the card and Sparks after it, and neither takes touches, so presses reach the card.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { type Frame, Moving } from '#/ui/Moving';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { day } from '#/ui/tokens';
import { cardTop, nightGround, panelSize } from './panel';
import { TURN } from './useDailyCard';

/** Behind the card: it gathers under the finger, and breaks out of the dark when the card turns. */
export const Light = ({ isHeld, isTurning }: { isHeld: boolean; isTurning: boolean }) => (
  <View style={styles.middle} pointerEvents="none">
    <Moving frames={darkening} to={Number(isTurning)} ms={1.6 * TURN} style={styles.panel}>
      <Image source={nightGround} contentFit="cover" style={styles.fill} />
    </Moving>
    <Moving frames={gathering} to={Number(isHeld)} ms={isHeld ? 500 : 300} style={styles.glow}>
      <View style={[styles.fill, gradient(gold)]} />
    </Moving>
    <Moving frames={breakingOut} to={Number(isTurning)} ms={1.3 * TURN} style={styles.glow}>
      <View style={[styles.fill, gradient(gold)]} />
    </Moving>
    <Moving frames={ringing} to={Number(isTurning)} ms={1.5 * TURN} style={styles.ring}>
      <StarRing size={size(300)} />
    </Moving>
  </View>
);

/** Small stars that fly out from behind the card. */
export const Sparks = ({ isTurning }: { isTurning: boolean }) => (
  <View style={styles.middle} pointerEvents="none">
    {sparks.map(({ frames, side }, index) => (
      <Moving
        key={index}
        frames={frames}
        to={Number(isTurning)}
        ms={1.6 * TURN}
        style={styles.spark}
      >
        <Drawing size={side} box={24} width={0} color={day.gold} shapes={star} />
      </Moving>
    ))}
  </View>
);

/**
 * Opacity digits are appended to day.gold, which must therefore be a six-digit hex colour. The
 * glow fades to nothing at the sides of its box, so no edge shows.
 */
const gold = `radial-gradient(closest-side, ${day.gold}E6, ${day.gold}4D 55%, ${day.gold}00)`;

/** Night falls over the panel for as long as the turn lasts. */
const darkening: Frame[] = [
  { at: 0, opacity: 0 },
  { at: 0.15, opacity: 1 },
  { at: 0.6, opacity: 1 },
  { at: 1, opacity: 0 },
];
const gathering: Frame[] = [
  { at: 0, opacity: 0, scale: 0.7 },
  { at: 1, opacity: 0.75, scale: 0.95 },
];
/**
 * Ends at 0.45, not 0: some gold stays behind the card after the turn.
 */
const breakingOut: Frame[] = [
  { at: 0, opacity: 0, scale: 0.8 },
  { at: 0.45, opacity: 1, scale: 1.2 },
  { at: 1, opacity: 0.45, scale: 1 },
];
/**
 * Peaks at 0.4 of 2100 ms, or 840 ms, close to the burst's peak at 0.45 of 1820 ms, or 819 ms.
 */
const ringing: Frame[] = [
  { at: 0, opacity: 0, scale: 0.5, turn: 0 },
  { at: 0.4, opacity: 0.9, scale: 1, turn: 40 },
  { at: 1, opacity: 0, scale: 1.5, turn: 100 },
];

/**
 * Four tips at the middles of the box's sides; the curves bend in towards the centre at 12, 12.
 */
const star = [
  { d: 'M12 0Q12.8 11.2 24 12Q12.8 12.8 12 24Q11.2 12.8 0 12Q11.2 11.2 12 0z', filled: true },
];

/** Around the card, at distances that look thrown. */
const sparks = Array.from({ length: 14 }, (_, index) => {
  // Even steps of about 0.45 rad, shifted by 0, 0.16 or 0.32: uneven to the eye, yet no spark
  // overtakes the next.
  const angle = (index * 2 * Math.PI) / 14 + (index % 3) * 0.16;
  const way = (distance: number) => ({
    x: size(distance * Math.cos(angle)),
    y: size(1.2 * distance * Math.sin(angle)),
  });
  // From 125 to 167, the same on every run: index 1 gives 125 + 37 = 162.
  const far = 125 + ((index * 37) % 45);
  // Between 0.22 and 0.37, so start + 0.2 stays below 1 and the frames stay in order.
  const start = 0.22 + (index % 4) * 0.05;
  const frames: Frame[] = [
    { at: 0, ...way(70), opacity: 0, scale: 0, turn: 0 },
    { at: start, ...way(80), opacity: 0, scale: 0, turn: 0 },
    { at: start + 0.2, ...way(far * 0.85), opacity: 1, scale: 1, turn: 45 },
    { at: 1, ...way(far), opacity: 0, scale: 0.3, turn: 90 },
  ];
  return { frames, side: size(8 + ((index * 5) % 9)) };
});

/**
 * Children without offsets are centred on the card; the panel sets only its top, to reach the
 * panel's upper edge.
 */
const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  fill: StyleSheet.absoluteFill,
  panel: { position: 'absolute', top: -cardTop, ...panelSize },
  glow: { position: 'absolute', width: size(340), height: size(400) },
  ring: { position: 'absolute' },
  spark: { position: 'absolute' },
});
