/*
 * Asks how the talk is going and offers a good and a bad answer. A good one is sent at once; a bad
 * one opens FeedbackModal first, and closing that sheet without submitting sends nothing. Both end
 * in `answer`, which tells the owner of the items and then sends the rating. What is shown follows
 * the `feedbackState` prop, not a state kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { lookOf } from '../look';
import { BubbleCard, Icon } from '../parts';
import type { BubbleProps } from '../types';
import { FeedbackModal } from './FeedbackModal';
import { BAD, GOOD, type Reasons, rate } from './rate';

/** How is the talk with a healer going? Afterwards only the answer that was given stays. */
export function GeneralQuestion({
  master,
  sessionId,
  messageId,
  feedbackState,
  setFeedbackState,
  id,
  feedbackObj,
  blackStyle,
}: BubbleProps) {
  const look = lookOf(blackStyle);
  const [isAsking, setAsking] = useState(false);

  // An item without an `id` cannot be marked, but its rating is sent all the same.
  function answer(feedbackType: number, reasons?: Reasons) {
    if (id !== undefined) setFeedbackState?.(feedbackType, id);
    // The score is given explicitly because `rate` would fill in 0 for a missing one.
    rate({ messageId, sessionId, feedbackType, feedbackScore: -1, ...reasons });
  }
  const choice = (icon: string, caption: string, onPress: () => void) => (
    <Touch onPress={onPress} style={styles.choice}>
      <Icon path={icon} side={52} />
      <Text size={12} style={{ color: look.second }}>
        {caption}
      </Text>
    </Touch>
  );

  // GOOD hides the bad choice and BAD the good one; any other state shows both. The choice that
  // stays can still be pressed and answers again.
  return (
    <BubbleCard blackStyle={blackStyle}>
      <View>
        <Text center style={{ color: look.second }}>
          {`到目前为止，您觉得与${master?.nickname || '聊愈师'}的`}
        </Text>
        <Text size={17} serif bold center style={{ color: look.text }}>
          对话体验如何？
        </Text>
      </View>
      <View style={styles.choices}>
        {feedbackState !== BAD && choice('newDesign/haveHelp.png', '体验很好', () => answer(GOOD))}
        {feedbackState !== GOOD &&
          choice('newDesign/noHelp.png', '体验很糟', () => setAsking(true))}
      </View>
      <FeedbackModal
        feedbackObj={feedbackObj}
        isVisible={isAsking}
        setIsVisible={setAsking}
        onSubmit={(reasons) => answer(BAD, reasons)}
      />
    </BubbleCard>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', justifyContent: 'center', gap: size(48) },
  choice: { alignItems: 'center', gap: size(6) },
});
