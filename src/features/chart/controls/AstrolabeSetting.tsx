/*
 * Draws a bar with two buttons: the left one swaps the chart's format, the right one opens the
 * route `AstrolabeSetting` with the chart as it stands. Both presses go through the same gate, so
 * without profiles they only call `fileManage`. The bar keeps no state: the format comes in as a
 * prop, and a change goes out to the parent and into storage.
 */
import Settings from 'lucide-react-native/icons/settings';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { setDataSync } from '#/shell/storage';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { formatKey } from './chartTypes';
import { useLook } from './looks';
import type { SettingBarProps, SettingEditorParams } from './types';

/** Modern or classical, and the way to the chart's settings. */
export function AstrolabeSetting(props: SettingBarProps) {
  const { style, astrolabeType, checkedTab, format, setting, updateSetting } = props;
  const look = useLook(style);
  const text = { color: look.text };

  // The gate is asked at the press and not while drawing, so the answer is the one that holds at
  // that moment.
  const withProfiles = (act: () => void) => () =>
    props.fileManageState() ? act() : props.fileManage();

  function switchFormat() {
    // 0 gives 1; 1, like any other value, gives 0.
    const changed = format === 0 ? 1 : 0;
    props.onModelChange(changed);
    // The key has the mode but not the chart's type, so all charts of two people share one stored
    // format.
    setDataSync(formatKey(astrolabeType), changed);
  }

  function openEditor() {
    // Taken at the tap: an edit that comes back after the tab or format has changed still names
    // its own chart.
    const owner = { type: checkedTab.type, format };
    const params: SettingEditorParams = {
      astroType: astrolabeType,
      checkedTabType: checkedTab.type,
      checkedTabName: checkedTab.name,
      format,
      setting,
      // The editor hands back the setting alone; this closure adds the owner.
      updateSetting: (edited) => updateSetting(edited, owner),
    };
    navigate('AstrolabeSetting', params);
  }

  return (
    <View style={[styles.bar, { backgroundColor: look.bar }]}>
      <Touch onPress={withProfiles(switchFormat)} hitSlop={size(4)} style={styles.button}>
        <Text style={text}>{format === 0 ? '古典' : '现代'}</Text>
      </Touch>
      <View style={[styles.divider, { backgroundColor: look.divider }]} />
      <Touch onPress={withProfiles(openEditor)} hitSlop={size(4)} style={styles.button}>
        <Settings size={size(14)} color={look.text} strokeWidth={1.6} />
        <Text style={text}>设置</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    width: size(118),
    height: size(36),
    borderRadius: size(18),
    flexDirection: 'row',
    alignItems: 'center',
  },
  button: {
    height: '100%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(2),
  },
  divider: { width: 1, height: size(16) },
});
