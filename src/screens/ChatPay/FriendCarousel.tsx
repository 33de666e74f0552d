/*
 * Shows fixed words of praise as full-width carousel pages, each a card with a title, five stars
 * and a text. The content is local, so nothing is loaded and there is no empty or failed state.
 */
import { StyleSheet, View } from 'react-native';
import { size, windowSize } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Carousel } from '#/ui/Carousel';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { FiveStars } from './FiveStars';

/**
 * Each title doubles as the key of its page, so no two may be alike.
 */
const friends = [
  {
    title: '超级贴心的倾听者',
    text: '作为一名高中生，我真的很需要这个平台！在夜晚感到压力和焦虑时，当没有人可以倾诉时，在这里总能被温柔地安抚。',
  },
  {
    title: '随时陪伴的朋友',
    text: '身处这个快节奏的世界，这里愿意耐心倾听我的每一句话，就像我身边每时每刻都能陪伴我的朋友，也像我的私人心理咨询师。',
  },
  {
    title: '永远有人爱我的小窝',
    text: '每当情绪低落时，我喜欢躲进这个永远爱我的小窝。在这里，我的分享欲望被重新点燃，这里是我世界里的一点烛光。',
  },
];

/** What people say who have been here for a while. */
export const FriendCarousel = () => (
  <Carousel
    width={windowSize.width}
    pages={friends.map(({ title, text }) => (
      <View key={title} style={styles.page}>
        <Card style={styles.card}>
          <View style={styles.line}>
            <Text size={16} bold>
              {title}
            </Text>
            <FiveStars size={12} />
          </View>
          <Text tone="second">{text}</Text>
        </Card>
      </View>
    ))}
  />
);

/**
 * The margin is padding inside the page, because the carousel's pages are as wide as the window.
 * `flex: 1` on page and card lets a short text fill the same height as its page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: space.margin },
  card: { flex: 1, gap: size(8) },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
