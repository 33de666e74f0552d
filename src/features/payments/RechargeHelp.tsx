/*
 * Shows a line of text that opens the `ExperienceOfficer` popup, and keeps whether that popup is
 * open.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { ExperienceOfficer } from './ExperienceOfficer';

/** For those whose recharge went wrong. */
export function RechargeHelp() {
  // Only the popup's own `onClose` sets this back; pressing the line again leaves it true.
  const [asks, setAsks] = useState(false);
  return (
    <>
      <Touch onPress={() => setAsks(true)} style={styles.line}>
        <Text size={12} tone="second">
          充值遇到问题？<Text tone="action">立即反馈</Text>
        </Text>
      </Touch>
      <ExperienceOfficer showPopup={asks} onClose={() => setAsks(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: touch, alignItems: 'center', justifyContent: 'center' },
});
