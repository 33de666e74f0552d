/*
 * Draws how far a conversation with a healer has come: the sign of the stage reached, a bar, and
 * the sign of the stage after it. The level from the server gives both the name of the stage and
 * the share of the bar, but only the stage is remembered between drawings. `type` picks one of two
 * layouts that share `Sign`, `Track` and the press handler. The emotion chip belongs to the first
 * layout alone.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { HealingEmotion, HealingLevel } from '#/api/healing';
import type { MasterInfo } from '#/api/masters';
import { navigate } from '#/navigation/service';
import { size, windowSize } from '#/platform/windowSize';
import { Drawing } from '#/ui/Drawing';
import { type Frame, Moving } from '#/ui/Moving';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { type Stage, shareDone, stageAfter, stageNamed } from './stages';

interface Props {
  expressionLevel?: HealingLevel | null;
  /** 1 above the conversation, across the whole window; 2 within the level card. */
  type?: 1 | 2;
  /** Shown below the bar for as long as it is given. */
  emotionObj?: HealingEmotion | null;
  /** Whose memory cards a tap opens. */
  master?: MasterInfo | null;
}

/** The stage reached with a healer, how far into it, and which one comes next. */
export function ChatProgress({ expressionLevel, type = 1, emotionObj, master }: Props) {
  // The last stage with a known name. A level that is missing or has an unknown name leaves it as
  // it was, while the bar still follows the new level.
  const [stage, setStage] = useState<Stage>();
  const named = stageNamed(expressionLevel?.levelName);
  // Set while drawing, so React draws again at once and the old stage doesn't show. The comparison
  // ends that loop, and it is by reference: `stageNamed` has to return the same object for the
  // same name.
  if (named && named !== stage) setStage(named);
  const next = stage && stageAfter(stage);
  const share = shareDone(expressionLevel);
  const label = stage ? `聊愈进度：${stage.name}` : '聊愈进度';

  // Each tap is reported, but only the bar above the conversation leads on to the cards, and only
  // once the master is known.
  function press() {
    reportBuryingPoint('cue_progress', { name: '聊愈顶部进度条' });
    if (type === 1 && master) navigate('CollectionThings', { master });
  }

  if (type === 2) {
    return (
      <Touch label={label} onPress={press} style={styles.bar}>
        <Sign stage={stage} side={24} />
        <Track share={share} height={4} />
        {next && <Sign stage={next} side={24} isAhead />}
        {next && <View style={[styles.track, styles.beyond]} />}
      </Touch>
    );
  }
  // Before any stage is known an empty disc holds the place of the next one. At the last stage
  // there is no next one and the bar runs to the edge.
  return (
    <View style={styles.header}>
      <Touch label={label} onPress={press} style={[styles.bar, styles.margins]}>
        <View style={styles.frame}>
          <Sign stage={stage} side={28} />
        </View>
        <Track share={share} height={6} />
        {(next || !stage) && (
          <View style={styles.frame}>
            <Sign stage={next} side={28} isAhead />
          </View>
        )}
      </Touch>
      {emotionObj?.emotion ? <EmotionChip {...emotionObj} /> : null}
    </View>
  );
}

/**
 * Without a stage the disc has neither colour nor sign but keeps its size, so nothing moves when
 * the stage arrives.
 */
function Sign({ stage, side, isAhead }: { stage?: Stage; side: number; isAhead?: boolean }) {
  const backgroundColor = stage && (isAhead ? '#E2E1EB' : stage.tint);
  return (
    <View style={[styles.disc, { width: size(side), height: size(side), backgroundColor }]}>
      {stage && (
        <Drawing
          size={size(side * 0.68)}
          box={48}
          width={3.6}
          color={isAhead ? day.third : day.onAction}
          shapes={[{ d: stage.sign }]}
        />
      )}
    </View>
  );
}

/**
 * `share` is a fraction from 0 to 1: 0.25 is announced as 25 and fills 25% of the width.
 */
const Track = ({ share, height }: { share: number; height: number }) => (
  <View
    role="progressbar"
    aria-valuenow={Math.round(share * 100)}
    style={[styles.track, { flex: 1, height: size(height) }]}
  >
    <View style={[styles.fill, { width: `${share * 100}%` }]} />
  </View>
);

const growing: Frame[] = [
  { at: 0, scale: 0 },
  { at: 1, scale: 1 },
];

/**
 * Grows from nothing in 400 ms when it mounts. It takes no touches, so the conversation beneath it
 * can still be tapped.
 */
const EmotionChip = ({ emotion, emotionUrl }: HealingEmotion) => (
  <Moving frames={growing} from={0} to={1} ms={400} pointerEvents="none" style={styles.chip}>
    <Image source={emotionUrl} contentFit="contain" style={styles.face} />
    <Text size={18} bold style={styles.emotion}>
      {emotion}
    </Text>
  </Moving>
);

/**
 * The chip starts 65 left of the middle of the window, half its minimum width of 130, which
 * centres it at that width; a longer emotion makes it grow to the right. The place is worked out
 * once, when the module loads.
 */
const styles = StyleSheet.create({
  /** The chip hangs over the conversation, which is drawn later. */
  header: { zIndex: 1 },
  bar: { height: touch, flexDirection: 'row', alignItems: 'center', gap: size(8) },
  margins: { paddingHorizontal: size(16) },
  frame: { padding: size(2), borderRadius: size(16), backgroundColor: day.field },
  disc: { borderRadius: size(14), alignItems: 'center', justifyContent: 'center' },
  track: { borderRadius: size(3), overflow: 'hidden', backgroundColor: fade(day.third, 0.16) },
  beyond: { width: size(53), height: size(4) },
  fill: { height: '100%', borderRadius: size(3), backgroundColor: day.action },
  chip: {
    position: 'absolute',
    top: size(30),
    left: windowSize.width / 2 - size(65),
    minWidth: size(130),
    height: size(48),
    paddingHorizontal: size(20),
    borderRadius: size(24),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    backgroundColor: day.card,
    boxShadow: `0 6px 20px ${fade(day.action, 0.16)}`,
  },
  face: { width: size(30), height: size(32) },
  emotion: { color: fade(day.action, 0.6) },
});
