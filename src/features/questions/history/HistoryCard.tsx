/*
 * Lays out one past question as a card of three rows: head with the delete icon, question with its
 * date, foot with a button. The caller supplies `head`, `foot`, the texts and the handlers; the
 * card keeps no state and decides nothing about them. `ToolName` is a ready-made piece with an
 * icon and a name, which the card itself does not use.
 */
import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

interface Props {
  /** Beside the icon that offers to delete. */
  head: ReactNode;
  /** A line parts the head from the question. */
  isRuled?: boolean;
  /**
   * Longer text is cut off after `lines` lines.
   */
  question?: string | null;
  /** The most that the question may take. */
  lines: number;
  /**
   * Shown as it comes, so the caller has to format it.
   */
  dateStr?: string | null;
  /** Beside the button. */
  foot: ReactNode;
  /**
   * The title of the outlined button, which calls `onAction`.
   */
  action: string;
  onAction: () => void;
  /**
   * For the card as a whole; the icon and the button have handlers of their own.
   */
  onPress: () => void;
  /**
   * Only reports the press on the icon: asking and deleting are up to the caller.
   */
  onMore: () => void;
}

export function HistoryCard(props: Props) {
  // The handlers stay in `props`, and only what is drawn is taken out.
  const { head, isRuled, question, lines, dateStr, foot, action } = props;
  return (
    <Touch role="article" onPress={props.onPress} style={styles.card}>
      <View style={[styles.line, styles.apart]}>
        {head}
        <IconButton
          icon={Ellipsis}
          label="更多"
          color={day.third}
          onPress={props.onMore}
          style={styles.more}
        />
      </View>
      <View style={[styles.line, styles.question, isRuled && styles.ruled]}>
        <View style={styles.words}>
          <Text size={16} bold numberOfLines={lines}>
            {question}
          </Text>
          <Text size={12} tone="third">
            {dateStr}
          </Text>
        </View>
        <ChevronRight size={size(18)} color={day.third} strokeWidth={1.6} />
      </View>
      <View style={[styles.line, styles.apart]}>
        {foot}
        <Button small look="outline" title={action} onPress={props.onAction} />
      </View>
    </Touch>
  );
}

/**
 * The picture has a fixed size, so a missing icon leaves its space and the names stay in line with
 * each other.
 */
export const ToolName = ({ icon, name }: { icon?: string | null; name?: string | null }) => (
  <View style={styles.line}>
    <Image source={icon} style={styles.tool} />
    <Text size={12} tone="second">
      {name}
    </Text>
  </View>
);

/**
 * The negative margins take back space. `more` moves 12 into the card's padding of 16, which
 * leaves 4 to the edge, and `tool` narrows the gap of 8 before the name to 6. The question row has
 * its lower line at all times; `ruled` adds the upper one with the same padding.
 */
const styles = StyleSheet.create({
  card: {
    paddingHorizontal: size(16),
    paddingVertical: size(6),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  apart: { justifyContent: 'space-between' },
  more: { marginRight: -size(12) },
  question: {
    paddingBottom: size(12),
    marginBottom: size(4),
    borderBottomWidth: 1,
    borderColor: day.line,
  },
  ruled: { paddingTop: size(12), borderTopWidth: 1 },
  words: { flex: 1, gap: size(2) },
  tool: { width: size(20), height: size(20), marginRight: -size(2) },
});
