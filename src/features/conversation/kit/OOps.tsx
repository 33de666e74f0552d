/*
 * Tells the person that their questions are used up and offers a button to get more. Text and
 * label have defaults, which apply when the prop is undefined; an empty string is kept as it is.
 */
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { BubbleCard, Said, textOf } from './parts';
import type { BubbleProps } from './types';

/** The questions or minutes are used up. */
export function OOps({
  content = 'Oops，当前询问次数不足，点击获取更多询问次数。',
  btnText = '获取询问次数',
  bindGetMore,
  blackStyle,
}: BubbleProps) {
  // The tap is reported first, so it is counted even when no `bindGetMore` was passed, in which
  // case nothing else happens.
  function getMore() {
    reportBuryingPoint('click_chat_purchase');
    bindGetMore?.();
  }
  return (
    <BubbleCard blackStyle={blackStyle}>
      <Said blackStyle={blackStyle} text={textOf(content)} />
      <Touch onPress={getMore} style={styles.button}>
        <Text size={16} bold center style={styles.label}>
          {btnText}
        </Text>
      </Touch>
    </BubbleCard>
  );
}

const styles = StyleSheet.create({
  button: {
    height: touch,
    borderRadius: touch / 2,
    paddingHorizontal: size(20),
    justifyContent: 'center',
    ...gradient('linear-gradient(90deg, #ebc892, #fde7c6)'),
  },
  label: { color: '#5A3A0E' },
});
