import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { ExperienceOfficer } from '../ExperienceOfficer';

/** What holds for everything that is sold here, and the way to those who help. */
export function ContactService() {
  const [asks, setAsks] = useState(false);
  return (
    <>
      <Text size={12} tone="third" style={styles.notice}>
        虚拟商品一经购买确认，不支持退款；如遇技术问题，请
        <Text tone="action" role="link" onPress={() => setAsks(true)}>
          联系客服
        </Text>
        获取帮助。
      </Text>
      <ExperienceOfficer showPopup={asks} onClose={() => setAsks(false)} />
    </>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: size(12) } });
