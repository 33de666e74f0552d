/*
 * Lists the switches for the birth calendar and saves each change as soon as it is made. The
 * screen only draws and asks before a reset; useSettings holds the state and talks to the server.
 * Every save sends the whole set of flags, which is why a single flag cannot be changed before the
 * set has been loaded.
 */
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type BirthCalendarSettings,
  getBirthdaySetting,
  updateBirthdaySetting,
} from '#/api/birthCalendar';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Card } from '#/ui/Card';
import { DialogUtils } from '#/ui/Dialog';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { IconButton } from '#/ui/IconButton';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/**
 * A new flag needs a row here and a value in initial.
 */
const rows: { flag: keyof BirthCalendarSettings; title: string; note?: string }[] = [
  { flag: 'trueSolarTime', title: '真太阳时' },
  { flag: 'lateZiHour', title: '晚子时', note: '23:00-00:00，计算为本日' },
  { flag: 'flowingMonth', title: '流月' },
];

const initial: BirthCalendarSettings = {
  trueSolarTime: true,
  lateZiHour: false,
  flowingMonth: true,
};

export default function BirthdaySetting() {
  const title = `${useWording().comment.sizhuBirthday}设置`;
  const { settings, retry, modifyStatus, resetSetting } = useSettings();

  const askForReset = () =>
    DialogUtils.showDialog({
      title: '确认重置吗？',
      cancelText: '我在想想',
      confirmText: '立即重置',
      confirmButtonColor: day.danger,
      onCancel: () => {},
      onConfirm: resetSetting,
    });
  // Given only when loading failed and there is nothing to show, so a reset that has filled the
  // settings also ends the error state.
  if (retry)
    return (
      <Screen title={title}>
        <ErrorState onRetry={retry} />
      </Screen>
    );
  return (
    <Screen
      title={title}
      right={<IconButton icon={RotateCcw} label="重置" onPress={askForReset} />}
    >
      <View style={styles.page}>
        <Card rows>
          {rows.map(({ flag, title, note }) => (
            <View key={flag} style={styles.row}>
              <View style={styles.text}>
                <Text size={16}>{title}</Text>
                {note && (
                  <Text size={12} tone="second">
                    {note}
                  </Text>
                )}
              </View>
              <Switch
                label={title}
                value={settings?.[flag] ?? false}
                onChange={() => modifyStatus(flag)}
              />
            </View>
          ))}
        </Card>
      </View>
    </Screen>
  );
}

/** Shows a change at once, and takes it back when the server does not want it. */
function useSettings() {
  // What the screen shows, which may run ahead of the server; null until something is loaded or
  // reset.
  const [settings, setSettings] = useState<BirthCalendarSettings | null>(null);
  /** As the server has them. */
  const saved = useRef<BirthCalendarSettings | null>(null);
  // Counts the saves, so that each can tell whether a later one has begun.
  const changes = useRef(0);
  const { hasFailed, load } = useLoaded(getBirthdaySetting, {
    // A reset waits for no settings, and what it has set is newer.
    take(stored) {
      // Fills only what is still empty: a reset made while loading is not overwritten by the older
      // answer.
      saved.current ??= stored;
      setSettings((now) => now ?? stored);
    },
  });

  // Shows the new set first and then waits. Example: one flag is pressed as change 1 and another
  // as change 2. If change 1 fails now, the counter stands at 2 and nothing is taken back, because
  // change 2 was built from the shown set and holds both flags.
  async function save(next: BirthCalendarSettings) {
    const change = ++changes.current;
    setSettings(next);
    let refusal: string | undefined;
    try {
      const reply = await updateBirthdaySetting(next);
      // Without a reply its user has gone.
      if (!reply || reply.success) {
        // From here on a failing change falls back to this set.
        saved.current = next;
        return;
      }
      refusal = reply.errorMsg || '更新设置失败';
    } catch (error) {
      // A thrown error leaves refusal empty: the change is taken back below without a toast from
      // here.
      logger.info('更新设置失败:', error);
    }
    // A later change carries this one with it.
    if (change !== changes.current) return;
    // Null if a reset failed before anything was loaded or saved; the switches then show off
    // again.
    setSettings(saved.current);
    if (refusal) showToast(refusal);
  }

  return {
    settings,
    retry: !settings && hasFailed ? load : undefined,
    // Without the others a flag cannot be saved: the first press then asks for them again.
    modifyStatus: (flag: keyof BirthCalendarSettings) =>
      settings ? save({ ...settings, [flag]: !settings[flag] }) : load(),
    // Needs no loaded settings, since initial is already a full set.
    resetSetting: () => save(initial),
  };
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: size(16), paddingTop: size(8) },
  row: { minHeight: size(60), flexDirection: 'row', alignItems: 'center', gap: size(12) },
  text: { flex: 1, paddingVertical: size(8) },
});
