/*
 * Explains the healing stages: a staircase of lit and grey steps, then a block of text for each
 * stage. The server's reply for the given master supplies the progress and the texts, while names,
 * tints and picture keys come from the local `stages` list. The two are matched by position alone,
 * so the order of `stages` has to agree with the order in the reply.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { getLevelDetails } from '#/api/healing';
import { type Stage, stages } from '#/features/conversation/healing/stages';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade, radius, space } from '#/ui/tokens';

const closing =
  '在这五个阶段的聊愈过程中，你不需要刻意去做什么，只需放松心情，坦诚地面对自己的感受和想法。聊愈不是为了评判你，而是为了帮助你更好地了解自己，释放内心的压力，找到属于自己的平静与力量。所以，享受这段专属于你的心灵之旅吧～';

/**
 * The lit picture is the default; a stage with the key `a` gives `stage_intro_a.png`, or
 * `stage_intro_a_grey.png` when it is not lit.
 */
const pictureOf = ({ key }: Stage, isLit = true) =>
  `${settings.PICTURE_HOST}/tarot/lumi-h5/m_stage_intro/stage_intro_${key}${isLit ? '' : '_grey'}.png`;

export default function ChatLevelIntroduce() {
  const { masterId = '' } =
    useRoute<RouteProp<{ ChatLevelIntroduce?: { masterId?: Id } }>>().params ?? {};
  // A new master means a new key, so `Stages` starts over and loads that master's levels.
  return <Stages key={masterId} masterId={masterId} />;
}

function Stages({ masterId }: { masterId: Id }) {
  // Three things are told apart below: `details` is undefined before a reply, `hasFailed` shows
  // the error with `load` as its retry, and a reply without lists simply leaves out the steps and
  // blocks.
  const { content: details, hasFailed, load } = useLoaded(() => getLevelDetails({ masterId }));
  // Both lists are cut to the number of local stages. This is what makes the `stages[place]!`
  // lookups valid; without it, an extra entry from the server would crash the render.
  const steps = details?.userLevelsConfigs?.slice(0, stages.length) ?? [];
  const blocks = details?.userLevelsConfigDetails?.slice(0, stages.length) ?? [];
  // The bottom inset is added to the padding so that the last paragraph can be scrolled clear of
  // the screen's edge.
  const paddingBottom = useInsets().bottom + size(32);

  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingBottom }]}
      showsVerticalScrollIndicator={false}
      bounces={false}
    >
      {steps.length > 0 && (
        <View style={styles.stairs}>
          {steps.map(({ lock }, place) => (
            <Step key={place} place={place} isLit={lock} />
          ))}
        </View>
      )}
      {details?.prefixLanguage ? (
        <Text style={styles.paragraph}>{details.prefixLanguage}</Text>
      ) : null}
      {blocks.map(({ levelDescribe, stageGoals, stageGoalsDesc }, place) => {
        const stage = stages[place]!;
        return (
          <View key={place} style={[styles.block, { backgroundColor: fade(stage.tint, 0.07) }]}>
            <View style={styles.heading}>
              <Image source={pictureOf(stage)} style={styles.large} />
              <Text size={18} bold role="heading">
                {stage.name}
              </Text>
            </View>
            <Text tone="second" style={styles.paragraph}>
              {levelDescribe}
            </Text>
            <Text style={styles.paragraph}>
              <Text bold>{stageGoals}</Text> {stageGoalsDesc}
            </Text>
          </View>
        );
      })}
      {hasFailed && <ErrorState onRetry={load} />}
      {/* Not before the reply, which would push it out of sight at once. */}
      {details !== undefined && (
        <Text tone="second" style={styles.paragraph}>
          {closing}
        </Text>
      )}
    </ScrollView>
  );
}

/**
 * `isLit` is filled from the `lock` field of the reply, so true there means the lit picture and
 * colours.
 */
function Step({ place, isLit }: { place: number; isLit: boolean }) {
  const stage = stages[place]!;
  // Each step is 10 units taller than the one before: place 0 gives 100 and place 4 gives 140,
  // which is the full height of the `stairs` row. The row aligns its children to the end, so the
  // steps share a floor and rise from left to right.
  return (
    <View
      role="img"
      aria-label={`${stage.name}，${isLit ? '已点亮' : '未点亮'}`}
      style={[styles.step, isLit ? styles.lit : styles.grey, { height: size(100 + place * 10) }]}
    >
      <Image source={pictureOf(stage, isLit)} style={styles.small} />
      <Text size={12} tone={isLit ? 'text' : 'third'}>
        {stage.name}
      </Text>
    </View>
  );
}

/**
 * Runs from top to bottom, from 4% of the colour to the share given in `to`. It has to stand above
 * `styles`, which calls it while the module loads.
 */
const deepening = (color: string, to: number) =>
  gradient(`linear-gradient(180deg, ${fade(color, 0.04)}, ${fade(color, to)})`);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  content: { padding: space.margin, gap: size(16) },
  stairs: {
    height: size(140),
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  step: {
    width: size(66),
    paddingTop: size(15),
    gap: size(4),
    alignItems: 'center',
    borderRadius: size(12),
  },
  lit: deepening(day.action, 0.2),
  grey: deepening(day.third, 0.14),
  small: { width: size(48), height: size(48) },
  large: { width: size(64), height: size(64) },
  block: { padding: size(16), borderRadius: radius.hero, gap: size(8) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  paragraph: { lineHeight: size(24) },
});
