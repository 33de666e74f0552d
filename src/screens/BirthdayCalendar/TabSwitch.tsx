/*
 * Draws the summary of the chosen profile's birth chart as one card, followed by topics to ask
 * about and a section for consultations. useSummary does the asking, again whenever the chosen
 * profile or the count of retries changes, and returns data, error and retry. Data goes before an
 * error: the error or loading state is drawn only while there is no summary. The explanation opens
 * through state kept here, while the way to the other tab is a setter that belongs to the parent.
 */
import Info from 'lucide-react-native/icons/info';
import { useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type BaziHomePage, getHomePage } from '#/api/birthCalendar';
import { paper } from '#/features/birthChart/palette';
import { DepthConsultation } from '#/features/counsellors/DepthConsultation';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Card } from '#/ui/Card';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { space, touch } from '#/ui/tokens';
import { BirthdayItem, type SummaryItem } from './BirthdayItem';
import { CanvasWuxing } from './CanvasWuxing';
import { Explain } from './Explain';
import { HotTopic } from './HotTopic';

const BIRTH_CHARTS = 10;

/**
 * Sets the order of the traits on the page. The name comes after the spread, so it wins over a
 * name in the data; it is also the React key below and must stay unique.
 */
const summaryOf = (data: BaziHomePage): SummaryItem[] => [
  { ...data.yinYang, name: '阴阳', expands: true },
  { ...data.qiangRuo, name: '强弱', expands: true },
  { ...data.geJu, name: '格局', expands: true },
  { ...data.yongShen, name: '用神', expands: true },
  { ...data.xingYunColor, name: '幸运颜色', expands: false },
  { ...data.xingYunDirection, name: '幸运方位', expands: false },
  { ...data.qiHePartner, name: '契合伴侣', expands: true },
];

/** A birth chart in plain words, for somebody who has never seen one. */
export function TabSwitch({ setActiveTab }: { setActiveTab: (tab: number) => void }) {
  const { data, error, retry } = useSummary();
  const [isExplained, setIsExplained] = useState(false);

  // A failed reload stays silent while an earlier summary can still be shown. An empty error text
  // is passed on as undefined.
  if (!data)
    return error ? <ErrorState text={error.text || undefined} onRetry={retry} /> : <Loading />;
  return (
    <>
      <Card style={styles.card}>
        <View style={styles.headline}>
          <View style={styles.ornament} />
          <Text size={22} serif bold tone="action" role="heading">
            {data.title}
          </Text>
          <View style={styles.ornament} />
          <View style={styles.fill} />
          <Touch onPress={() => setActiveTab(1)} style={styles.target}>
            <View style={styles.pill}>
              <Text size={12} tone="action">
                查看生辰历
              </Text>
            </View>
          </Touch>
        </View>
        <Text>{data.content}</Text>
        <CanvasWuxing data={data} />
        <Touch onPress={() => setIsExplained(true)} style={styles.tip}>
          <Info size={size(16)} color={paper.actionText} strokeWidth={1.6} />
          <Text size={12} tone="second">
            五行相克关系
          </Text>
        </Touch>
        {summaryOf(data).map((item) => (
          <BirthdayItem key={item.name} item={item} />
        ))}
      </Card>
      <Explain visible={isExplained} setVisible={setIsExplained} />
      <HotTopic />
      <View style={styles.wide}>
        <DepthConsultation skills={BIRTH_CHARTS} theme="yellow" />
      </View>
      <View style={styles.end} />
    </>
  );
}

/** Of the profile chosen for single charts, asked for anew each time one is chosen. */
function useSummary() {
  // A list, of which only the first profile is used. It is also what the effect depends on, so a
  // new list in the store asks again even when the id is the same.
  const singleUser = useAppSelector(({ profiles }) => profiles.singleUser);
  const profileId = singleUser[0]?.id;
  /** `of` is the profile, birth included. */
  const [loaded, setLoaded] = useState<{ data: BaziHomePage; of: string }>();
  // An object and not a bare string, so that a failure without any text still counts as an error.
  const [error, setError] = useState<{ text?: string }>();
  // The number means nothing by itself: raising it changes the dependencies of the effect and so
  // repeats the request.
  const [attempt, retry] = useReducer((count: number) => count + 1, 0);

  useAskingEffect(
    (isCurrent) => {
      // With nobody chosen there is nothing to ask for, and the state stays as it was.
      if (profileId === undefined) return;
      // Compared as text, so an equal profile in a new object still counts as the same one, while
      // a corrected birth with the same id does not.
      const of = JSON.stringify(singleUser);
      // Both ways of failing end here. An answer that is no longer current must not touch the
      // state, or it would put its error over the result of a later request.
      const fail = (text?: string) => {
        if (!isCurrent()) return;
        setError({ text });
        // The last summary may stand in for a newer one, but not for another person or birth.
        setLoaded((known) => (known?.of === of ? known : undefined));
      };
      // Cleared before asking, so that a retry without a summary goes back to the loading state.
      setError(undefined);
      getHomePage({ profileId }).then(
        ({ content, errorMsg }) => {
          // An answer can arrive and still bring no content; that is a failure too, and the only
          // one with a text from the server. A rejected request fails without a text.
          if (!content) fail(errorMsg);
          else if (isCurrent()) setLoaded({ data: content, of });
        },
        () => fail(),
      );
    },
    [singleUser, attempt],
  );
  return { data: loaded?.data, error, retry };
}

const styles = StyleSheet.create({
  card: { gap: space.gap },
  headline: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  ornament: {
    width: size(6),
    height: size(6),
    backgroundColor: paper.action,
    transform: [{ rotate: '45deg' }],
  },
  fill: { flex: 1 },
  target: { height: touch, justifyContent: 'center' },
  pill: {
    height: size(28),
    borderRadius: size(14),
    borderWidth: 1,
    borderColor: paper.action,
    paddingHorizontal: size(12),
    justifyContent: 'center',
  },
  tip: {
    height: touch,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingHorizontal: size(12),
  },
  // Its cards run to the edges of the page.
  wide: { marginHorizontal: -space.margin },
  end: { height: size(32) },
});
