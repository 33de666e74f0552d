import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { type ChartSetting, getAstrolabeSettingDefault } from '#/api/charts';
import { formatKey } from '#/features/chart/controls/chartTypes';
import type { SettingEditorParams } from '#/features/chart/controls/types';
import { loadChartSetting } from '#/features/chart/setting';
import { rememberUser } from '#/session/user';
import { getDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';

/** The setting of the chart that opened the editor. The chart gets it back once, when the editor closes. */
export function useEditedSetting(params: SettingEditorParams) {
  const { astroType = 'single', checkedTabType = 'natal', updateSetting } = params;
  const [format] = useState(
    () => params.format ?? (getDataSync(formatKey(astroType)) === '0' ? 0 : 1),
  );
  const [setting, setSetting] = useState(params.setting);
  const [failed, setFailed] = useState(false);
  const defaults = useRef<ChartSetting>(undefined);
  const isOpen = useRef(true);

  async function load() {
    setFailed(false);
    try {
      const loaded = await loadChartSetting(checkedTabType, format);
      if (isOpen.current) setSetting(loaded);
    } catch {
      if (isOpen.current) setFailed(true);
    }
  }

  async function loadDefaults() {
    const query = { starChartName: checkedTabType, format };
    const { content } = await getAstrolabeSettingDefault(query);
    defaults.current = content ?? undefined;
  }

  useEffect(() => {
    isOpen.current = true;
    if (!setting) load();
    // A reset asks again.
    loadDefaults().catch((error) => console.warn('Default chart setting', error));
    return () => {
      isOpen.current = false;
    };
  }, []);

  const latest = useRef({ setting, updateSetting });
  latest.current = { setting, updateSetting };
  const navigation = useNavigation();
  useEffect(() => {
    const isSameUser = rememberUser();
    return navigation.addListener('beforeRemove', () => {
      isOpen.current = false;
      const { setting, updateSetting } = latest.current;
      // A logout closes the editor too, and then there is nobody to save for.
      if (setting && isSameUser()) updateSetting?.(setting);
    });
  }, [navigation]);

  /** Puts the server's own setting in place, in the chart too. */
  async function reset() {
    try {
      if (!defaults.current) await loadDefaults();
    } catch {
      // The person was told that the server can't be reached.
      return;
    }
    if (!isOpen.current) return;
    if (!defaults.current) return showToast('没有读到默认设置，请稍后再试');
    const fresh = { ...defaults.current, configId: latest.current.setting?.configId };
    updateSetting?.(fresh);
    setSetting(fresh);
  }

  return { setting, change: setSetting, format, failed, load, reset };
}
