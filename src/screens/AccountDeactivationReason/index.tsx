/*
 * Asks why the user is leaving, reports the answer and moves on to the deletion. Both bottom
 * buttons end in `onLogOff`, but 确定 insists on at least one reason while the other skips that
 * check. From there the path depends on the account: with a bound phone it leads to the page that
 * verifies the number, without one the account is deactivated directly.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { logoutReasonApi } from '#/api/login';
import { CheckRow } from '#/features/account/CheckRow';
import { deactivateAccount } from '#/features/account/deactivateAccount';
import { NavigationService } from '#/navigation/service';
import { alert } from '#/platform/alert';
import { size } from '#/platform/windowSize';
import { getTokenInfo } from '#/session/tokenInfo';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { useContent } from '#/ui/hooks/useContent';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Screen } from '#/ui/Screen';
import { SlowTouch } from '#/ui/SlowTouch';
import { Text } from '#/ui/Text';
import { touch } from '#/ui/tokens';

/**
 * The same limit is written out in the toast and in the line above the list, so all three have to
 * change together.
 */
const MOST = 3;

export default function AccountDeactivationReason() {
  // The survey can be skipped.
  const reasons = useContent(logoutReasonApi);
  // Holds the reasons' texts themselves, which also serve as keys of the rows. Two equal texts in
  // the list would therefore be ticked together.
  const [checkboxResult, setCheckboxResult] = useState<string[]>([]);
  const oneAtATime = useOneAtATime();

  // Taking a tick away is looked at first, so it still works with three chosen; only a fourth
  // reason is turned down.
  const toggle = (reason: string) => {
    if (checkboxResult.includes(reason))
      setCheckboxResult(checkboxResult.filter((other) => other !== reason));
    else if (checkboxResult.length >= MOST) showToast('最多选择3项');
    else setCheckboxResult([...checkboxResult, reason]);
  };

  // Skipping does not clear the ticks: reasons chosen before are reported all the same, and with
  // none chosen the report carries "[]".
  const onLogOff = () =>
    oneAtATime(async () => {
      const { userId, bindPhoneFlag } = getTokenInfo();
      // Reported before the deactivation starts, while the user id can still be read. The list is
      // sent as one string, such as '["a","b"]'.
      reportBuryingPoint('log_off', {
        userId: JSON.stringify(userId),
        logOffReason: JSON.stringify(checkboxResult),
      });
      // Without a bound phone there is no number to verify, so the next page is left out.
      // Returning the promise keeps the task pending until the deactivation has ended.
      if (!bindPhoneFlag) return deactivateAccount();
      NavigationService.navigate('AccountDeactivation');
    });
  // The button is only faded without a choice, not disabled, so a press can still explain what is
  // missing.
  const submit = () => (checkboxResult.length ? onLogOff() : alert('提示', '请选择注销原因'));

  // While the reasons are loading, or if there are none, the card is left out. The way by 跳过并注销
  // stays open in that case.
  return (
    <Screen
      scroll
      bottom={
        <>
          <Text size={12} tone="third" center style={styles.note}>
            *问卷调研填写将会进行匿名化处理，保障你的数据安全
          </Text>
          <Button title="确定" onPress={submit} style={!checkboxResult.length && styles.faded} />
          <SlowTouch onPress={onLogOff} style={styles.skip}>
            <Text tone="second">跳过并注销</Text>
          </SlowTouch>
        </>
      }
    >
      <Text tone="second" style={styles.head}>
        多选，最多3项
      </Text>
      {reasons && reasons.length > 0 && (
        <Card rows>
          {reasons.map((reason) => (
            <CheckRow
              key={reason}
              label={reason}
              checked={checkboxResult.includes(reason)}
              onToggle={() => toggle(reason)}
              boxLast
            >
              <Text>{reason}</Text>
            </CheckRow>
          ))}
        </Card>
      )}
    </Screen>
  );
}

/**
 * `skip` has no box of its own, so `minHeight` gives the bare text a touch area of full height.
 */
const styles = StyleSheet.create({
  head: { marginVertical: size(10), marginHorizontal: size(2) },
  note: { marginBottom: size(12) },
  faded: { opacity: 0.4 },
  skip: { minHeight: touch, alignItems: 'center', justifyContent: 'center' },
});
