/*
 * Holds the state and the handlers of the debug page, with nothing drawn here. The headers live
 * twice: in the manager, where saveHeaders puts them into force, and in a copy that the page
 * edits. Adding saves the whole copy at once, while removing changes only the copy until
 * handleApplyHeaders sends it on. Folding is kept in one record, and opening the device section is
 * what starts the loading of its data.
 */
import { useEffect, useState } from 'react';
import { DebugHeadersManager } from '#/api/debugHeaders';
import { NavigationService } from '#/navigation/service';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { askToSwitch } from './application';
import { confirm } from './confirm';
import { loadDeviceInfoParams } from './deviceParams';

/** What can be unfolded: the five sections, the two editors and the three test panels. */
type Fold =
  | `show${'BasicInfo' | 'H5Input' | 'PopupTests' | 'GrabTests' | 'DeliveryTests'}`
  | `show${'DeviceInfo' | 'EnvSwitch' | 'FunctionTools' | 'TestTools' | 'Headers'}Section`;

const manager = () => DebugHeadersManager.getInstance();

export function useDebugSettings() {
  const [open, setOpen] = useState<Partial<Record<Fold, boolean>>>({});
  // A name that was never toggled is undefined and counts as closed, so the first toggle opens it.
  const toggle = (name: Fold) => setOpen((all) => ({ ...all, [name]: !all[name] }));

  // A copy: what is removed here stays in force until the list is applied.
  const [customHeaders, setCustomHeaders] = useState(() => ({ ...manager().getCustomHeaders() }));
  const [headerKey, setHeaderKey] = useState('');
  const [headerValue, setHeaderValue] = useState('');

  const [deviceInfoParams, setDeviceInfoParams] = useState<Record<string, unknown>>();
  useEffect(() => {
    // Loads at the first unfolding and keeps the result. After a failure deviceInfoParams is still
    // undefined, so folding and unfolding asks again.
    if (!open.showDeviceInfoSection || deviceInfoParams) return;
    loadDeviceInfoParams().then(setDeviceInfoParams, (error) => {
      logger.error('获取设备信息失败:', error);
      showToast('获取设备信息失败');
    });
  }, [open.showDeviceInfoSection]);

  return {
    ...{ open, toggle, deviceInfoParams },
    ...{ customHeaders, headerKey, setHeaderKey, headerValue, setHeaderValue },

    handleEnvSwitch: (target: string) => askToSwitch(target, () => setCustomHeaders({})),

    handleOpenH5(text: string) {
      const address = /^https?:\/\//.test(text) ? text : `https://${text}`;
      NavigationService.navigate('WebViewContainer', {
        uri: encodeURIComponent(address),
        title: 'Debug - H5页面',
      });
      toggle('showH5Input');
      showToast('正在打开H5页面...');
    },

    addHeader() {
      const [name, value] = [headerKey.trim(), headerValue.trim()];
      if (!name || !value) return showToast('请输入完整的Header信息');
      // An existing name gets the new value. Since the copy is saved whole, removals not yet
      // applied come into force here too. If saving fails, the copy and both inputs stay for
      // another try.
      const headers = { ...customHeaders, [name]: value };
      // It says itself why a pair cannot be sent.
      if (!manager().saveHeaders(JSON.stringify(headers))) return;
      setCustomHeaders(headers);
      setHeaderKey('');
      setHeaderValue('');
      showToast('Header已添加');
    },

    removeHeader(name: string) {
      setCustomHeaders(({ [name]: _removed, ...others }) => others);
      showToast('Header已删除');
    },

    handleApplyHeaders() {
      if (manager().saveHeaders(JSON.stringify(customHeaders))) showToast('Headers已应用');
    },

    clearAllHeaders: () =>
      confirm('清除所有Headers', '确定要清除吗？', () => {
        setCustomHeaders({});
        showToast('已清除');
      }),

    clearCache: () =>
      confirm('清除缓存', '确定要清除所有缓存数据吗？', () => {
        setCustomHeaders({});
        showToast(manager().saveHeaders('{}') ? '缓存已清除' : '清除失败');
      }),
  };
}
