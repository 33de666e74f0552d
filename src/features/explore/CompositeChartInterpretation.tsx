/*
 * Draws the reading of a pair from the store: avatars around the average score, six aspects with
 * bars, the foldable texts and the bar for the report. Nothing is loaded here on mounting; the
 * component only dispatches the request again when the user retries after a failure. Each field of
 * the reading may be empty, so every part has its own fallback: a default avatar, a blank score,
 * an empty bar or a marked sample.
 */
import Handshake from 'lucide-react-native/icons/handshake';
import Heart from 'lucide-react-native/icons/heart';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Sprout from 'lucide-react-native/icons/sprout';
import Target from 'lucide-react-native/icons/target';
import Umbrella from 'lucide-react-native/icons/umbrella';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CompositeReading } from '#/api/charts';
import { defaultAvatar } from '#/api/constants';
import { size } from '#/platform/windowSize';
import { useAppDispatch, useAppSelector } from '#/store';
import { getCombinAstrolabeInterpreting } from '#/store/profiles';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { StarRing } from '#/ui/StarRing';
import { ErrorState, Loading } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, fade } from '#/ui/tokens';
import { Collapsible } from './Collapsible';
import { ReportBar } from './ReportBar';
import { reading } from './reading';

/** How the chosen pair fits, with the way to their whole report. */
export function CompositeChartInterpretation() {
  const dispatch = useAppDispatch();
  const { combinAstrolabeInterpreting: pair, isPairReadingLost } = useAppSelector(
    ({ profiles }) => profiles,
  );
  // The reading is tested first, so one that is already in the store stays on screen even if the
  // loss flag is set. Without a reading, the flag decides between the offer to retry and the
  // loading state.
  if (!pair && isPairReadingLost)
    return <ErrorState onRetry={() => void dispatch(getCombinAstrolabeInterpreting())} />;
  if (!pair) return <Loading />;
  // The server may send null for each of them.
  const { composite, avgScore, score } = pair;
  // Gives two addresses whatever the server sent: a missing list, a missing person and an empty
  // address all end in the default picture. The card and the report bar share the result.
  const avatars = [0, 1].map((place) => composite?.[place]?.profileAvatar || defaultAvatar);
  return (
    // White at night too, as the reading of one person.
    <Theme mode="day">
      <Card style={styles.card}>
        <View style={styles.people}>
          <Avatar uri={avatars[0]} size={56} round />
          <View style={[styles.link, gradient(linkColors)]} />
          <View style={styles.badge}>
            <StarRing size={size(76)} style={styles.ring} />
            <Text size={26} number style={styles.score}>
              {avgScore || ''}
            </Text>
          </View>
          <View style={[styles.link, gradient(linkColors)]} />
          <Avatar uri={avatars[1]} size={56} round />
        </View>
        <View style={styles.names}>
          {[0, 1].map((place) => (
            <Text key={place} bold center numberOfLines={1} style={styles.name}>
              {composite?.[place]?.nickname}
            </Text>
          ))}
        </View>
        <View style={styles.line} />
        <View style={styles.bars}>
          {aspects.map((aspect, index) => (
            <Bar key={aspect.title} {...aspect} score={score?.[index]} />
          ))}
        </View>
        <Collapsible>
          <Texts reading={pair} />
        </Collapsible>
        <ReportBar avatars={avatars} />
      </Card>
    </Theme>
  );
}

/**
 * Faint at both ends and stronger in the middle. It is used further up, but only when the
 * component renders, and by then the whole module has been evaluated.
 */
const linkColors = `linear-gradient(90deg, ${fade(day.action, 0.1)}, ${fade(day.action, 0.5)}, ${fade(day.action, 0.1)})`;

/** In the order of the scores. */
const aspects = [
  { title: '目标', icon: Target, color: day.warm },
  { title: '沟通', icon: MessageCircle, color: day.cool },
  { title: '成长', icon: Sprout, color: day.goodText },
  { title: '支持', icon: Umbrella, color: day.action },
  { title: '亲密', icon: Heart, color: day.danger },
  { title: '合作', icon: Handshake, color: day.goldText },
];

/**
 * The score is picked by the aspect's place in the list, so the second one belongs to 沟通; moving
 * an aspect would give it another's score. The track is 101 wide, hence the factor: 80 fills 80.8
 * and 100 fills all of it. A score that is 0, null or missing shows no number and a bar without
 * width.
 */
function Bar({ title, icon: Icon, color, score }: (typeof aspects)[number] & { score?: number }) {
  return (
    <View style={styles.aspect}>
      <View style={[styles.icon, { backgroundColor: fade(color, 0.12) }]}>
        <Icon size={size(20)} color={color} strokeWidth={1.8} />
      </View>
      <View>
        <Text>
          {title} <Text size={12}>{score || ''}</Text>
        </Text>
        <View style={styles.track}>
          <View
            style={[styles.fill, { width: size((score ?? 0) * 1.01), backgroundColor: color }]}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * The line breaks matter: Lines turns each line into a point of its own, so contra and stand show
 * two points each.
 */
const samples = {
  overall:
    '你们的关系就像美好旅途的同路人，你的关系充满着智慧和精神上的成长。这种关系可能会以追求知识、信仰或文化为核心，双方可能会共同探索宇宙的奥秘和人生的意义。你们可能会一起参加学习活动、旅行或参与精神实践，以拓展彼此的视野和经验。',
  contra: '被责任与压力束缚，尤其是财务方面\n易冲动，容易产生争执',
  stand: '在艺术、或创作领域会对彼此有很好的帮助\n灵魂吸引、价值观相契合',
};

/** Where the server sent no text, one that shows what could stand there, marked as such. */
const Texts = ({ reading: { overall, contra, stand, interpretList } }: TextsProps) => (
  <View style={styles.texts}>
    <Heading isSample={!overall}>整体关系评价</Heading>
    <Text serif style={reading.text}>
      {overall || samples.overall}
    </Text>
    <Heading isSample={!contra}>困难点</Heading>
    <Lines text={contra || samples.contra} color="#F3643D" />
    <Heading isSample={!stand}>幸运点</Heading>
    <Lines text={stand || samples.stand} color="#58C8A2" />
    {interpretList?.map(({ title, content }, index) => (
      <View key={index}>
        <Heading>{title}</Heading>
        <Text serif style={reading.text}>
          {content}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * Partial, so each text has to be checked before it is used.
 */
interface TextsProps {
  reading: Partial<CompositeReading>;
}

/**
 * Only the three fixed headings can carry the mark; those from interpretList pass no isSample, as
 * they exist only when the server sent them.
 */
const Heading = ({ children, isSample }: { children: ReactNode; isSample?: boolean }) => (
  <View style={styles.heading}>
    <Text size={17} serif bold role="heading">
      {children}
    </Text>
    {isSample && (
      <View style={styles.sample}>
        <Text size={11} tone="gold">
          示例
        </Text>
      </View>
    )}
  </View>
);

/**
 * One dotted row for each line, so 'a\nb' gives two. An empty text would still give one row with a
 * lonely dot, but the callers put a sample in its place first.
 */
const Lines = ({ text, color }: { text: string; color: string }) =>
  text.split('\n').map((line, index) => (
    <View key={index} style={styles.point}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text serif style={[reading.text, styles.grow]}>
        {line}
      </Text>
    </View>
  ));

/**
 * The ring is taken out of the flow so that the score is centred over it. Aspects are half the
 * width and wrap, which makes three rows of two. The dot's top margin centres it on the first line
 * of its point, also when the text wraps: for a line height of 26 and a dot of 6 it would be 10.
 * The colours are fixed day tokens and do not follow the theme, so they rely on the card staying
 * light.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingTop: size(18) },
  people: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: size(50),
  },
  link: { flex: 1, height: 1 },
  badge: { width: size(76), height: size(76), alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
  score: { color: day.action },
  names: { width: '100%', marginTop: size(6), flexDirection: 'row' },
  name: { width: '50%', paddingHorizontal: size(8) },
  line: { width: '100%', height: 1, marginVertical: size(16), backgroundColor: day.line },
  bars: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', rowGap: size(18) },
  aspect: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: size(8) },
  icon: {
    width: size(36),
    height: size(36),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  track: {
    width: size(101),
    height: size(5),
    marginTop: size(4),
    borderRadius: size(3),
    backgroundColor: day.raised,
  },
  fill: { height: size(5), borderRadius: size(3) },
  texts: { width: '100%' },
  heading: {
    marginTop: size(24),
    marginBottom: size(8),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
  },
  sample: {
    paddingHorizontal: size(6),
    borderRadius: size(6),
    backgroundColor: fade(day.gold, 0.2),
  },
  point: { flexDirection: 'row', gap: size(10) },
  dot: {
    width: size(6),
    height: size(6),
    marginTop: (reading.text.lineHeight - size(6)) / 2,
    borderRadius: size(3),
  },
  grow: { flex: 1 },
});
