/*
 * Draws a post's vote and sends the user's choice. While no choice is known each option is a
 * button; as soon as one is, from the server or from a tap here, the same options turn into bars
 * with their shares. The numbers shown are the server's counts plus the vote cast on this page, so
 * the post need not be loaded again after voting.
 */
import Check from 'lucide-react-native/icons/check';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { type PostVote, postVote, type VoteOption } from '#/api/posts';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';
import { percentOf } from '../counts';

/**
 * Means that no option is chosen yet, so no option may have this id.
 */
const NONE = -1;

/** A post's vote: options to tap, and once the user has voted, everybody's shares. */
export function VotingCard({ postId, voteId, title, ...given }: PostVote & { postId: Id }) {
  /** The vote cast on this page, which the server's record does not hold yet. */
  const [cast, setCast] = useState<number>();
  const alone = useOneAtATime();
  // Stands below the hooks, because React needs them called in the same order on every render. A
  // post without a vote passes an empty object and ends here.
  if (!title) return null;

  // The choice made here goes before the server's. The ?? keeps an option with the id 0 as a real
  // choice, where || would drop it.
  const selected = cast ?? given.selectedOptionId ?? NONE;
  // Adds one to the option tapped here and to no other: 3 becomes 4. A choice that came from the
  // server leaves cast undefined, so that vote is not counted twice.
  const votesOf = ({ optionId, num }: VoteOption) => (num ?? 0) + Number(optionId === cast);
  const options = given.options ?? [];
  // Summed with the same votesOf, so the new vote is in the total as well. With counts of 2 and 1
  // and a tap on the second, it is 2 of 4 each, which gives 50 and 50.
  const total = options.reduce((sum, option) => sum + votesOf(option), 0);

  // The wrapper lets one vote run at a time, so a second tap while the first is on its way sends
  // nothing.
  const vote = (optionId: number) =>
    alone(async () => {
      try {
        const { content, errorMsg } = await postVote({ optionId, voteId, postId });
        // No content means that the server refused. cast stays unset, so the options remain
        // buttons.
        if (!content) return showToast(errorMsg || '投票失败！');
        showToast('投票成功！');
        setCast(optionId);
      } catch {
        showToast('投票失败，请稍后重试！');
      }
    });

  return (
    <View role="group" aria-label={title} style={styles.card}>
      <Text bold style={styles.title}>
        {title}
      </Text>
      {options.map((option) =>
        selected === NONE ? (
          <Touch key={option.optionId} onPress={() => vote(option.optionId)} style={styles.row}>
            <Text center style={styles.choice}>
              {option.desc}
            </Text>
          </Touch>
        ) : (
          <Result
            key={option.optionId}
            desc={option.desc}
            votes={votesOf(option)}
            percent={percentOf(votesOf(option), total)}
            isOwn={option.optionId === selected}
          />
        ),
      )}
    </View>
  );
}

interface ResultProps {
  desc: string;
  votes: number;
  percent: number;
  isOwn: boolean;
}

function Result({ desc, votes, percent, isOwn }: ResultProps) {
  // The initializer function makes one animated value and keeps it; a plain argument would build a
  // new one on every render.
  const [share] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Runs from where the bar stands now: from 0 at first, later from the old share to the new
    // one. The native driver cannot animate a width, so it is off.
    const growth = Animated.timing(share, {
      toValue: percent,
      duration: 500,
      useNativeDriver: false,
    });
    growth.start();
    // Stops the running growth before the next one starts, and when the bar is unmounted.
    return () => growth.stop();
  }, [percent]);
  const width = share.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] });
  const tone = isOwn ? 'action' : 'second';
  const backgroundColor = isOwn ? fade(day.action, 0.16) : fade(day.third, 0.2);

  return (
    <View role="meter" aria-label={desc} aria-valuenow={percent} style={styles.row}>
      <Animated.View style={[styles.bar, { width, backgroundColor }]} />
      <View style={styles.words}>
        <Text tone={tone} bold={isOwn} style={styles.desc}>
          {desc}
        </Text>
        {isOwn && <Check size={size(15)} color={day.action} strokeWidth={2.4} />}
        <Text tone={tone} style={styles.votes}>
          {votes}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: size(8), padding: size(12), borderRadius: size(12), backgroundColor: day.raised },
  title: { marginBottom: size(2) },
  row: {
    minHeight: touch,
    justifyContent: 'center',
    borderRadius: size(10),
    overflow: 'hidden',
    backgroundColor: day.card,
  },
  choice: { padding: size(10) },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0 },
  words: { flexDirection: 'row', alignItems: 'center', gap: size(4), padding: size(10) },
  desc: { flexShrink: 1 },
  votes: { marginLeft: 'auto', paddingLeft: size(8) },
});
