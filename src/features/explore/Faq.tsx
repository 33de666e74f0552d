/*
 * Draws a row of questions that others asked, under a line with up to three avatars and a
 * shortened count, and turns a tap into a conversation with the master. A tap goes from the chip
 * through a guard against overlapping taps to the record on the server, and from there to the
 * conversation page. The page opens after the record has been answered, and only if this screen
 * still has the focus. Failures on the way are logged and leave the user where they are.
 */
import { useNavigation } from '@react-navigation/native';
import MessageCircleQuestion from 'lucide-react-native/icons/message-circle-question-mark';
import { ScrollView, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { RelationQuestionGroup } from '#/api/charts';
import { type MasterInfo, uploadRecommendQuestionLog } from '#/api/masters';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { askerCount } from './askerCount';

interface Props {
  /**
   * Null, missing or without questions, the whole block is left out, avatars and count included.
   */
  question?: RelationQuestionGroup | null;
  /**
   * Without it the questions are still shown, but a tap ends in a toast instead of a conversation.
   */
  masterId?: number;
  /** Where it stands, for the record of taps. */
  position: string;
  masterInfo?: MasterInfo;
}

/** What others asked about the same thing; a tap asks the reading's master. */
export function Faq({ question, ...about }: Props) {
  const { relationQuestionList, avatarList, useNum } = question ?? {};
  // Called before the early return, because React needs the same hooks in the same order at each
  // render, with or without questions.
  const ask = useAsking({ question, ...about });
  if (!relationQuestionList?.length) return null;
  return (
    <View style={styles.box}>
      <View style={styles.askers}>
        {avatarList?.slice(0, 3).map((uri, index) => (
          <View key={index} style={[styles.asker, index > 0 && styles.next]}>
            <Avatar uri={uri} size={20} round />
          </View>
        ))}
        <Text size={12} tone="third" style={styles.caption}>
          {typeof useNum === 'number' ? askerCount(useNum) : '有'}人问过这些问题：
        </Text>
      </View>
      <ScrollView horizontal pagingEnabled showsHorizontalScrollIndicator={false}>
        {relationQuestionList.map((text, index) => (
          <Touch key={text} onPress={() => ask(text, index)} style={styles.target}>
            <View style={styles.chip}>
              <MessageCircleQuestion size={size(15)} color={day.action} strokeWidth={1.8} />
              <Text size={13}>{text}</Text>
            </View>
          </Touch>
        ))}
      </ScrollView>
    </View>
  );
}

/** Opens the conversation once the tap was recorded, if the person still waits for it here. */
function useAsking({ question, masterId, position, masterInfo }: Props) {
  const navigation = useNavigation();
  const oneAtATime = useOneAtATime();

  async function ask(text: string, index: number) {
    reportBuryingPoint('click_recommend_question');
    try {
      // Awaited so that a record that throws skips the navigation. The reply itself is not looked
      // at, so a refusal that arrives as a normal reply still opens the conversation. The index is
      // sent counting from one: the second chip, index 1, goes out as 2.
      await uploadRecommendQuestionLog({
        showQuestionList: question?.relationQuestionList ?? [],
        clickQuestionList: text,
        clickQuestionIndex: index + 1,
        hotTopicid: question?.topicId,
        position,
        masterId,
      });
      // Asked after the wait and not before it: somebody who left the screen meanwhile must not be
      // pulled into a conversation.
      if (!navigation.isFocused()) return;
      // A truthiness test, so an id of 0 is handled like a missing one.
      if (masterId) {
        navigate('TarotSession', { master: masterInfo, masterId, customInputContent: text });
      } else {
        logger.info('大师masterId为空2', masterId);
        showToast('操作太快了，请重试');
      }
    } catch (error) {
      // Ends here without a toast. Because the error is caught, the promise given to the guard
      // resolves after a failure too.
      logger.error('跳转失败1', error);
    }
  }
  // One guard serves all chips of this row, so a tap on a second question while the first is being
  // recorded is dropped as well.
  return (text: string, index: number) => oneAtATime(() => ask(text, index));
}

/**
 * The negative margin lets the avatars overlap. The target is set to the touch height and centres
 * the lower chip in it, so the area that takes a tap does not depend on how the chip looks.
 */
const styles = StyleSheet.create({
  box: { marginTop: size(8) },
  askers: { flexDirection: 'row', alignItems: 'center' },
  asker: { borderRadius: size(12), borderWidth: size(1.5), borderColor: '#FFFFFF' },
  next: { marginLeft: size(-8) },
  caption: { marginLeft: size(4) },
  target: { height: touch, justifyContent: 'center', paddingRight: size(8) },
  chip: {
    height: size(34),
    paddingHorizontal: size(12),
    borderRadius: size(17),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(5),
    backgroundColor: day.chosen,
  },
});
