/*
 * Draws the user's own page: a head that opens `UserProfile` when pressed, above the fixed service
 * rows. The screen keeps no state and asks for nothing itself; avatar, nickname and `joinDay` come
 * from `useShownUser` and go straight into the head.
 */
import { StyleSheet, View } from 'react-native';
import { MineHead } from '#/features/account/MineHead';
import { useShownUser } from '#/features/account/useShownUser';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Screen } from '#/ui/Screen';
import { YouthStaticBar } from './YouthStaticBar';

/** The tab 我的 in youth mode. */
export default function YouthMine() {
  const { avatar, nickname, joinDay } = useShownUser();

  return (
    <Screen scroll>
      <View style={styles.head}>
        <MineHead
          avatar={avatar}
          nickname={nickname}
          joinDay={joinDay}
          onPress={() => navigate('UserProfile')}
        />
      </View>
      <YouthStaticBar />
    </Screen>
  );
}

const styles = StyleSheet.create({ head: { marginTop: size(24), marginBottom: size(12) } });
