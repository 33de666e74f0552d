/*
 * Lists the visibility choices as radio rows in a sheet and marks the chosen one. It holds no
 * state: a tap hands the whole choice to `onRangeSelect`, and the mark moves or the sheet closes
 * only when the caller passes other props. While `visibility` is undefined, the sheet shows its
 * title above an empty list.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { VisibilityChoice } from '#/api/community';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';
import { EditorSheet, type SheetProps } from './EditorSheet';

interface Props extends SheetProps {
  visibility?: VisibilityChoice[];
  selectedVisibility?: number;
  onRangeSelect: (choice: VisibilityChoice) => void;
}

/** Who may see a dynamic post. */
export const VisibleRangeView = ({
  visibility,
  selectedVisibility,
  onRangeSelect,
  ...sheet
}: Props) => (
  <EditorSheet title="可见范围" {...sheet}>
    <ScrollView role="radiogroup" style={styles.list}>
      {visibility?.map((choice) => {
        // Compared by id, which is also the row's key and so must differ between choices. While
        // nothing is selected, no row with an id is marked.
        const isChosen = choice.visibilityId === selectedVisibility;
        return (
          <Touch
            key={choice.visibilityId}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onRangeSelect(choice)}
            style={styles.line}
          >
            <Text size={16} tone={isChosen ? 'action' : 'text'}>
              {choice.visibilityDesc}
            </Text>
            {isChosen && <Glyph name="check" size={size(20)} width={2} color={day.action} />}
          </Touch>
        );
      })}
    </ScrollView>
  </EditorSheet>
);

/**
 * The sheet gets no height here and grows with its rows; beyond `maxHeight` the list scrolls
 * instead.
 */
const styles = StyleSheet.create({
  list: { maxHeight: size(620), paddingHorizontal: space.margin, marginBottom: size(16) },
  line: {
    height: size(60),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderColor: day.line,
  },
});
