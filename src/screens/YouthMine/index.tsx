import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { MineHead } from '#/features/account/MineHead';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppDispatch, useAppSelector } from '#/store';
import { fetchHomePageUser } from '#/store/userInfo';
import { Screen } from '#/ui/Screen';
import { YouthStaticBar } from './YouthStaticBar';

/** The tab 我的 in youth mode. */
export default function YouthMine() {
  const { avatar, nickname, joinDay } = useAppSelector((state) => state.userInfo);
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(fetchHomePageUser()), []);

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
