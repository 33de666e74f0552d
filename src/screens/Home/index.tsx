import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { routeAnalytics } from '#/analytics';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Avatar } from '#/ui/Avatar';
import { Hero } from '#/ui/Hero';
import { Screen } from '#/ui/Screen';
import { Empty } from '#/ui/states';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { useHomeData } from './useHomeData';

export default function Home() {
  useHomeData();
  useEffect(() => {
    routeAnalytics.onPageExposure('homepage');
    return () => routeAnalytics.onPageClose();
  }, []);

  return (
    <Screen scroll>
      <Greeting />
      <Hero>
        <Text size={12} tone="second">
          {today()}
        </Text>
        <Text size={20} serif bold style={styles.sentence}>
          {'今天适合慢一点，\n听听心里的声音'}
        </Text>
      </Hero>
      <Empty text="日运、热门直播和更多内容正在准备中" />
    </Screen>
  );
}

function Greeting() {
  const { avatar, nickname, joinDay } = useAppSelector((state) => state.userInfo);
  return (
    <View style={styles.greeting}>
      <Avatar uri={avatar} name={nickname} size={44} round />
      <View style={styles.names}>
        <Text size={17} bold numberOfLines={1} role="heading">
          {`${nickname}，${partOfDay()}好`}
        </Text>
        <Text size={12} tone="second">
          {joinDay ? `来到璐米的第 ${joinDay} 天` : '欢迎来到璐米'}
        </Text>
      </View>
    </View>
  );
}

function today() {
  const now = new Date();
  const weekday = '日一二三四五六'[now.getDay()];
  return `${now.getMonth() + 1}月${now.getDate()}日 · 星期${weekday}`;
}

function partOfDay() {
  const hour = new Date().getHours();
  if (hour < 5 || hour >= 18) return '晚上';
  if (hour < 11) return '早上';
  return hour < 13 ? '中午' : '下午';
}

const styles = StyleSheet.create({
  greeting: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
    marginTop: size(8),
    marginBottom: size(16),
  },
  names: { flex: 1 },
  sentence: { marginTop: size(6) },
});
