/*
 * Shows a text folded to three lines with a touchable tip that opens it. One flag drives both the
 * height limit and the place of the tip; once open, the tip remains only if collapse allows
 * folding again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { reading } from './reading';

interface Props {
  text?: string;
  /** For more, and for less. */
  tips?: [string, string];
  /** Whether an open text can fold again. */
  collapse?: boolean;
}

/** Three lines of a text, then all of it. */
export function CollapseText({
  text = '',
  tips = [' …展开全文', '^收起'],
  collapse = false,
}: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.box, !isOpen && styles.folded]}>
      <Text serif style={reading.text}>
        {text}
      </Text>
      {(!isOpen || collapse) && (
        <Touch onPress={() => setOpen(!isOpen)} style={[styles.toggle, isOpen && styles.below]}>
          <Text size={13} tone="action" style={[styles.tip, !isOpen && styles.over]}>
            {tips[isOpen ? 1 : 0]}
          </Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * Folded, the tip lies over the end of the third line, and its gradient lets the words fade out
 * beneath it, which needs a white ground. Open, below must follow toggle in the style list: its
 * relative position replaces the absolute one and puts the tip under the text.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // Whole lines: none is cut through.
  folded: { maxHeight: 3 * reading.text.lineHeight },
  toggle: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    minHeight: touch,
    justifyContent: 'flex-end',
  },
  below: { position: 'relative', alignSelf: 'flex-end' },
  tip: { height: reading.text.lineHeight, lineHeight: reading.text.lineHeight },
  over: {
    paddingLeft: size(28),
    ...gradient('linear-gradient(90deg, #FFFFFF00, #FFFFFF 28%)'),
  },
});
