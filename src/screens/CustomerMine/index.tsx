/*
 * Shows an agent's avatar and nickname above a single row that leads to the settings. The details
 * are loaded through the shared content hook, and the page draws at once with fallbacks until they
 * arrive.
 */
import { StyleSheet, View } from 'react-native';
import { userGetInfo } from '#/api/users';
import { MineHead } from '#/features/account/MineHead';
import { settingRow } from '#/features/settings/menuRows';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { useContent } from '#/ui/hooks/useContent';
import { MenuRows } from '#/ui/MenuRows';
import { Screen } from '#/ui/Screen';

/**
 * Wraps the bare user in the `content` field that the hook expects. Defined outside the component,
 * the function stays the same across renders.
 */
const askAgent = async () => ({ content: await userGetInfo() });

/** The tab 我的 of a customer-service agent. */
export default function CustomerMine() {
  const agent = useContent(askAgent);
  return (
    <Screen scroll>
      <View style={styles.head}>
        <MineHead avatar={RoomUtils.getAvatar(agent?.avatar)} nickname={agent?.nickname ?? ''} />
      </View>
      <CustomerStaticBar />
    </Screen>
  );
}

const CustomerStaticBar = () => <MenuRows rows={[settingRow]} />;

const styles = StyleSheet.create({ head: { marginTop: size(48), marginBottom: size(24) } });
