/*
 * Draws the two faces of the matching drawer: the offer with its start button, and the running
 * search with its countdown. The search card gets the remaining seconds and the avatars from its
 * parent, but makes up the number of counsellors itself, from a timer and chance. That number
 * starts again from 0 with each mount.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatTime } from '#/lib/durations';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { CircularUser } from './CircularUser';

/**
 * Built once while the module loads, so a later change of PICTURE_HOST does not reach these
 * addresses.
 */
const samples = [1, 2, 3].map(
  (number) => `${settings.PICTURE_HOST}/matching/counsellor${number}.png`,
);

/** The offer to look for a counsellor now. */
export const StartMatchingCard = ({ onStart }: { onStart: () => unknown }) => (
  <View style={styles.card}>
    <Text size={28} serif bold center tone="action" style={styles.header}>
      直播解答
    </Text>
    <Text size={17} bold center role="heading">
      是否立即匹配咨询师在线解答？
    </Text>
    <View style={styles.faces} aria-hidden>
      {samples.map((uri, place) => (
        <View key={uri} style={[styles.face, { zIndex: samples.length - place }]}>
          <Image source={uri} style={styles.picture} />
        </View>
      ))}
      <View style={[styles.face, styles.more]}>
        <Text size={12} bold tone="action">
          +99
        </Text>
      </View>
    </View>
    <Text size={12} center tone="second">
      {'直播匹配权益保留24小时 \n 超过时间平台将自动分配咨询师完成解答'}
    </Text>
    <Button title="立即匹配" onPress={onStart} style={styles.start} />
    <Text size={11} center tone="third">
      虚拟商品一经购买确认，不支持退款
    </Text>
  </View>
);

const LAST_TICK = 30;

/**
 * Each tick draws from its own thirtieth of 0 to 1000, and neighbouring ranges share an end, so
 * the count can stand still but not fall. Tick 1 gives 0 to 33, tick 2 gives 33 to 66, tick 29
 * gives 933 to 966, and tick 30 gives exactly 1000.
 */
function countAt(tick: number) {
  if (tick >= LAST_TICK) return 1000;
  const [low, high] = [Math.floor(((tick - 1) * 100) / 3), Math.floor((tick * 100) / 3)];
  // The 1 makes `high` itself possible, as Math.random stays below 1.
  return low + Math.floor(Math.random() * (high - low + 1));
}

const formatMatchCount = (count: number) => (count >= 1000 ? '999+' : String(count));

function useRisingCount() {
  const [count, setCount] = useState(0);
  useEffect(() => {
    let tick = 0;
    // The first number comes after one second. At tick 30 the timer ends itself, and the card
    // shows 999+ from then on.
    const timer = setInterval(() => {
      tick += 1;
      setCount(countAt(tick));
      if (tick >= LAST_TICK) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, []);
  return count;
}

interface MatchCardProps {
  /**
   * May be empty while the list is loading or after it failed; the middle of the ring then has no
   * picture.
   */
  counselorAvatars: string[];
  /** Seconds. */
  countdown: number;
}

export function MatchCard({ counselorAvatars, countdown }: MatchCardProps) {
  const count = useRisingCount();
  return (
    <View style={styles.card}>
      <Text size={20} serif bold center role="heading">
        正在为你匹配
      </Text>
      <Text center tone="second" style={styles.count}>
        目前已匹配
        <Text bold tone="action">{` ${formatMatchCount(count)} `}</Text>
        位咨询师
      </Text>
      <CircularUser avatars={counselorAvatars} />
      <Text size={28} number role="timer">
        {formatTime(countdown, 'MM:SS')}
      </Text>
      <Text center tone="second" style={styles.count}>
        咨询师正在接通中，请耐心等待...
      </Text>
    </View>
  );
}

/**
 * Each face overlaps the one before by 10, and the row's left padding of 10 makes up for the first
 * one's negative margin. A picture of 40 in a face of 42 leaves a rim of 1.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    paddingHorizontal: space.margin,
    paddingTop: size(32),
    paddingBottom: size(24),
  },
  header: { height: size(47), marginBottom: size(8), letterSpacing: size(4) },
  faces: { flexDirection: 'row', marginVertical: size(20), paddingLeft: size(10) },
  face: {
    width: size(42),
    height: size(42),
    marginLeft: size(-10),
    borderRadius: size(21),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.card,
  },
  picture: { width: size(40), height: size(40), borderRadius: size(20) },
  more: { paddingLeft: size(6), backgroundColor: day.chosen },
  start: { alignSelf: 'stretch', marginTop: size(24), marginBottom: size(10) },
  count: { marginTop: size(6) },
});
