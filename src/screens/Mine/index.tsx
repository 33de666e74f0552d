/*
 * Puts together the user's page: a fixed bar, a scrolling column of sections and the rating popup.
 * The user is read once here and handed to both the bar and the head, so the two show the same
 * name. Scrolling feeds one flag, which tells the bar when to show that name. The popup sits
 * outside the scrolling part and does not move with it.
 */
import { useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useShownUser } from '#/features/account/useShownUser';
import { size } from '#/platform/windowSize';
import { FooterText } from '#/ui/FooterText';
import { day, space } from '#/ui/tokens';
import { DisplayLumiCoinAccount } from './LumiCoinAccount';
import { MineMenu } from './MineMenu';
import { MineRating } from './MineRating';
import { MineRecommendSwiper } from './MineRecommendSwiper';
import { NavigationBar } from './NavigationBar';
import { StaticBar } from './StaticBar';
import { UserInfo } from './UserInfo';

/** How far the page scrolls before the bar takes over the name. */
const NAME_OFFSET = 100;

/** The tab 我的 of an ordinary user. Each part loads what it shows. */
export default function Mine() {
  const userInfo = useShownUser();
  // Holds whether the offset is past the limit, not the offset itself, so scrolling changes it
  // only at the crossing: 100 still hides the name, 101 shows it.
  const [isShowName, setShowName] = useState(false);

  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <NavigationBar
        userName={userInfo.nickname}
        isShowName={isShowName}
        backgroundColor={day.page}
      />
      <ScrollView
        testID="mine"
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={60}
        onScroll={({ nativeEvent }) => setShowName(nativeEvent.contentOffset.y > NAME_OFFSET)}
      >
        <UserInfo userInfo={userInfo} />
        <DisplayLumiCoinAccount />
        <MineRecommendSwiper />
        <MineMenu />
        <StaticBar />
        <FooterText isTop textStyle={styles.footer} />
      </ScrollView>
      <MineRating />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  content: { paddingHorizontal: space.margin, paddingTop: size(4) },
  footer: { color: day.third },
});
