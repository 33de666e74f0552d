/*
 * Draws the greeting, the worries and the button that starts the guide. A tap calls onStart, which
 * asks for the first question again and begins the fade only after a reply, so without one this
 * screen stays and can be tapped again.
 */
import Sparkles from 'lucide-react-native/icons/sparkles';
import { ScrollView, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { fade, night } from '#/ui/tokens';
import { Moon } from './Dusk';
import { GuideButton } from './GuideButton';

/**
 * Each text is also its key, so no two may be alike.
 */
const worries = [
  '情绪显露后被嘲弄',
  '分享想法后被忽略',
  '习惯陪伴后被抛弃',
  '被人发现内心深藏的软弱...',
];

export const Welcome = ({ onStart }: { onStart: () => void }) => (
  <>
    <Moon />
    <ScrollView contentContainerStyle={styles.words} showsVerticalScrollIndicator={false}>
      <Text size={20} serif>
        欢迎来到
      </Text>
      <View style={styles.name}>
        <Text size={34} serif bold tone="gold" role="heading">
          璐米聊愈室
        </Text>
        <Sparkles size={size(20)} color={night.gold} strokeWidth={1.4} />
      </View>
      <Text size={16}>我们始终会倾听、陪伴你，</Text>
      <Text size={16}>为你带来治愈和宁静...</Text>
      <Text size={17} serif bold tone="gold" style={styles.promise}>
        你不用担心
      </Text>
      {worries.map((worry) => (
        <Text key={worry} size={15} style={styles.worry}>
          {worry}
        </Text>
      ))}
    </ScrollView>
    <GuideButton title="放松心情，开始聊愈" hasArrow onPress={onStart} />
  </>
);

/**
 * In words, flexGrow centres short content within the view and lets long content grow beyond it
 * and scroll; a flex of 1 would hold it to the view's height.
 */
const styles = StyleSheet.create({
  words: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: size(36),
    paddingBottom: size(72),
    gap: size(6),
  },
  name: { flexDirection: 'row', gap: size(6), marginTop: size(-6), marginBottom: size(18) },
  promise: { marginTop: size(30) },
  worry: { color: fade(night.text, 0.84) },
});
