/*
 * Shows whether youth mode is on or what it locks, and leads to the password pages that switch it.
 * The switch itself happens in `changeYouth`, which this page registers under a key and the
 * confirming page invokes once the password has been accepted. So this page has to stay mounted
 * below the password pages. While a lock holds, the explanation gives way to its reason and the
 * ways back are taken off.
 */
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { YouthUtils } from '#/features/account/youthUtils';
import { roomManager } from '#/features/room/roomManager';
import { useConfigSettings } from '#/features/settings/configSettings';
import { FUNCTION_KEY_YOUTH_CHANGE, FunctionUtils } from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { onBackKey } from '#/platform/backKey';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Emblem } from './Emblem';
import { Explanation } from './Explanation';

/**
 * The keys are the values `currentLock` returns, and `Emblem` picks its icon by the same names.
 */
const locks = {
  night: {
    title: '到休息时间啦',
    text: '为了保证充足的休息时间，青少年模式每天晚上10点至次日早上6点无法使用澄观璐米',
  },
  limit: {
    title: '防沉迷提示',
    text: '休息一会吧，青少年模式每天使用时长累计不超过40分钟',
  },
};

/** What youth mode holds against using the application now. */
function currentLock() {
  // Night is asked first, so it is the reason shown when the daily limit is used up as well.
  if (YouthUtils.isToLateYouth()) return 'night';
  return YouthUtils.isToLong() ? 'limit' : undefined;
}

/** Switches youth mode on and off. While it locks the application, the password is the only way on. */
export default function Youth() {
  const { isYouth, updateConfig } = useConfigSettings();
  YouthUtils.youthCreate();
  const lock = isYouth ? currentLock() : undefined;
  useNoWayBack(Boolean(lock));

  function changeYouth() {
    const isOn = !isYouth;
    YouthUtils.setYouth(isOn);
    updateConfig({ isYouth: isOn });
    // Its small window would lie over the lock, and lead past it.
    if (isOn && roomManager.roomInfo) roomManager.exitRoom().catch(() => {}); // Nobody waits for it.
    // Asks afresh, because `lock` was worked out while the mode was still off and is undefined
    // here. Switching on at night therefore comes back to this page, not to the home tab.
    if (isOn && currentLock()) RoomUtils.backTo('Youth');
    else RoomUtils.backTabs({ screen: 'Home' });
  }
  // Without a dependency list this registers again after each render, so the registered function
  // sees the current `isYouth`. An old one could switch in the wrong direction.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_YOUTH_CHANGE, changeYouth));

  const openPassword = () =>
    isYouth
      ? NavigationService.navigate('YouthConfirmPassword', { mode: 'close' })
      : NavigationService.navigate('YouthPasswordScreen', { mode: 'set' });

  const usual = isYouth ? '青少年模式已开启' : '青少年模式未开启';
  return (
    <Screen
      scroll
      bottom={
        <Button title={isYouth ? '关闭青少年模式' : '开启青少年模式'} onPress={openPassword} />
      }
    >
      <View style={styles.head}>
        <Emblem lock={lock} />
        <Text size={20} bold center role="heading">
          {lock ? locks[lock].title : usual}
        </Text>
        {lock && (
          <Text tone="second" center style={styles.reason}>
            {locks[lock].text}
          </Text>
        )}
      </View>
      {!lock && <Explanation />}
    </Screen>
  );
}

/** Takes the header's back button away, and the back key, on the pages above this one too. */
function useNoWayBack(isLocked: boolean) {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  useLayoutEffect(
    () => navigation.setOptions({ headerLeft: () => (isLocked ? null : <CustomBackButton />) }),
    [isLocked],
  );
  // The key handler answers true, which marks the press as handled. What `onBackKey` returns
  // becomes the cleanup when the lock ends.
  useEffect(() => {
    if (isLocked) return onBackKey(() => true);
  }, [isLocked]);
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: size(12), paddingTop: size(36), paddingBottom: size(28) },
  reason: { maxWidth: size(280) },
});
