/*
 * Shows a list of answers of which one can be marked, over a star ring backdrop, with a skip
 * control that leads to the Home tab. `useLoaded` supplies the list, the failure flag and the
 * retry, while local state holds the mark. Pressing an answer moves the mark and does nothing
 * else.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { originQuestionnaireList } from '#/api/home';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen, useInsets } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, fade, radius, space, touch } from '#/ui/tokens';

const handleSkip = () => RoomUtils.backTabs({ screen: 'Home' });

/** Where the user heard of us. The marked answer stays on this page. */
export default function OriginQuestionnaire() {
  const { content: originList, hasFailed, load } = useLoaded(originQuestionnaireList);
  // This is the position in the list, not the text, so two equal answers would still be marked
  // apart. It starts undefined, which equals no index, so nothing is marked at first. With 2
  // marked, a press on 0 moves the mark, and another press on 2 leaves it there.
  const [checkOption, handleCheckOption] = useState<number>();
  // The bottom inset is known at render time, so this margin is laid over the static card style.
  const marginBottom = useInsets().bottom + space.margin;

  return (
    <Screen deep backdrop={<StarRing size={size(300)} style={styles.ring} />}>
      <Touch onPress={handleSkip} style={styles.skip}>
        <Text tone="second">跳过</Text>
      </Touch>
      <Text size={28} serif bold tone="gold" role="heading" style={styles.title}>
        {'你是从哪里\n听说澄观璐米的'}
      </Text>
      <Theme mode="day">
        <View style={[styles.card, { marginBottom }]}>
          <ScrollView role="radiogroup" contentContainerStyle={styles.answers}>
            {hasFailed && <ErrorState onRetry={load} />}
            {originList?.map((answer, place) => (
              <Touch
                key={place}
                role="radio"
                aria-checked={place === checkOption}
                onPress={() => handleCheckOption(place)}
                style={[styles.answer, place === checkOption && styles.marked]}
              >
                <Text size={16} tone={place === checkOption ? 'action' : 'text'}>
                  {answer}
                </Text>
              </Touch>
            ))}
          </ScrollView>
        </View>
      </Theme>
    </Screen>
  );
}

/**
 * `flexShrink` lets the card give way to a long list, which then scrolls inside it, and
 * `minHeight` keeps the card visible while the list is still empty.
 */
const styles = StyleSheet.create({
  ring: { position: 'absolute', top: size(-20), right: size(-110), opacity: 0.3 },
  skip: {
    alignSelf: 'flex-end',
    minHeight: touch,
    paddingHorizontal: size(20),
    justifyContent: 'center',
  },
  title: { marginHorizontal: size(24), marginTop: size(32), marginBottom: size(28) },
  card: {
    flexShrink: 1,
    minHeight: size(200),
    marginHorizontal: space.margin,
    borderRadius: radius.sheet,
    backgroundColor: day.card,
  },
  answers: { gap: size(12), padding: size(20) },
  answer: {
    minHeight: size(48),
    borderWidth: 1,
    borderRadius: size(24),
    borderColor: '#E4E4EC',
    alignItems: 'center',
    justifyContent: 'center',
  },
  marked: { borderColor: day.action, backgroundColor: fade(day.action, 0.1) },
});
