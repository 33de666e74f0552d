/*
 * Draws the place of the suggestion card in two states, told apart by `card` alone. While it is
 * absent there is a lit frame with a label, and beneath it a link that opens an explanation; once
 * it is there, its picture fills the frame and its name stands beneath. Nothing is held in state
 * here, and `memo` skips a render only if `pos`, `card` and `onPress` are the same values as
 * before.
 */
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardPicture, type TarotCard } from '#/features/tarot/deck';
import type { Landing } from '#/features/tarot/FlyingCard';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { DialogUtils } from '#/ui/Dialog';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, touch } from '#/ui/tokens';
import { filterCardName } from './suggestionCard';

interface Props {
  /**
   * Serves as the style of the frame, and its `top` and `height` also place the label.
   */
  pos: Landing;
  /** Absent while the frame waits for it. */
  card?: TarotCard;
  /**
   * Called for the waiting frame and the filled one alike; the caller tells them apart.
   */
  onPress: () => void;
}

const highlight = '#B56BFE';

/**
 * Needs nothing from the props, so it stands outside the component and is one function for all
 * renders.
 */
const explain = () =>
  DialogUtils.showDialog({
    title: '什么是建议牌',
    description:
      '建议牌：这张牌会显示追问相关的关键内容，以及给出的建议。咨询师会围绕这张牌分析追问的内容，以及综合之前的问题以及信息，给出相应的解答。抽牌时请想着追问的问题，进行抽牌。',
    confirmText: '我知道了',
    onConfirm() {},
  });

/** The frame of the suggestion card, with its label beneath. */
export const MemoizedCard = memo(function MemoizedCard({ pos, card, onPress }: Props) {
  // A fragment, since frame and label are both positioned in the parent. With a `top` of 100 and a
  // `height` of 180 the label begins at 280; `box-none` lets touches beside its content through.
  return (
    <>
      <Touch
        label="建议牌"
        onPress={onPress}
        style={[styles.frame, pos, card ? styles.filled : styles.waiting]}
      >
        {card ? (
          <View style={styles.face}>
            <Picture uri={cardPicture(card)} fit="fill" />
          </View>
        ) : (
          <Text serif size={16} style={styles.lit}>
            建议牌
          </Text>
        )}
      </Touch>
      <View style={[styles.below, { top: pos.top + pos.height }]} pointerEvents="box-none">
        {card ? (
          <Text bold style={[styles.lit, styles.name]}>
            {filterCardName(card.name)}
          </Text>
        ) : (
          <Touch onPress={explain} style={styles.question}>
            <Text size={12} tone="second">
              什么是建议牌
            </Text>
            <CircleQuestionMark size={size(14)} color={night.second} strokeWidth={1.6} />
          </Touch>
        )}
      </View>
    </>
  );
});

/**
 * `filled` keeps the border but makes it transparent, so the space inside the frame is the same in
 * both states. `below` spans the parent's full width, which centres the label on the parent and
 * not on `pos`.
 */
const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    borderRadius: size(8),
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  waiting: { borderColor: highlight, backgroundColor: night.card },
  filled: { borderColor: 'transparent' },
  face: { ...StyleSheet.absoluteFill, borderRadius: size(8), overflow: 'hidden' },
  lit: { color: highlight },
  below: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  name: { marginTop: size(4), lineHeight: size(20) },
  question: { height: touch, flexDirection: 'row', alignItems: 'center', gap: size(4) },
});
