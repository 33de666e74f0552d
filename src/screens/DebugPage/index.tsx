/*
 * Draws the debug page as foldable sections: build facts, device identifiers, environment switch,
 * function tools and test tools. The state and most actions come from `useDebugSettings`, while
 * application-wide actions come from `./application`. A single set of flags, `open`, drives both
 * the sections and the smaller folds inside them. The page also reports to the native side when it
 * gains and loses focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { format } from 'date-fns/format';
import { NavigationService } from '#/navigation/service';
import { buildInfo, scriptPackage } from '#/shell/buildInfo';
import { ENV } from '#/shell/environment';
import nativeBridge from '#/shell/nativeBridge';
import { getVersionInfoSync } from '#/shell/version';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { Text } from '#/ui/Text';
import { reloadApp, showDeviceInfo, showNetworkInfo, userText } from './application';
import { paramText } from './deviceParams';
import { TestMicroQuestionButton } from './tools/TestMicroQuestionButton';
import { Text2SpeechTestButton } from './tools/Text2SpeechTestButton';
import { VoiceDeliveryTestButton } from './tools/VoiceDeliveryTestButton';
import { useDebugSettings } from './useDebugSettings';
import {
  Buttons,
  DebugButton,
  DebugItem,
  DebugSection,
  Fold,
  H5UrlInput,
  HeadersEditor,
  Panel,
} from './widgets';

/**
 * The keys are the names that are compared with `ENV` and handed to the switch; the texts are only
 * titles. The rows appear in the order written here.
 */
const environments = { dev: '开发环境', test: '测试环境', prod: '生产环境' };

function buildTime() {
  const time = new Date(buildInfo.buildTime);
  // An unreadable build time has to be caught here, because date-fns throws a RangeError when it
  // formats an invalid date, and that would break the whole page.
  return Number.isNaN(time.getTime()) ? '未知' : format(time, 'yyyy/MM/dd HH:mm:ss');
}

/** The floating button hides while this page is in front. */
function announceFocus() {
  // One native event serves both directions, told apart by `visible`.
  const tell = (visible: boolean) =>
    nativeBridge.handleEvent({ method: 'debugPageVisibility', params: { visible } });
  // `useFocusEffect` runs this on focus and calls the returned function on blur or unmount, so a
  // true is followed by a false. `void` drops the call's result, since a cleanup should return
  // nothing.
  tell(true);
  return () => void tell(false);
}

export default function DebugPage() {
  const debug = useDebugSettings();
  // `deviceInfoParams` stays undefined until it has loaded, and the device section shows a
  // placeholder row for that time.
  const { open, toggle, deviceInfoParams } = debug;
  const { appVersion, buildVersion } = getVersionInfoSync();
  // The callback is defined outside the component, so its identity is stable. One created during
  // rendering would make the effect clean up and run again on each render, sending false and true
  // to the native side every time.
  useFocusEffect(announceFocus);

  // Sections and folds share these names, so a new one needs its own flag in `open`.
  type Name = keyof typeof open;
  // Props for a whole section. `Boolean` turns a flag that is not set yet into a closed section.
  const section = (name: Name) => ({ expanded: Boolean(open[name]), onToggle: () => toggle(name) });
  // Props for a row inside a section: pressing the row flips the flag, and the marker on the right
  // shows the same flag. The content below the row checks that flag itself.
  const folding = (name: Name) => ({
    onPress: () => toggle(name),
    rightComponent: <Fold isOpen={Boolean(open[name])} />,
  });

  // The header editor, the H5 input and the three test panels are mounted only while their flags
  // are set. Closing one therefore unmounts it, which discards its local state and runs its effect
  // cleanups, such as stopping the grab panel's one-second timer. Work held outside the panels,
  // like the question sender or the room's order, is not ended by that. The header drafts come
  // from the page's hook, so they are not local to the fold.
  return (
    <Screen title="Debug 工具" scroll>
      <DebugSection title="基本信息" {...section('showBasicInfo')}>
        <DebugItem title="打包环境" value={buildInfo.env} />
        <DebugItem title="当前环境" value={ENV} />
        <DebugItem title="应用版本" value={appVersion} />
        <DebugItem title="构建版本" value={String(buildVersion)} />
        <DebugItem title="RN应用版本" value={scriptPackage.version} />
        <DebugItem title="打包时间" value={buildTime()} />
        <DebugItem title="用户ID" value={userText()} />
      </DebugSection>

      <DebugSection title="设备信息" {...section('showDeviceInfoSection')}>
        {!deviceInfoParams && <DebugItem title="加载中..." value="正在获取设备信息..." />}
        {Object.entries(deviceInfoParams ?? {}).map(([name, value]) => (
          <DebugItem key={name} title={name} value={paramText(value)} copyable />
        ))}
      </DebugSection>

      <DebugSection title="环境切换" {...section('showEnvSwitchSection')}>
        {Object.entries(environments).map(([name, title]) => (
          <DebugItem
            key={name}
            title={`${title} (${name})`}
            rightComponent={name === ENV ? <Text tone="action">当前</Text> : undefined}
            onPress={() => debug.handleEnvSwitch(name)}
          />
        ))}
      </DebugSection>

      <DebugSection title="功能工具" {...section('showFunctionToolsSection')}>
        <DebugItem title="打开H5页面" {...folding('showH5Input')} />
        {open.showH5Input && <H5UrlInput onNavigate={debug.handleOpenH5} />}
        <DebugItem title="请求Headers设置" {...folding('showHeadersSection')} />
        {open.showHeadersSection && (
          <Panel>
            <HeadersEditor
              customHeaders={debug.customHeaders}
              headerKey={debug.headerKey}
              headerValue={debug.headerValue}
              onHeaderKeyChange={debug.setHeaderKey}
              onHeaderValueChange={debug.setHeaderValue}
              onAddHeader={debug.addHeader}
              onRemoveHeader={debug.removeHeader}
            />
            <Buttons>
              <DebugButton title="应用Headers" onPress={debug.handleApplyHeaders} />
              <DebugButton
                title="清除全部Headers"
                variant="secondary"
                onPress={debug.clearAllHeaders}
              />
            </Buttons>
          </Panel>
        )}
        <DebugItem title="清除缓存" onPress={debug.clearCache} />
        <DebugItem title="网络信息" onPress={showNetworkInfo} />
        <DebugItem title="设备信息" onPress={showDeviceInfo} />
        <DebugItem title="重新加载应用" onPress={reloadApp} />
        <DebugItem
          title="调试开关"
          rightComponent={<Switch label="调试开关" value onChange={() => {}} />}
        />
        <DebugItem
          title="跳转自定义页面"
          onPress={() => NavigationService.navigate('QuickToTargetPage')}
        />
      </DebugSection>

      <DebugSection title="测试工具" {...section('showTestToolsSection')}>
        <DebugItem title="Text2Speech 弹窗测试" {...folding('showPopupTests')} />
        {open.showPopupTests && <Text2SpeechTestButton />}
        <DebugItem title="抢单消息测试工具" {...folding('showGrabTests')} />
        {open.showGrabTests && <TestMicroQuestionButton />}
        <DebugItem title="语音交付测试工具" {...folding('showDeliveryTests')} />
        {open.showDeliveryTests && <VoiceDeliveryTestButton />}
      </DebugSection>
    </Screen>
  );
}
