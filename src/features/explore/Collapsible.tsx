/*
 * Cuts its children off at a given height and lays a bar over the lower edge that opens and folds
 * them. Children lower than the limit keep their own height, and the bar is there in either case.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

interface Props {
  children: ReactNode;
  /** Folded, it is at most this high. */
  height?: number;
}

/** The beginning of a long text on a white card, and all of it at a touch. */
export function Collapsible({ children, height = 400 }: Props) {
  const [isOpen, setOpen] = useState(false);
  // With box-none the veil itself takes no touches, so what lies under the fading part can still
  // be reached; only the bar responds.
  return (
    <View style={[styles.box, !isOpen && { maxHeight: size(height) }]}>
      {children}
      <View style={[styles.veil, !isOpen && styles.fading]} pointerEvents="box-none">
        <Touch onPress={() => setOpen(!isOpen)} aria-expanded={isOpen} style={styles.toggle}>
          <Text tone="second">{isOpen ? '收起' : '展开更多'}</Text>
          <View style={isOpen ? styles.up : styles.down}>
            <Glyph name="forward" size={size(14)} color={day.second} />
          </View>
        </Touch>
      </View>
    </View>
  );
}

/**
 * Both the height of the bar and the padding under the children. They must stay equal, or the open
 * text would end beneath the bar or leave a gap above it.
 */
const TOGGLE = Math.max(touch, size(46));

const styles = StyleSheet.create({
  box: { width: '100%', overflow: 'hidden', paddingBottom: TOGGLE },
  veil: { position: 'absolute', left: 0, right: 0, bottom: 0, justifyContent: 'flex-end' },
  fading: {
    height: size(120),
    ...gradient('linear-gradient(#FFFFFF00, #FFFFFF 62%)'),
  },
  toggle: {
    height: TOGGLE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
  down: { transform: [{ rotate: '90deg' }] },
  up: { transform: [{ rotate: '-90deg' }] },
});
