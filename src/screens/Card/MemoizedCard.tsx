/*
 * Draws one slot of the board that layBoard has measured: a touchable box at an absolute place,
 * with a frame or picture inside and the name beside it. Everything follows from comparing index
 * with highlightedIndex: lower ones show the card's face, the equal one glows, higher ones keep a
 * dull frame and their number. labelPlace then hangs the name on the side that fontPosition asks
 * for. Presses are passed on in all three states, so handleAmplify has to decide which of them
 * count.
 */
import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { BORDER, type Slot } from './board';

interface Props {
  pos: Slot;
  index: number;
  /** The next slot to fill; those before it hold their cards. */
  highlightedIndex: number;
  selectCardType: string;
  /**
   * memo compares props by identity, so a new function or a new pos on each render would redraw
   * every slot.
   */
  handleAmplify: (index: number) => void;
}

/**
 * These spreads get a corner radius of 8 instead of 4. The names are compared with selectCardType
 * as whole strings.
 */
const roundSpreads = [
  ...['三牌阵', '单牌阵', '时间之流牌阵'],
  ...['人物探索牌阵', '综合指数牌阵', '综合运势牌阵'],
];
const smallNumbers = ['凯尔特十字牌阵', '月亮阶段牌阵'];
const highlight = '#B56BFE';
const frame = '#41395E';

/** One position of the spread: an empty frame with its number, or the card that lies there. */
export const MemoizedCard = memo(function MemoizedCard({
  pos,
  index,
  highlightedIndex,
  selectCardType,
  handleAmplify,
}: Props) {
  const { x, y, width, height, name, fontPosition, backUrl, scale } = pos;
  // A slot without a card is never highlighted: with three cards for ten positions and
  // highlightedIndex at 3, the fourth frame stays dull.
  const isNext = index === highlightedIndex && Boolean(backUrl);
  const isFilled = index < highlightedIndex;
  const color = isNext ? highlight : frame;
  const borderRadius = size(roundSpreads.includes(selectCardType) ? 8 : 4);
  return (
    <Touch
      label={name.trim() || `${index + 1}`}
      onPress={() => handleAmplify(index)}
      style={[styles.slot, { left: x, top: y, width, height }]}
    >
      <View
        style={[styles.frame, { borderRadius, borderColor: color }, isFilled && styles.transparent]}
      >
        {isFilled ? (
          <Picture uri={backUrl} fit="fill" />
        ) : (
          <Text
            number
            size={(smallNumbers.includes(selectCardType) ? 24 : 28) * scale}
            style={{ color }}
          >
            {index + 1}
          </Text>
        )}
      </View>
      <View style={[styles.label, { width: 2 * width }, labelPlace(pos)]}>
        <Text
          size={12 * scale}
          bold
          style={{
            textAlign: sides[fontPosition] ?? 'center',
            color: isFilled || isNext ? highlight : 'rgba(244, 243, 249, 0.6)',
          }}
        >
          {name}
        </Text>
      </View>
    </Touch>
  );
});

/** The side of the label's own box that the text keeps to. */
const sides: Partial<Record<Slot['fontPosition'], 'left' | 'right'>> = {
  left: 'right',
  right: 'left',
};

function labelPlace({ fontPosition, width, height, scale }: Slot): ViewStyle {
  // The label's box is twice the card's width, so half a width to the left centres it: for a card
  // 80 wide it runs from -40 to 120, and its middle is the card's, 40.
  const centred = { left: -width / 2 };
  switch (fontPosition) {
    case 'top':
      return { ...centred, top: -size(23 * scale) };
    case 'bottom':
      return { ...centred, bottom: -size(24 * scale) };
    case 'left':
      // Measured from the card's right edge, so the box ends 5 scaled units before its left one.
      // With the card's height, the text is centred beside it.
      return { right: width + size(5 * scale), top: 0, height };
    case 'right':
      return { left: width + size(5 * scale), top: 0, height };
    default:
      return centred;
  }
}

const styles = StyleSheet.create({
  slot: { position: 'absolute' },
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: BORDER,
    backgroundColor: '#212036',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  transparent: { borderColor: 'transparent', backgroundColor: 'transparent' },
  label: { position: 'absolute', justifyContent: 'center' },
});
