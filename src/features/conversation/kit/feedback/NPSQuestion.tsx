/*
 * Asks for a score and sends it as a good or a bad rating. A press on the scale runs `choose`,
 * which reports the click and stores the score. From LEAST_GOOD upwards the rating goes out at
 * once; below it FeedbackModal opens, and the rating is sent only when that sheet is submitted.
 * The stored score links the two steps, as the sheet itself knows nothing of it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { lookOf } from '../look';
import { BubbleCard, Icon, Said } from '../parts';
import type { BubbleProps } from '../types';
import { FeedbackModal } from './FeedbackModal';
import { BAD, GOOD, rate } from './rate';

/**
 * A length of 11 gives 0 to 10, both ends included.
 */
const scores = Array.from({ length: 11 }, (_, score) => score);
/** Below it the sheet asks why. */
const LEAST_GOOD = 7;

/** Would the person recommend us, from 0 to 10? They may change their mind. */
export function NPSQuestion({ feedbackObj, sessionId, blackStyle }: BubbleProps) {
  const look = lookOf(blackStyle);
  const [score, setScore] = useState(0);
  const [isAsking, setAsking] = useState(false);

  function choose(feedbackScore: number) {
    // 7 is good already, 6 still asks for reasons.
    const isGood = feedbackScore >= LEAST_GOOD;
    const name = isGood ? 'good' : 'bad';
    // Every press is reported, even if the sheet is then closed without a rating.
    // useAnswerFeedback reports the same event with `type: 2`.
    reportBuryingPoint('evaluate_click', { name, type: 1, score: feedbackScore });
    // Marks the cell, and keeps the number for the sheet: after a press on 4, submitting sends BAD
    // with a score of 4 and the reasons.
    setScore(feedbackScore);
    // There is no lock after the first answer, so a press on 8 and then on 9 sends two ratings.
    if (isGood) rate({ sessionId, feedbackType: GOOD, feedbackScore, feedbackLabel: '好评' });
    else setAsking(true);
  }

  return (
    <BubbleCard
      blackStyle={blackStyle}
      style={[styles.card, { marginBottom: size(blackStyle === 'yellow' ? 50 : 12) }]}
    >
      <Said
        blackStyle={blackStyle}
        text="您觉得测算结果是否对您有小小的帮助呢？您是否会向朋友推荐澄观璐米呢？"
      />
      <View style={styles.ends}>
        <Icon path="tarot/session/blackStyleCry.png" side={20} />
        <Text size={12} style={[styles.unwilling, { color: look.second }]}>
          非常不愿意
        </Text>
        <Text size={12} style={{ color: look.second }}>
          非常愿意
        </Text>
        <Icon path="tarot/session/blackStyleSmile.png" side={20} />
      </View>
      <View style={styles.scale}>
        {scores.map((each) => (
          <Touch key={each} onPress={() => choose(each)} style={styles.target}>
            <View
              style={[
                styles.cell,
                each === score ? styles.chosen : { borderColor: look.fieldEdge },
              ]}
            >
              <Text number center style={{ color: each === score ? day.onAction : look.text }}>
                {String(each)}
              </Text>
            </View>
          </Touch>
        ))}
      </View>
      <FeedbackModal
        feedbackObj={feedbackObj}
        isVisible={isAsking}
        setIsVisible={setAsking}
        onSubmit={(reasons) =>
          rate({ sessionId, feedbackType: BAD, feedbackScore: score, ...reasons })
        }
      />
    </BubbleCard>
  );
}

/**
 * BubbleCard applies `card` after its own style, so the gap of 0 and the lower bottom padding win.
 * The eleven targets share the width equally; their padding of size(2) on each side leaves size(4)
 * between cells, and the negative margin of `scale` takes back the outer size(2), so that the
 * first and last cells line up with the text above.
 */
const styles = StyleSheet.create({
  card: { gap: 0, paddingBottom: size(10) },
  ends: {
    marginTop: size(14),
    marginBottom: size(4),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
  unwilling: { flex: 1 },
  scale: { flexDirection: 'row', marginHorizontal: size(-2) },
  target: { flex: 1, height: touch, paddingHorizontal: size(2), justifyContent: 'center' },
  cell: { height: size(32), borderRadius: size(8), borderWidth: 1, justifyContent: 'center' },
  chosen: { borderColor: day.action, backgroundColor: day.action },
});
