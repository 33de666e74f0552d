/*
 * Lets the user pick one relation from a list that the server supplies. Opening the sheet marks
 * the default, tapping a chip moves the mark, and only the button reports the choice to the
 * caller. The choice and the list are kept here between openings, since the parent only switches
 * `visible`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getProfilesRelationList, type ProfileRelation } from '#/api/profiles';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { PickerSheet } from '#/ui/pickers';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';

interface Props {
  visible?: boolean;
  /** Marked when the sheet opens; 0: none. */
  defaultRelationId?: number;
  /**
   * These chips are dimmed and can't be tapped. A default that is among them is still marked when
   * the sheet opens.
   */
  disabledRelationIds?: number[];
  onClose: () => void;
  onConfirm: (choice: ProfileRelation) => void;
}

/** A sheet to say who a person is to the user. */
export function RelationPopup({
  visible = false,
  defaultRelationId = 0,
  disabledRelationIds = [],
  onClose,
  onConfirm,
}: Props) {
  const [relations, setRelations] = useState<ProfileRelation[]>([]);
  const [chosenId, setChosenId] = useState(defaultRelationId);

  // Depends on `visible`, so the list is asked for while the sheet is still hidden as well, and
  // can be ready before the first opening.
  useAskingEffect(
    (isCurrent) => {
      // A choice that was left unconfirmed is forgotten at the next opening. Nothing is reset on
      // closing, so the mark doesn't jump while the sheet goes away.
      if (visible) setChosenId(defaultRelationId);
      getProfilesRelationList()
        .then(({ content }) => {
          // `isCurrent` keeps a late answer to an earlier request from replacing a newer list. An
          // answer without a list changes nothing.
          if (content?.list && isCurrent()) setRelations(content.list);
        })
        // The list of the last time still serves.
        .catch(() => {});
    },
    [visible, defaultRelationId],
  );

  function confirm() {
    // Closes first, so that whatever the caller opens in `onConfirm` comes after the request to
    // close.
    onClose();
    // The id may be missing from the list, because nothing was chosen or the list never came. With
    // the default 0 and no relation of that id, the caller gets `relationId` 0 and an empty name,
    // and has to expect that.
    const name = relations.find(({ relationId }) => relationId === chosenId)?.name ?? '';
    onConfirm({ relationId: chosenId, name });
  }

  return (
    <PickerSheet visible={visible} title="选择关系" onClose={onClose} height={0.84} firm>
      <ScrollView style={styles.list} contentContainerStyle={styles.chips}>
        {relations.map(({ relationId, name }) => (
          <RelationChip
            key={relationId}
            name={name}
            chosen={relationId === chosenId}
            disabled={disabledRelationIds.includes(relationId)}
            onPress={() => setChosenId(relationId)}
          />
        ))}
      </ScrollView>
      <Button title="确定" onPress={confirm} style={styles.button} />
    </PickerSheet>
  );
}

interface ChipProps {
  name: string;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * One option, drawn as a radio button. The border turns transparent instead of vanishing when
 * chosen, so the content keeps its place.
 */
function RelationChip({ name, chosen, disabled, onPress }: ChipProps) {
  const theme = useTheme();
  return (
    <Touch
      role="radio"
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={[
        styles.chip,
        { borderColor: chosen ? 'transparent' : theme.line },
        chosen && { backgroundColor: theme.chosen },
        disabled && styles.disabled,
      ]}
    >
      <Text size={16} bold={chosen} numberOfLines={1}>
        {name}
      </Text>
      {chosen && (
        <View style={[styles.badge, { backgroundColor: theme.action }]}>
          <Glyph name="check" size={size(10)} width={3} color={theme.onAction} />
        </View>
      )}
    </Touch>
  );
}

/**
 * Three chips take 3 × (109 + 2 × 6) = 363, the width of the row before the extra point. The
 * radii, 24 of 48 and 9 of 18, are half the heights and give round ends and a round badge.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  // One point more than three chips take: their lengths are rounded, and the third must still fit.
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center', width: size(363) + 1 },
  chip: {
    width: size(109),
    height: size(48),
    margin: size(6),
    borderWidth: 1,
    borderRadius: size(24),
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.5 },
  badge: {
    position: 'absolute',
    top: -size(2),
    right: size(4),
    width: size(18),
    height: size(18),
    borderRadius: size(9),
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: { marginHorizontal: space.margin, marginTop: size(8) },
});
