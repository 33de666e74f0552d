/*
 * Renders a titled list of cards, each telling of one influence: its level, its text, how far it
 * has run and, if there is one, a question to ask. Title and level stay outside PayUnlockCover,
 * while the text, the progress and the question lie within it. A tap on the question goes to
 * openMaster with the card's own master.
 */
import type { LucideIcon } from 'lucide-react-native';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import type { FateCard } from '#/api/luck';
import { openMaster } from '#/features/counsellors/masterTalk';
import { navigate } from '#/navigation/service';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { useDrawerColors } from '../colors';
import { Divider, usePanelStyle } from './Panel';
import { PayUnlockCover } from './PayUnlockCover';

interface Props {
  title: string;
  icon: LucideIcon;
  cardData: FateCard[];
}

/** A section of influences. */
export function FateInfo({ title, icon: Icon, cardData }: Props) {
  const colors = useDrawerColors();
  return (
    <View>
      <View style={styles.heading}>
        <Icon size={size(24)} color={colors.ring} strokeWidth={1.6} />
        <Text size={17} bold role="heading">
          {title}
        </Text>
      </View>
      {cardData.map((card, place) => (
        <Card key={place} {...card} />
      ))}
    </View>
  );
}

/**
 * The names taken out here are used directly; content, square, the day counts and masterInfo stay
 * together in card.
 */
function Card({ title, fortuneLevel, levelColor, levelBgColor, pic, question, ...card }: FateCard) {
  const colors = useDrawerColors();
  // Both are counts of days, as the line of text below shows: days since the start and days until
  // the end, so their sum is the whole length. A missing count is taken as 0.
  const begun = card.startNum ?? 0;
  const left = card.endNum ?? 0;
  // Colours sent with the card win over the theme's, each on its own, so a card may bring just one
  // of them.
  const level = { color: levelColor ?? colors.text, backgroundColor: levelBgColor ?? colors.faint };

  function ask() {
    // The question is drawn whether or not there is a master, so a tap without one ends in the log
    // and opens nothing.
    if (card.masterInfo) openMaster(navigate, card.masterInfo, {}, 13);
    else logger.error('[home:FateInfo:Card][handleTarotClick]', 'The card names no master');
  }

  // usePanelStyle is a hook, called in the middle of the markup, so no early return may be put
  // above it. For the progress, 30 days begun and 60 left give trunc(3000 / 90) = 33. With nothing
  // left it is 100 outright, which also avoids 0 / 0 when both counts are missing. At most two
  // pictures are shown.
  return (
    <View style={usePanelStyle()}>
      <View style={styles.titleRow}>
        <Text size={17} serif bold tone={colors.night ? 'gold' : 'text'} style={styles.shrinking}>
          {`“${title ?? ''}”`}
        </Text>
        {fortuneLevel ? (
          <Text size={11} bold style={[styles.level, level]}>
            {fortuneLevel}
          </Text>
        ) : null}
      </View>
      <PayUnlockCover limitHeight={153}>
        <Text style={[styles.content, { color: colors.body }]}>{card.content}</Text>
        <Divider />
        <View style={styles.row}>
          <View style={styles.filling}>
            <Text bold>{card.square}</Text>
            <View style={styles.row}>
              <Text size={12} style={{ color: colors.dimmed }}>
                {`已开始${begun}天，${left}天后结束`}
              </Text>
              <CircularProgress
                progress={left ? Math.trunc((100 * begun) / (begun + left)) : 100}
              />
            </View>
          </View>
          {pic?.slice(0, 2).map((uri, place) => (
            <View key={place} style={styles.planet}>
              <Picture uri={uri} />
            </View>
          ))}
        </View>
        {question ? (
          <Touch onPress={ask} style={[styles.ask, { backgroundColor: colors.faint }]}>
            <MessageCircleMore size={size(18)} color={colors.actionText} strokeWidth={1.6} />
            <Text size={13} tone="action" style={styles.filling}>
              {question}
            </Text>
            <Glyph name="forward" size={size(16)} color={colors.actionText} />
          </Touch>
        ) : null}
      </PayUnlockCover>
    </View>
  );
}

/** How much of an influence has passed, from 0 to 100, clockwise from the top. */
function CircularProgress({ progress }: { progress: number }) {
  const side = size(12);
  const middle = side / 2;
  // A stroke lies half on each side of its radius, so a width of 2 needs the radius 1 shorter to
  // stay inside the square.
  const circle = { cx: middle, cy: middle, r: middle - 1, strokeWidth: 2, fill: 'none' };
  // One dash as long as the whole circle is pushed back by the part still to come. With a side of
  // 12 the radius is 5 and the length about 31.4; at 33 the offset is about 21, which leaves about
  // 10.4 drawn.
  const length = 2 * Math.PI * circle.r;
  // SVG starts a circle's outline at three o'clock, hence the quarter turn back.
  return (
    <Svg width={side} height={side}>
      <Circle {...circle} stroke="#F0EDFE" />
      <Circle
        {...circle}
        stroke="#7642EB"
        strokeLinecap="round"
        strokeDasharray={length}
        strokeDashoffset={length * (1 - progress / 100)}
        transform={`rotate(-90 ${middle} ${middle})`}
      />
    </Svg>
  );
}

/**
 * Without as const the values would widen to string, and the styles that spread this would no
 * longer fit their types.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  heading: { ...row, gap: size(8), marginTop: size(12), marginBottom: size(12) },
  titleRow: { ...row, gap: size(6), marginBottom: size(8) },
  level: {
    paddingHorizontal: size(7),
    paddingVertical: size(1),
    borderRadius: size(6),
    overflow: 'hidden',
  },
  content: { lineHeight: size(23) },
  row: { ...row, gap: size(4) },
  shrinking: { flexShrink: 1 },
  filling: { flex: 1 },
  planet: { width: size(24), height: size(24) },
  ask: {
    ...row,
    minHeight: touch,
    gap: size(8),
    marginTop: size(14),
    paddingHorizontal: size(12),
    borderRadius: size(12),
  },
});
