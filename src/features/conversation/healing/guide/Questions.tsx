/*
 * Draws the guide's current question and hands each tap back to it. On pages 1, 3 and 4 a tap on
 * an answer goes on at once; on page 2 signs are marked and unmarked until the button below is
 * pressed. Page and marks live in useGuide, so going forward shows nothing new here until a reply
 * has come. The answer on page 4 asks for no further list but starts the matching.
 */
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { EmotionOption } from '#/api/healing';
import { size } from '#/platform/windowSize';
import { BackButton } from '#/ui/BackButton';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, radius, space } from '#/ui/tokens';
import { GuideButton } from './GuideButton';
import type { Guide } from './useGuide';

/**
 * Keyed by page, with one string for each line of the heading. The string is also the line's key,
 * so the lines of one page must differ.
 */
const titles = {
  1: ['说说你', '遇到了什么问题？'],
  2: ['具体会有哪些表现？'],
  3: ['你面临的问题/困扰对', '你造成的负面影响范围有多大？'],
  4: ['你期望聊愈师为你', '带来什么？'],
};

export function Questions({ guide }: { guide: Guide }) {
  // Marks are positions in the second list, not ids, so a mark at 1 means the second sign of
  // whichever list is loaded. With no options the heading and the back button still show, which
  // leaves a way out.
  const { page, options, marked, hasMark } = guide;
  // Page 2 has no entry because its taps send a position instead of an option. The test for page 2
  // below also narrows the type, without which choices[page] would not compile.
  const choices = { 1: guide.bindQuestion, 3: guide.bindQuestion3, 4: guide.bindQuestion4 };
  // The page is the ScrollView's key, so turning it mounts a new one that starts at the top
  // instead of keeping the old scroll position.
  return (
    <>
      <BackButton onPress={guide.handleBackPre} />
      <ScrollView
        key={page}
        contentContainerStyle={styles.page}
        showsVerticalScrollIndicator={false}
      >
        <View role="heading" style={styles.title}>
          {titles[page].map((line) => (
            <Text key={line} size={22} serif bold>
              {line}
            </Text>
          ))}
        </View>
        <View style={styles.options}>
          {options.map((option, position) =>
            page === 2 ? (
              <Sign
                key={option.id}
                text={option.guideText}
                isMarked={marked.includes(position)}
                onPress={() => guide.bindQuestionSelect(position)}
              />
            ) : (
              <Answer key={option.id} option={option} onPress={() => choices[page](option)} />
            ),
          )}
        </View>
      </ScrollView>
      {page === 2 && <GuideButton title="选好了" isDim={!hasMark} onPress={guide.bindSelect} />}
    </>
  );
}

/**
 * The icon is optional; the label's flex of 1 takes up the free width either way and keeps the
 * arrow at the far edge.
 */
const Answer = ({ option, onPress }: { option: EmotionOption; onPress: () => void }) => (
  <Touch onPress={onPress} style={[styles.option, styles.answer]}>
    {option.icon ? <Image source={option.icon} style={styles.icon} /> : null}
    <Text size={16} style={styles.label}>
      {option.guideText}
    </Text>
    <Glyph name="forward" size={size(16)} color={night.second} />
  </Touch>
);

/** One of several ways in which a trouble shows. */
const Sign = (props: { text: string; isMarked: boolean; onPress: () => void }) => (
  <Touch
    role="checkbox"
    aria-checked={props.isMarked}
    onPress={props.onPress}
    style={[styles.option, styles.sign, props.isMarked && styles.marked]}
  >
    <Text size={15} center>
      {props.text}
    </Text>
    {props.isMarked && (
      <View style={styles.check}>
        <Glyph name="check" size={size(12)} width={3} color={night.raised} />
      </View>
    )}
  </Touch>
);

/**
 * Two signs of 48% fit in a row with 4% left between them, while an answer of 100% fills its own.
 * The title's minHeight and flex-end keep a one-line heading at the bottom of the same space that
 * a longer one may use.
 */
const styles = StyleSheet.create({
  page: { paddingHorizontal: size(28), paddingBottom: size(16) },
  title: { minHeight: size(66), marginVertical: size(28), justifyContent: 'flex-end' },
  options: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: space.gap,
  },
  option: {
    minHeight: size(58),
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: fade(night.text, 0.14),
    backgroundColor: fade(night.text, 0.1),
    alignItems: 'center',
  },
  answer: { width: '100%', paddingHorizontal: size(16), flexDirection: 'row', gap: space.gap },
  icon: { width: size(30), height: size(30) },
  label: { flex: 1 },
  sign: { width: '48%', paddingHorizontal: size(8), justifyContent: 'center' },
  marked: { borderColor: night.goldText, backgroundColor: fade(night.text, 0.22) },
  check: {
    position: 'absolute',
    top: size(-5),
    right: size(-5),
    padding: size(4),
    borderRadius: size(10),
    backgroundColor: night.goldText,
  },
});
