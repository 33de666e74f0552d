/*
 * Lays the tags of one filter over the list, on a dark backdrop that fades in. Panel keeps the
 * ticked codes as a draft, which starts from the applied selection and leaves only through the
 * confirm button. A tap outside reports a cancel instead. Nothing here closes itself: the parent
 * does so on either report.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import type { OptionTag } from '#/api/counsellorOptions';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { type Frame, Moving } from '#/ui/Moving';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space, touch } from '#/ui/tokens';
import { BACKGROUND } from '../look';
import { type FilterKey, type Selection, toggled } from './selection';

interface Props {
  /** The filter that is open, and what it offers. */
  type: FilterKey;
  /**
   * Shown by label, while the selection holds their codes; the id serves as the key alone.
   */
  tags: OptionTag[];
  /** What is applied. */
  selected: Selection;
  /**
   * On a cancel data is empty and means nothing, whereas an empty array on a confirm clears the
   * filter.
   */
  onChange: (report: { type: 'cancel' | 'confirm'; data: Id[] }) => void;
}

const appear: Frame[] = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

/** The tags of one filter. It covers the list only, and the bars above and below stay in reach. */
export function DropdownContent(props: Props) {
  // The key mounts a new Panel when another filter is opened without closing first. Without it the
  // draft would keep the codes of the previous filter and confirm them under the new type.
  // TapOutside comes before the panel, so it lies beneath and gets only the taps that the panel
  // lets through.
  return (
    <Moving frames={appear} from={0} to={1} ms={140} style={styles.backdrop}>
      <TapOutside onPress={() => props.onChange({ type: 'cancel', data: [] })} />
      <Panel key={props.type} {...props} />
    </Moving>
  );
}

/** Taps between its tags and buttons fall through to the backdrop. */
function Panel({ type, tags, selected, onChange }: Props) {
  // Read on mounting only, so a later change of the applied selection does not reach an open
  // panel. An applied code is in the draft even if no tag is drawn for it, and an untouched
  // confirm sends it along.
  const [codes, setCodes] = useState(selected[type]);
  return (
    <View style={styles.panel} pointerEvents="box-none">
      <View style={styles.tags} pointerEvents="box-none">
        {tags.map(({ id, label, code }) => (
          <TagItem
            key={id}
            label={label}
            isSelected={codes.includes(code)}
            onPress={() => setCodes(toggled(type, codes, code))}
          />
        ))}
      </View>
      <BottomBar
        onReset={() => setCodes([])}
        onConfirm={() => onChange({ type: 'confirm', data: codes })}
      />
    </View>
  );
}

interface TagProps {
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * The whole cell takes the press, its padding included, though the border is drawn around the
 * inner view only.
 */
const TagItem = ({ label, isSelected, onPress }: TagProps) => (
  <Touch role="checkbox" aria-checked={isSelected} onPress={onPress} style={styles.target}>
    <View style={[styles.tag, isSelected && styles.selected]}>
      <Text tone={isSelected ? 'action' : 'text'} bold={isSelected} numberOfLines={1}>
        {label}
      </Text>
    </View>
  </Touch>
);

/**
 * Resetting empties the draft and no more: the list keeps its filter until the confirm button
 * sends the empty array.
 */
const BottomBar = ({ onReset, onConfirm }: Record<'onReset' | 'onConfirm', () => void>) => (
  <View style={styles.buttons} pointerEvents="box-none">
    <Button title="重置" look="quiet" onPress={onReset} style={styles.reset} />
    <Button title="确认" onPress={onConfirm} style={styles.confirm} />
  </View>
);

/**
 * A cell takes at least 25% of the row, so at most four tags stand side by side, and a long label
 * widens its own cell. Of the room beside the gap, the confirm button gets two thirds.
 */
const styles = StyleSheet.create({
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  panel: {
    paddingBottom: space.margin,
    borderBottomLeftRadius: radius.sheet,
    borderBottomRightRadius: radius.sheet,
    backgroundColor: BACKGROUND,
  },
  tags: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: size(12) },
  target: { minWidth: '25%', minHeight: touch, padding: size(4) },
  tag: {
    flexGrow: 1,
    paddingHorizontal: size(10),
    borderRadius: size(10),
    borderWidth: 1,
    borderColor: day.line,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.card,
  },
  selected: { borderColor: day.action, backgroundColor: day.chosen },
  buttons: {
    marginTop: space.margin,
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    gap: space.gap,
  },
  reset: { flex: 1, height: touch },
  confirm: { flex: 2, height: touch },
});
