/*
 * Draws a counsellor's account page: avatar, nickname and an optional note, then a card whose
 * single row logs out, and a line saying that more is to come. The person comes from the session,
 * the note from the owner, and logOut does the whole work of the row.
 */
import LogOut from 'lucide-react-native/icons/log-out';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { currentUser } from '#/session/user';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { logOut } from './logOut';

interface Props {
  /** A quiet line under the name. */
  note?: string;
}

/** Who is logged in, for a counsellor's tab 我的. */
export function AccountPage({ note }: Props) {
  const theme = useTheme();
  // Without a user the empty object stands in, so avatar is undefined and nickname becomes ''; the
  // page still renders and logging out stays possible.
  const { avatar, nickname = '' } = currentUser() ?? {};
  return (
    <Screen scroll>
      <View style={styles.person}>
        <Avatar uri={avatar} name={nickname} size={64} round />
        <View style={styles.names}>
          <Text size={20} bold numberOfLines={1} role="heading">
            {nickname}
          </Text>
          {note && (
            <Text size={12} tone="second">
              {note}
            </Text>
          )}
        </View>
      </View>
      <Card rows>
        <Row
          title="退出账号"
          icon={<LogOut size={size(20)} color={theme.second} strokeWidth={1.6} />}
          onPress={logOut}
        />
      </Card>
      <Text size={12} tone="third" center style={styles.coming}>
        更多内容正在准备中
      </Text>
    </Screen>
  );
}

/**
 * `names` takes the width left beside the avatar, which is what lets a long nickname be cut to its
 * one line instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: space.gap, marginVertical: size(24) },
  names: { flex: 1 },
  coming: { marginTop: size(24) },
});
