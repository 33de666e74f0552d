/*
 * Draws the row under a finished answer: a divider, the question whether it helped, and buttons to
 * like, dislike and copy. It keeps no state of its own: `feedbackState` comes in as a prop and
 * decides how the first two buttons look. Presses go straight to the three handlers, which
 * useAnswerFeedback builds for this row and the long-press menu alike.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { lookOf } from '../look';
import { Divider, Icon } from '../parts';
import type { Themed } from '../types';
import { BAD, GOOD } from './rate';
import type { AnswerActions } from './useAnswerFeedback';

/**
 * Idle icons only. The active like and dislike icons are the same in both themes, so the row names
 * them itself.
 */
const onDark = {
  like: 'newDesign/whiteZan.png',
  dislike: 'newDesign/whiteCai.png',
  copy: 'newDesign/whiteCover.png',
};
const onLight = {
  like: 'newDesign/zan.png',
  dislike: 'newDesign/cai.png',
  copy: 'newDesign/cover.png',
};

interface Props extends Themed, AnswerActions {
  /**
   * Compared with GOOD (1) and BAD (2); any other number, such as UNRATED (-1), leaves both icons
   * idle.
   */
  feedbackState: number;
}

/** Under a finished answer. */
export function Dianzan({ blackStyle, feedbackState, handleZan, handleCai, handleCover }: Props) {
  const look = lookOf(blackStyle);
  const icons = look.dark ? onDark : onLight;
  const isLiked = feedbackState === GOOD;
  const isDisliked = feedbackState === BAD;
  return (
    <>
      <Divider blackStyle={blackStyle} />
      <View style={styles.row}>
        <Text size={12} style={[styles.question, { color: look.dark ? look.text : look.third }]}>
          是否有帮助?
        </Text>
        <Touch label={isLiked ? '已点赞' : '点赞'} onPress={handleZan} style={styles.button}>
          <Icon path={isLiked ? 'newDesign/zanActive.png' : icons.like} side={20} />
        </Touch>
        <Touch label={isDisliked ? '已点踩' : '点踩'} onPress={handleCai} style={styles.button}>
          <Icon path={isDisliked ? 'newDesign/caiActive.png' : icons.dislike} side={20} />
        </Touch>
        <Touch label="复制" onPress={handleCover} style={styles.button}>
          <Icon path={icons.copy} side={20} />
        </Touch>
      </View>
    </>
  );
}

/**
 * The buttons are `touch` high; the negative vertical margins take size(8) back above and below,
 * so the row adds less height to the bubble than a finger can hit.
 */
const styles = StyleSheet.create({
  // A finger gets more than the row shows.
  row: {
    marginVertical: size(-8),
    marginRight: size(-10),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  question: { marginRight: size(4) },
  button: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
