import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { copyToClipboard } from '#/platform/clipboard';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useAppDispatch, useAppSelector } from '#/store';
import { fetchHomePageUser } from '#/store/userInfo';
import { BorderRadiusImage } from '#/ui/BorderRadiusImage';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { YouthStaticBar } from './YouthStaticBar';

/** The tab 我的 in youth mode. */
export default function YouthMine() {
  const theme = useTheme();
  const { avatar, nickname, joinDay } = useAppSelector((state) => state.userInfo);
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(fetchHomePageUser()), []);

  const copy = async () => {
    await copyToClipboard(nickname);
    showToast('复制成功');
  };

  return (
    <Screen scroll>
      <Touch
        role="article"
        onPress={() => NavigationService.navigate('UserProfile')}
        style={styles.person}
      >
        {avatar && (
          <BorderRadiusImage source={{ uri: avatar }} alt={nickname} style={styles.avatar} />
        )}
        <View style={styles.words}>
          <View style={styles.line}>
            <Text size={20} bold numberOfLines={1} role="heading" style={styles.name}>
              {nickname}
            </Text>
            <Button title="复制" look="outline" small onPress={copy} />
          </View>
          <Text size={12} tone="second">
            在澄观璐米的第
            <Text bold tone="action">
              {` ${joinDay} `}
            </Text>
            天
          </Text>
        </View>
        <Glyph name="forward" size={20} color={theme.third} />
      </Touch>
      <YouthStaticBar />
    </Screen>
  );
}

const styles = StyleSheet.create({
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
    marginTop: size(24),
    marginBottom: size(12),
  },
  avatar: { width: size(64), height: size(64), borderRadius: size(32) },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  name: { flexShrink: 1 },
});
