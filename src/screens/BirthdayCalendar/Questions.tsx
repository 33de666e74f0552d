/*
 * Turns the recommended questions of one trait into the pages of a carousel, each a bar with the
 * question and the faces beside it. The row measures itself first and passes its width on, so the
 * carousel appears only after the first layout. Pressing a bar hands the question and the trait's
 * master to askQuestion.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BaziSummaryItem } from '#/api/birthCalendar';
import { paper } from '#/features/birthChart/palette';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Carousel } from '#/ui/Carousel';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { askQuestion } from './conversation';

/** What others asked a master about this trait, one question at a time. */
export function Questions({ item }: { item: BaziSummaryItem<unknown> }) {
  // Zero means not yet measured; the carousel waits for a real width.
  const [width, setWidth] = useState(0);
  const { recommendQuestions, masterInfo } = item;
  // The question itself is the key, so the questions of one trait must differ, and so must the
  // avatars of one question.
  const pages = recommendQuestions.map(({ question, avatars }) => (
    <Touch key={question} onPress={() => askQuestion(masterInfo, question)} style={styles.bar}>
      <MessageCircle size={size(18)} color={paper.actionText} strokeWidth={1.6} />
      <Text numberOfLines={1} style={styles.question}>
        {question}
      </Text>
      <View style={styles.avatars}>
        {avatars.map((uri) => (
          <View key={uri} style={styles.avatar}>
            <Avatar uri={uri} size={20} round />
          </View>
        ))}
      </View>
    </Touch>
  ));
  // A changed number of pages gives a new key, which mounts the carousel afresh instead of leaving
  // it at a page that may be gone.
  return (
    <View style={styles.row} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && pages.length > 0 && (
        <Carousel key={pages.length} pages={pages} width={width} pause={3000} dots={false} />
      )}
    </View>
  );
}

/**
 * Each avatar is pulled 6 to the left to overlap the one before; the padding of 6 makes up for the
 * pull on the first.
 */
const styles = StyleSheet.create({
  row: { minHeight: touch },
  bar: {
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    backgroundColor: '#F7F5F2',
  },
  question: { flex: 1 },
  avatars: { flexDirection: 'row', paddingLeft: size(6) },
  avatar: { marginLeft: size(-6), borderRadius: size(12), borderWidth: 1, borderColor: '#FFFFFF' },
});
