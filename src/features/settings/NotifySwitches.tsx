/*
 * Draws a list of notification switches and writes each change back to the server. The caller
 * supplies both requests, so the same page serves any list of this shape. A switch shows the state
 * confirmed in `saved` if there is one, and the loaded `buttonState` otherwise; a tap goes through
 * `modifyStatus`, which touches `saved` only after a positive answer. Separately from the list,
 * opening the page asks for the system's permission and shows a popup when it is not granted.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import type { NotifySwitchItem } from '#/api/counsellors';
import type { ApiEnvelope } from '#/api/types';
import { AuthorityNotifyPopup } from '#/features/permissions/AuthorityNotifyPopup';
import { requestNotificationPermission } from '#/features/permissions/checks';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Card } from '#/ui/Card';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

interface Props {
  load: () => Promise<ApiEnvelope<NotifySwitchItem[]>>;
  /**
   * `states` is `ON` or `OFF` below, not a boolean. The reply counts as saved only if its content
   * is true as well.
   */
  save: (id: Id, states: number) => Promise<ApiEnvelope<boolean>>;
  /**
   * Gets the item as loaded: its `buttonState` is not the new state.
   */
  onSaved?: (item: NotifySwitchItem) => void;
}

const ON = 1;
/**
 * Off is 2, which is truthy, so compare with `ON` and do not test the number itself.
 */
const OFF = 2;

/** The page of the server's notification switches. One moves only when the server has taken it. */
export function NotifySwitches({ load, save, onSaved }: Props) {
  // `items` stays undefined while loading and after a failure; an empty list draws neither card
  // nor error.
  const { content: items, hasFailed, load: loadAgain } = useLoaded(load);
  // Confirmed changes by item id. An item loaded with 1 and turned off has 2 here: `2 ?? 1` is 2,
  // so it draws as off.
  const [saved, setSaved] = useState<Record<Id, number>>({});
  const [showPopup, setShowPopup] = useState(false);

  // Runs once for each opening of the page. If the check itself fails, the popup stays closed.
  useEffect(() => {
    requestNotificationPermission().then(
      ({ granted }) => setShowPopup(!granted),
      (error) => logger.error('检查通知权限失败:', error),
    );
  }, []);

  async function modifyStatus(item: NotifySwitchItem, state: number) {
    // Of a lost request the client has told the user.
    const reply = await save(item.id, state).catch(() => undefined);
    if (!reply) return;
    // `||` also replaces an empty message by the general one.
    if (!reply.success || !reply.content) return showToast(reply.errorMsg || '保存失败');
    onSaved?.(item);
    // Two saves can be under way at once. Building on the latest record keeps the answer of the
    // other one, which a copy of `saved` from this drawing could lose.
    setSaved((others) => ({ ...others, [item.id]: state }));
  }

  return (
    <Screen title="通知设置" scroll>
      {items === undefined && (hasFailed ? <ErrorState onRetry={loadAgain} /> : <Loading />)}
      {items && items.length > 0 && (
        <Card rows style={styles.card}>
          {items.map((item) => (
            <View key={item.id} style={styles.row}>
              <Image source={item.pic} style={styles.icon} />
              <View style={styles.words}>
                <Text size={16} bold>
                  {item.title}
                </Text>
                {item.describe ? (
                  <Text size={12} tone="second">
                    {item.describe}
                  </Text>
                ) : null}
              </View>
              <Switch
                label={item.title}
                value={(saved[item.id] ?? item.buttonState) === ON}
                onChange={(isOn) => modifyStatus(item, isOn ? ON : OFF)}
              />
            </View>
          ))}
        </Card>
      )}
      <AuthorityNotifyPopup showPopup={showPopup} setShowPopup={setShowPopup} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: size(8) },
  row: { minHeight: size(84), flexDirection: 'row', alignItems: 'center', gap: space.gap },
  icon: { width: size(24), height: size(24) },
  words: { flex: 1, gap: size(2) },
});
