/*
 * Shows a natal reading as a card with four tabs: the overall make-up, planets in signs, planets
 * in houses, and aspects. The data arrives already prepared, with shares sorted and missing lists
 * replaced by empty ones, and the parts below rely on that. Without a nickname or placements the
 * card offers a retry or the way to the profiles instead. The chosen tab is the one piece of state
 * held here, and the entries of the first three tabs carry their own row of questions for the same
 * master.
 */
import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NatalAspectItem, NatalPlacementItem } from '#/api/charts';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { PieChart } from '#/ui/PieChart';
import { SectionTitle } from '#/ui/SectionTitle';
import { StarRing } from '#/ui/StarRing';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, space, touch } from '#/ui/tokens';
import { CollapseText } from './CollapseText';
import { Collapsible } from './Collapsible';
import { Faq } from './Faq';
import { reading } from './reading';
import type { Makeup, PreparedReading } from './useNatalReading';

interface Props {
  title: string;
  defaultNatalProfile?: { nickname?: string };
  /**
   * Missing as long as there is no reading; the card then shows one of its two fallbacks.
   */
  data?: PreparedReading;
  /** Leads to the profiles when there is nothing to read. */
  onArchive: () => void;
  /** Asks again after a failure, which is no sign that there is nothing to read. */
  onRetry?: () => void;
}

/** What a person's natal chart says, in four parts. */
export function Interpret({ title, defaultNatalProfile, data, onArchive, onRetry }: Props) {
  const nickname = defaultNatalProfile?.nickname;
  // The order of the cases matters. A reading needs both a nickname and at least one entry in
  // constellation, which stands for the whole reading here: if it is empty, the other lists are
  // not shown either. Otherwise a given onRetry means that the request failed and wins over the
  // invitation, so the caller must leave onRetry out when there is simply nothing to read.
  return (
    <View style={styles.section}>
      <SectionTitle title={title} />
      {/* White at night too: the rings are made for it. */}
      <Theme mode="day">
        <Card style={styles.card}>
          {nickname && data?.constellation.length ? (
            <Parts nickname={nickname} data={data} />
          ) : onRetry ? (
            <ErrorState onRetry={onRetry} />
          ) : (
            <Nothing onArchive={onArchive} />
          )}
        </Card>
      </Theme>
    </View>
  );
}

/**
 * The place in this list is the tab number that Parts compares with, 0 to 3. Reordering the titles
 * means changing those comparisons too.
 */
const titles = ['整体', '星座', '落宫', '相位'];

function Parts({ nickname, data }: { nickname: string; data: PreparedReading }) {
  // Starts at the overall part, and again whenever Parts is mounted anew, for instance after the
  // card has shown a fallback.
  const [tab, setTab] = useState(0);
  const { constellation, fallingPalace, phase, masterInfo } = data;
  // Spread into each Faq. If the reading names no master, the id is undefined and a tap on a
  // question ends in a toast.
  const master = { masterInfo, masterId: masterInfo?.masterId };
  // Serves signs and houses alike. The place decides whether the sign's icon is drawn and also
  // begins the position sent with a tap, so renaming it changes what is recorded. The title is the
  // React key and has to be unique within its list.
  const placements = (items: NatalPlacementItem[], place: string) =>
    items.map((item) => (
      <Placement key={item.title} item={item} withSign={place === 'constellation'}>
        <Faq {...master} question={item.question} position={`${place}-${item.title}`} />
      </Placement>
    ));

  return (
    <Collapsible height={640}>
      <View role="tablist" style={styles.tabs}>
        {titles.map((title, index) => (
          <Touch
            key={title}
            role="tab"
            aria-selected={index === tab}
            onPress={() => setTab(index)}
            style={styles.target}
          >
            <View style={[styles.tab, index === tab && styles.open]}>
              <Text bold={index === tab} tone={index === tab ? 'action' : 'second'}>
                {title}
              </Text>
            </View>
          </Touch>
        ))}
      </View>
      {tab === 0 &&
        groups.map(({ name, color }) => {
          // The literal names from the groups constant keep this lookup typed; with plain strings
          // TypeScript could not tell that a make-up comes back.
          const group = data[name];
          // Preparation gives a missing group an empty detail, so reading the length works for it
          // too. The group's questions are left out along with its chart.
          if (!group.detail.length) return null;
          return (
            <Whole key={name} nickname={nickname} group={group} color={color}>
              <Faq {...master} question={group.question} position={group.position} />
            </Whole>
          );
        })}
      {tab === 1 && placements(constellation, 'constellation')}
      {tab === 2 && placements(fallingPalace, 'fallingPalace')}
      {tab === 3 && phase.map((item, index) => <Aspect key={index} item={item} />)}
    </Collapsible>
  );
}

/** Each with its own colour, whichever of them are there. */
const groups = [
  { name: 'attributeConstitutes', color: '#F98742' },
  { name: 'elementalConstitutes', color: '#7B559F' },
  { name: 'traitConstitutes', color: '#F98742' },
] as const;

/**
 * What Whole needs for one make-up; the children, here its questions, go below the chart and the
 * description.
 */
interface WholeProps {
  nickname: string;
  group: Makeup;
  color: string;
  children: ReactNode;
}

/** A make-up, named after its largest share. */
function Whole({ nickname, group, color, children }: WholeProps) {
  const { detail, description, colorOffset } = group;
  // Relies on the detail being sorted with the largest share first. With shares of 30, 30 and 20
  // the heading names the first of the two thirties, the one that came first from the server.
  const [largest] = detail;
  return (
    <View style={styles.entry}>
      <Text size={16} serif bold center>
        {nickname}是 <Text style={{ color }}>{largest?.name}</Text>({largest?.type}占比大)
      </Text>
      <PieChart items={detail} colorOffset={colorOffset} />
      {description ? <CollapseText text={description} /> : null}
      {children}
    </View>
  );
}

interface PlacementProps {
  item: NatalPlacementItem;
  /**
   * True for planets in signs, which get a second icon for the sign; false for planets in houses.
   */
  withSign: boolean;
  children: ReactNode;
}

/** A planet in its sign or its house. */
const Placement = ({ item, withSign, children }: PlacementProps) => (
  <View style={styles.entry}>
    <View style={styles.heading}>
      <Icon uri={item.planetImages} />
      {withSign && <Icon uri={item.constellationImages} />}
      <Text size={17} serif bold>
        {item.title}
      </Text>
    </View>
    <Text size={13} tone="third">
      {item.summarize}
    </Text>
    <Text serif style={[reading.text, styles.explain]}>
      {item.explain}
    </Text>
    <View style={styles.line} />
    {children}
  </View>
);

/**
 * Looked up by the angle in degrees, where a number is turned into its string key: 120 finds 三合.
 * An angle that is not listed gives undefined, which React draws as nothing, so the heading then
 * shows just the two planets.
 */
const aspectNames: Record<string, string> = {
  0: '合',
  60: '六合',
  90: '刑',
  120: '三合',
  180: '冲',
};

/**
 * Reads as a sentence: left planet, name of the aspect, right planet. Unlike the other entries it
 * has no questions below it.
 */
const Aspect = ({ item }: { item: NatalAspectItem }) => (
  <View style={styles.entry}>
    <View style={styles.heading}>
      <Icon uri={item.leftPlanetImages} />
      <Text size={17} serif bold>
        {item.leftPlanet} {aspectNames[item.degree]}
      </Text>
      <Icon uri={item.rightPlanetImages} />
      <Text size={17} serif bold>
        {item.rightPlanet}
      </Text>
    </View>
    <Text serif style={[reading.text, styles.explain]}>
      {item.explain}
    </Text>
  </View>
);

/**
 * Null, undefined and an empty address draw nothing, so the heading closes up instead of keeping
 * an empty circle. Images are cached in memory and on disk, which spares loading them again when
 * the tabs are switched.
 */
const Icon = ({ uri }: { uri?: string | null }) =>
  uri ? <Image source={uri} cachePolicy="memory-disk" style={styles.icon} /> : null;

/**
 * Stands in for the reading when nothing was found and no retry is offered; its button hands over
 * to the caller, which decides where to go.
 */
const Nothing = ({ onArchive }: Pick<Props, 'onArchive'>) => (
  <View style={styles.nothing}>
    <StarRing size={size(96)} color={day.third} style={styles.faint} />
    <Text tone="second" center style={styles.invitation}>
      本命是出生那一刻领取到的人设说明书，可以帮助我们更清楚自身优劣势，你需要填写自己的档案，获取专属的本命解读
    </Text>
    <Button title="去完善档案" onPress={onArchive} />
  </View>
);

/**
 * Colours are taken straight from the day tokens, which fits the day theme forced around the card.
 * If the card were to follow the night theme, these would have to come from the current theme
 * instead.
 */
const styles = StyleSheet.create({
  section: { marginHorizontal: space.margin },
  card: { paddingBottom: 0, overflow: 'hidden' },
  tabs: {
    height: size(40),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: size(20),
    backgroundColor: day.raised,
  },
  target: { flex: 1, height: touch, justifyContent: 'center' },
  tab: {
    height: size(34),
    marginHorizontal: size(3),
    borderRadius: size(17),
    alignItems: 'center',
    justifyContent: 'center',
  },
  open: { backgroundColor: day.card },
  entry: { marginTop: size(24) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(6), marginBottom: size(6) },
  icon: { width: size(26), height: size(26), borderRadius: size(13) },
  explain: { marginTop: size(8) },
  line: { height: 1, marginTop: size(16), backgroundColor: day.line },
  nothing: { alignItems: 'center', gap: size(16), paddingVertical: size(24) },
  faint: { opacity: 0.5 },
  invitation: { paddingHorizontal: size(12) },
});
