/*
 * Offers psychology tests as a list of cards, and draws nothing for a user whose status lacks
 * showEvaluation. The outer component only decides whether the inner one is mounted, so no request
 * goes out without that right. The inner one asks for the tests through useOnSight, keeps the
 * reply in its own state and draws a card for each test. A press hands the test's packageId to
 * openTestDescription, together with the means to ask whether this screen is still focused.
 */
import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PsychologyTestSummary, queryTestHistory } from '#/api/psychology';
import { size } from '#/platform/windowSize';
import { FooterText } from '#/ui/FooterText';
import { useLatestCall } from '#/ui/hooks/useLatestCall';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space } from '#/ui/tokens';
import { openTestDescription } from './psychologyPages';
import { useRecommendedTestStatus } from './useRecommendedTestStatus';

/**
 * The lasStatus that earns a card its 已测 tag. With another status, or none, the row holds just the
 * price and the count.
 */
const TAKEN = 30;

/** Psychology tests to try, for those to whom they are offered. It has no side margins of its own. */
export function RecommendedTestCard() {
  // Without the right to them there is no login, and the question would only fail.
  return useRecommendedTestStatus().showEvaluation ? <Tests /> : null;
}

function Tests() {
  const navigation = useNavigation();
  // Undefined until the first successful reply, and nothing is drawn till then. An empty array is
  // different: the heading and the footer show, with no cards between them.
  const [tests, setTests] = useState<PsychologyTestSummary[]>();
  const calls = useLatestCall();
  useOnSight(async () => {
    // Begun before the request is sent, so that a slow reply can be told from that of a later call
    // and does not overwrite it.
    const isLatest = calls.begin();
    // A failure is written down, and the tests that are shown stay.
    const reply = await queryTestHistory(100).catch(() => undefined);
    // A request that threw leaves reply undefined and a refused one lacks success, so both keep
    // the earlier list. A success without a hotList empties it.
    if (reply?.success && isLatest()) setTests(reply.content?.hotList ?? []);
  });

  if (!tests) return null;
  return (
    <View style={styles.list}>
      <Text size={17} bold role="heading" style={styles.heading}>
        推荐测试
      </Text>
      {tests.map((test) => (
        <TestCard
          key={test.packageId}
          {...test}
          onPress={() => openTestDescription(test.packageId, navigation.isFocused)}
        />
      ))}
      <FooterText textStyle={styles.footer} />
    </View>
  );
}

const TestCard = (test: PsychologyTestSummary & { onPress: () => void }) => (
  <Touch onPress={test.onPress} style={styles.card}>
    <Image source={test.examPictureUrl} style={styles.picture} />
    <View style={styles.words}>
      <Text size={16} bold numberOfLines={1}>
        {test.examName}
      </Text>
      <Text size={12} tone="second" numberOfLines={2} style={styles.grow}>
        {test.examSynoptic}
      </Text>
      <View style={styles.line}>
        <PriceTag price={test.price ?? 0} />
        {test.lasStatus === TAKEN && <TestTag />}
        <Text size={12} tone="third">{`${test.testCount ?? 0}人测过`}</Text>
      </View>
    </View>
  </Touch>
);

/**
 * The price is printed as it comes, without conversion: 29 gives ￥29. The card passes 0 for a
 * missing price, so that reads 免费 just as a real 0 does.
 */
const PriceTag = ({ price }: { price: number }) => (
  <Text bold tone="action" style={styles.grow}>
    {price === 0 ? '免费' : `￥${price}`}
  </Text>
);

/**
 * A fragment, so that the word and the divider are direct children of the card's bottom row and
 * take its gap.
 */
const TestTag = () => (
  <>
    <Text size={12} tone="second">
      已测
    </Text>
    <View style={styles.divider} />
  </>
);

const styles = StyleSheet.create({
  list: { gap: space.gap },
  heading: { marginTop: size(16) },
  card: {
    flexDirection: 'row',
    gap: size(12),
    padding: size(12),
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  picture: { width: size(88), height: size(88), borderRadius: size(12) },
  words: { flex: 1, gap: size(2) },
  grow: { flexGrow: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  divider: { width: 1, height: size(10), backgroundColor: '#DCDCE6' },
  footer: { marginTop: size(6), color: day.third },
});
