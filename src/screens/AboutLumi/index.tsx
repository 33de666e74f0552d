/*
 * Shows the app's logo and version, tells whether an update is known, and links to the legal
 * pages. The update row compares the running version with what was stored earlier; the page itself
 * asks no server. Only with a newer version can the row be pressed, and it then leads to the
 * platform's own way of updating. A long press on the logo uploads the native log.
 */
import { StyleSheet, View } from 'react-native';
import { FUNCTION_KEY_ANDROID_UPDATE, FunctionUtils } from '#/navigation/functionUtils';
import { NavigationService } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { size } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { AgreementUrlType, AppUpdate } from '#/shell/constants';
import nativeBridge from '#/shell/nativeBridge';
import { getDataSync } from '#/shell/storage';
import { compareAppVersion, redirectToAppStoreUpdate } from '#/shell/storePage';
import { showToast } from '#/shell/toast';
import { getVersionInfoSync } from '#/shell/version';
import { Card } from '#/ui/Card';
import { Glyph } from '#/ui/Glyph';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

/**
 * Read once when the module loads; the version line and the update check share these values.
 */
const { appVersion, buildVersion } = getVersionInfoSync();

/** By what the update prompts stored when they last looked. */
const isNewerKnown = () =>
  isIos
    ? compareAppVersion(getDataSync(AppUpdate.APP_VERSION_KEY), appVersion)
    : Number(getDataSync(AppUpdate.APP_VERSION_CODE_KEY)) > Number(buildVersion);

/**
 * iOS is sent to the store, while Android runs the update function registered under its key.
 */
const update = () =>
  isIos ? void redirectToAppStoreUpdate() : FunctionUtils.invoke(FUNCTION_KEY_ANDROID_UPDATE);

/**
 * Both outcomes are handled in one `then`, so a failed upload ends in a toast and not in an
 * unhandled rejection.
 */
const uploadLog = () =>
  nativeBridge.uploadNativeLog().then(
    () => showToast('上传成功'),
    () => showToast('上传失败'),
  );

/**
 * Returns a press handler, so it can be called while rendering without navigating. The address is
 * encoded to travel as one parameter: a "?" in it becomes "%3F".
 */
const openPage = (address: string) => () =>
  NavigationService.navigate('WebViewContainer', { uri: encodeURIComponent(address) });

export default function AboutLumi() {
  // Worked out anew on each render, but a version stored while the page is open does not cause a
  // render by itself. On Android the build codes are compared as numbers, so 100 is above 99,
  // which a comparison of strings would deny. A code that was never stored turns into 0 or NaN and
  // so counts as no update.
  const hasUpdate = isNewerKnown();
  // The three legal rows below depend on this; a teacher sees just the update row.
  const isCustomer = !identityIsTeacher();
  return (
    <Screen title="关于澄观璐米" scroll>
      <View style={styles.head}>
        <Touch
          label="澄观璐米"
          onLongPress={uploadLog}
          style={[styles.logo, gradient('linear-gradient(140deg, #462693, #191822)')]}
        >
          <StarRing size={size(68)} />
        </Touch>
        <Text size={20} bold serif>
          澄观璐米
        </Text>
        <Text tone="second">{`v${appVersion}`}</Text>
      </View>
      <Card rows>
        <Row
          title="版本更新"
          onPress={hasUpdate ? update : undefined}
          right={
            <View style={styles.state}>
              <Text size={12} tone={hasUpdate ? 'text' : 'third'}>
                {hasUpdate ? '发现新版本' : '当前为最新版本'}
              </Text>
              {hasUpdate && <View style={styles.dot} />}
              <Glyph name="forward" size={16} color={day.third} />
            </View>
          }
        />
        {isCustomer && <Row title="隐私政策" onPress={openPage(AgreementUrlType.PrivacyPolicy)} />}
        {isCustomer && <Row title="用户协议" onPress={openPage(AgreementUrlType.UserAgreement)} />}
        {isCustomer && (
          <Row title="备案信息" onPress={() => NavigationService.navigate('ArchivalInformation')} />
        )}
      </Card>
    </Screen>
  );
}

/**
 * `userSelect: 'none'` keeps the long press on the logo from starting a text selection where the
 * platform has one.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', paddingTop: size(40), paddingBottom: size(32) },
  logo: { padding: size(8), marginBottom: size(14), borderRadius: size(22), userSelect: 'none' },
  state: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  dot: { width: size(6), height: size(6), borderRadius: size(3), backgroundColor: day.danger },
});
