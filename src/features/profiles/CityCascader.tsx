/*
 * Shows a sheet with one tab per level of regions and, below, the options of the active level.
 * `useRegions` holds the levels, the active tab, the loading state and the error; this component
 * draws them and passes taps back through `setActive` and `choose`. A finished choice leaves
 * through `onFinish`, which is handed to the hook.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { Region } from '#/api/profiles';
import { size } from '#/platform/windowSize';
import { PickerSheet } from '#/ui/pickers';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { space, touch } from '#/ui/tokens';
import { useRegions } from './useRegions';

interface Props {
  /**
   * Also given to `useRegions`, so the hook knows when the sheet is open.
   */
  visible: boolean;
  /** The regions chosen, from the largest down. Whoever shows the sheet hides it. */
  onFinish: (path: Region[]) => void;
  /**
   * Called when the sheet is dismissed; it carries no choice.
   */
  onClose: () => void;
}

/** A sheet to choose a place: province, city, district, as far as there are any. */
export function CityCascader({ visible, onFinish, onClose }: Props) {
  const theme = useTheme();
  // Tapping a tab only changes which level is shown, while tapping an option goes through
  // `choose`.
  const { levels, active, setActive, loading, error, choose } = useRegions(visible, onFinish);
  // There may be no level at `active`; the defaults then give an empty list instead of a crash.
  // Further down `selected` is compared with the options by identity, so the tick appears only if
  // it is the very object in the list, not a copy with the same id.
  const { options = [], selected } = levels[active] ?? {};
  return (
    <PickerSheet visible={visible} title="请选择地址" onClose={onClose} height={0.5} firm>
      <View role="tablist" style={[styles.tabs, { borderColor: theme.line }]}>
        {levels.map((level, index) => (
          <Touch
            key={index}
            role="tab"
            aria-selected={index === active}
            onPress={() => setActive(index)}
            style={[styles.tab, index === active && { borderColor: theme.action }]}
          >
            <Text
              bold={Boolean(level.selected)}
              tone={level.selected ? 'text' : 'third'}
              numberOfLines={1}
            >
              {level.selected?.fullName ?? '请选择'}
            </Text>
          </Touch>
        ))}
      </View>
      {loading ? (
        <ActivityIndicator size="large" color={theme.action} style={styles.spinner} />
      ) : (
        // Another list starts at its top.
        <ScrollView key={`${active} ${options[0]?.id}`} style={styles.list}>
          {options.map((option) => (
            <Touch key={option.id} onPress={() => choose(option)} style={styles.option}>
              <Text
                size={16}
                bold={option === selected}
                style={[styles.name, option === selected && { color: theme.cool }]}
              >
                {option.fullName}
              </Text>
              {option === selected && <Text style={{ color: theme.cool }}>✔</Text>}
            </Touch>
          ))}
        </ScrollView>
      )}
      {error !== '' && (
        <Text tone="danger" center role="alert" style={styles.error}>
          {error}
        </Text>
      )}
    </PickerSheet>
  );
}

/**
 * Each tab has a transparent bottom border of the same width as the coloured one, so the labels
 * don't jump when another tab becomes active. Tabs may shrink, and long names are cut to one line.
 * Spinner and list both fill the free height, which keeps an error text at the bottom in either
 * case.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    gap: size(20),
    marginHorizontal: space.margin,
    borderBottomWidth: 1,
  },
  tab: {
    minHeight: touch,
    flexShrink: 1,
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  spinner: { flex: 1 },
  list: { flex: 1 },
  option: {
    minHeight: touch,
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    alignItems: 'center',
  },
  name: { flex: 1 },
  error: { padding: size(12) },
});
