/*
 * Draws the filter buttons, opens one panel at a time over the list passed as children, and keeps
 * the applied selection. A confirmed panel, the parent's reset and skills handed over all go
 * through apply, which closes the panel, stores the selection and calls onSearch. The options of
 * two filters are fetched, and the others are fixed. While a panel is open, the list beneath it is
 * made inert.
 */
import Chevron from 'lucide-react-native/icons/chevron-down';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DefinitionTypeEnum, getSelectTagApi } from '#/api/counsellorOptions';
import { useConfigSettings } from '#/features/settings/configSettings';
import { inert } from '#/platform/inert';
import { size } from '#/platform/windowSize';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { ink } from '../look';
import { DropdownContent } from './DropdownContent';
import {
  emptySelection,
  type FilterKey,
  FilterType,
  fixedOptions,
  type HiddenTags,
  type Selection,
} from './selection';

interface Props {
  /** Gets the whole selection whenever one is applied, be it the same as before. */
  onSearch: (selection: Selection) => void;
  /**
   * Matched by id and only keeps tags from being offered; codes already in the selection stay
   * there.
   */
  hide?: HiddenTags;
  /** Is given what clears every filter. */
  onResetRef?: Ref<() => void>;
  /** Each new list that holds any takes the place of the whole selection. */
  skills?: string[];
  /** The list, over which the panels open. */
  children?: ReactNode;
}

/**
 * Gives the order of the buttons. The key of each entry also indexes the selection and the
 * options.
 */
const filters: [FilterKey, string][] = [
  [FilterType.LEVEL, '等级'],
  [FilterType.SKILL, '技能'],
  [FilterType.STATUS, '状态'],
  [FilterType.GENDER, '性别'],
];

/** The filter bar above a list of counsellors or rooms. */
export function DropdownSearch({ onSearch, hide, onResetRef, skills, children }: Props) {
  const { hideTools } = useConfigSettings();
  const [selected, setSelected] = useState(emptySelection);
  // Undefined while no panel is open. A single key rules out two open panels.
  const [open, setOpen] = useState<FilterKey>();
  const options = useOptions(open);

  // The handle and the effect below use apply without listing it as a dependency, so it must stay
  // valid across renders and still reach the current onSearch.
  const { apply } = useSteady({
    apply(selection: Selection) {
      setOpen(undefined);
      setSelected(selection);
      onSearch(selection);
    },
  });
  // The outer function creates the handle and the inner one is the handle itself. Calling it
  // searches again even if no filter was set.
  useImperativeHandle(onResetRef, () => () => apply(emptySelection), []);
  // The array is compared by reference, so an equal list in a new array is applied again and
  // overwrites what the user chose meanwhile. The parent should therefore pass the same array
  // until new skills arrive. An empty list leaves the selection alone.
  useEffect(() => {
    if (!skills?.length) return;
    // After the first query of a list that has only just been created.
    const frame = requestAnimationFrame(() => apply({ ...emptySelection, skill: skills }));
    // Drops an apply that is still waiting when newer skills come or the bar goes away.
    return () => cancelAnimationFrame(frame);
  }, [skills]);

  // Hiding the tools removes the skill button, but skills handed over are still applied. A confirm
  // replaces the open filter only: with skill ['a'] applied, confirming gender [1] searches for
  // both.
  return (
    <>
      <View style={styles.bar}>
        {filters
          .filter(([type]) => !hideTools || type !== FilterType.SKILL)
          .map(([type, label]) => (
            <FilterButton
              key={type}
              label={label}
              isOpen={type === open}
              isChosen={selected[type].length > 0}
              onPress={() => setOpen(type === open ? undefined : type)}
            />
          ))}
      </View>
      <View style={styles.area}>
        <View style={styles.area} {...inert(Boolean(open))}>
          {children}
        </View>
        {open && (
          <DropdownContent
            type={open}
            tags={options[open].filter(({ id }) => !hide?.[open]?.includes(id))}
            selected={selected}
            onChange={({ type, data }) =>
              type === 'confirm' ? apply({ ...selected, [open]: data }) : setOpen(undefined)
            }
          />
        )}
      </View>
    </>
  );
}

/** What did not come is asked for again when a filter is opened. */
function useOptions(open?: FilterKey) {
  const [options, setOptions] = useState(fixedOptions);
  useAskingEffect(
    (isCurrent) => {
      // Starts from what is already held, so with the levels in and the skills empty only the
      // second request is sent.
      let { level, skill } = options;
      if (level.length && skill.length) return;
      void (async () => {
        if (!level.length) level = await getSelectTagApi(DefinitionTypeEnum.LEVEL_LIST);
        // Checked again after the wait for the levels, so a run that is no longer current sends no
        // further request.
        if (!skill.length && isCurrent())
          skill = await getSelectTagApi(DefinitionTypeEnum.NEW_SKILL_LIST);
        // Does not run the effect again, because open is its only dependency. A list that came
        // back empty is asked for at the next change of open.
        if (isCurrent()) setOptions({ ...fixedOptions, level, skill });
      })();
    },
    [open],
  );
  return options;
}

interface ButtonProps {
  label: string;
  isOpen: boolean;
  isChosen: boolean;
  onPress: () => void;
}

function FilterButton({ label, isOpen, isChosen, onPress }: ButtonProps) {
  // Open wins over chosen, so an open filter has the action colour whether or not it holds a
  // choice.
  const color = isOpen ? day.action : isChosen ? ink.strong : ink.quiet;
  const isMarked = isOpen || isChosen;
  return (
    <Touch aria-expanded={isOpen} aria-selected={isChosen} onPress={onPress} style={styles.button}>
      <Text bold={isMarked} style={{ color }}>
        {label}
      </Text>
      <View style={isOpen && styles.upwards}>
        <Chevron size={size(14)} color={color} strokeWidth={isMarked ? 2.6 : 2} />
      </View>
    </Touch>
  );
}

/**
 * The area style serves both the frame and the list within it. The backdrop fills the frame alone,
 * which leaves the bar free to switch filters while a panel is open.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: size(4) },
  button: {
    height: touch,
    paddingHorizontal: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(3),
  },
  upwards: { transform: [{ rotate: '180deg' }] },
  area: { flex: 1, overflow: 'hidden' },
});
