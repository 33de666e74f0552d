/*
 * Provides the wider cards under the entries: quick questions, tests and community. They share one
 * frame, `SubCard`, which draws the title, arrow and icon and leaves the lower line to its
 * children. `CommunityBtn` fills that line with a flame, a tip and avatars for both the tests and
 * the community, while the question card puts a rotating question there. Taps go to the openers in
 * `./entries`.
 */
import Brain from 'lucide-react-native/icons/brain';
import Flame from 'lucide-react-native/icons/flame';
import Question from 'lucide-react-native/icons/message-circle-question-mark';
import Talk from 'lucide-react-native/icons/messages-square';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCommunityCard } from '#/api/home';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { isJuLiang } from '#/shell/version';
import { Glyph } from '#/ui/Glyph';
import { useContent } from '#/ui/hooks/useContent';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, radius } from '#/ui/tokens';
import { useChosenMode } from '#/ui/useChosenMode';
import { openCommunity, openQuickAsk, openTests } from './entries';

export function QuickAskCard({ questions }: { questions?: string[] | null }) {
  return (
    <SubCard label="快速提问" icon={Question} color={day.action} onPress={openQuickAsk}>
      <RotatingQuestion questions={questions} />
    </SubCard>
  );
}

/**
 * Keeps the rotating position in a component of its own, so the change every two seconds redraws
 * this line and not the whole card.
 */
function RotatingQuestion({ questions }: { questions?: string[] | null }) {
  const { question } = useQuestionRotator(questions);
  return <Tips text={question} />;
}

function useQuestionRotator(questions?: string[] | null) {
  const [position, setPosition] = useState(0);
  useEffect(() => {
    // An empty or absent list starts no timer, and the modulo below would have no valid result for
    // a length of zero.
    if (!questions?.length) return;
    // Wraps at the end: three questions are shown at positions 0, 1, 2 and then 0 again.
    const timer = setInterval(() => setPosition((last) => (last + 1) % questions.length), 2000);
    return () => clearInterval(timer);
  }, [questions]);
  return { question: questions?.[position] };
}

export const TestCard = () => (
  <CommunityBtn
    label={isJuLiang() ? '测试22' : '心理测试'}
    tips="了解自我与探索"
    icon={Brain}
    onPress={openTests}
  />
);

export function CommunityCard() {
  const { avatarsList, homeCardName, pushPostCount } = useCommunityBtnInfo();
  return (
    <CommunityBtn
      label={homeCardName}
      tips={`${pushPostCount}人正在热议`}
      unlockAvatars={avatarsList}
      onPress={openCommunity}
    />
  );
}

function useCommunityBtnInfo() {
  const card = useContent(getCommunityCard);
  // Without a card the fixed number stands in; a card that lacks `discussNum` counts as 0 instead.
  const count = card ? (card.discussNum ?? 0) : 2932;
  return {
    avatarsList: card?.avatars ?? [],
    homeCardName: card?.cardName ?? '同好交流',
    pushPostCount: count > 10_000 ? `${Math.floor(count / 10_000)}万` : String(count),
  };
}

interface CommunityBtnProps extends Pick<SubCardProps, 'label' | 'onPress'> {
  tips: string;
  unlockAvatars?: string[];
  icon?: SubCardProps['icon'];
}

/**
 * `label` and `onPress` pass through to `SubCard` in the rest props. Without avatars, as on the
 * test card, the tip is set at 12 rather than 11, since it has the line to itself.
 */
const CommunityBtn = ({ tips, unlockAvatars = [], icon = Talk, ...card }: CommunityBtnProps) => (
  <SubCard icon={icon} color={day.warm} {...card}>
    <Flame size={size(12)} color={day.danger} strokeWidth={2} />
    <Tips text={tips} small={unlockAvatars.length > 0} />
    <View style={styles.avatars}>
      {unlockAvatars.map((uri, index) => (
        <View key={index} style={styles.avatar}>
          <Picture uri={uri} fit="cover" />
        </View>
      ))}
    </View>
  </SubCard>
);

const Tips = ({ text, small }: { text?: string; small?: boolean }) => (
  <Text size={small ? 11 : 12} tone="second" numberOfLines={1} style={styles.tips}>
    {text}
  </Text>
);

interface SubCardProps {
  label: string;
  icon: typeof Talk;
  color: string;
  onPress: () => void;
  /** The line under the title. */
  children: ReactNode;
}

/**
 * The children are laid in a row of fixed height, so a tip that is still undefined does not change
 * the card's size.
 */
function SubCard({ label, icon: Icon, color, onPress, children }: SubCardProps) {
  const isNight = useChosenMode() === 'night';
  return (
    <Touch label={label} onPress={onPress} style={[styles.card, isNight && styles.atNight]}>
      <View style={styles.line}>
        <Text size={16} bold numberOfLines={1}>
          {label}
        </Text>
        <Glyph name="forward" size={size(14)} width={2} />
        <View style={[styles.icon, { backgroundColor: fade(color, 0.12) }]}>
          <Icon size={size(17)} color={color} strokeWidth={1.7} />
        </View>
      </View>
      <View style={[styles.line, styles.lower]}>{children}</View>
    </Touch>
  );
}

/**
 * The left padding of 6 on `avatars` makes up for the first picture's margin of -6, and each later
 * one overlaps its neighbour by 6. Three avatars of 16 therefore take 6 + 3 × 10 = 36.
 */
const styles = StyleSheet.create({
  card: {
    width: size(165),
    height: size(76),
    paddingHorizontal: size(12),
    gap: size(5),
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: day.card,
  },
  atNight: { backgroundColor: '#FAF8FF' },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(2) },
  lower: { height: size(18) },
  icon: {
    width: size(28),
    height: size(28),
    marginLeft: 'auto',
    borderRadius: size(10),
    alignItems: 'center',
    justifyContent: 'center',
  },
  tips: { flex: 1 },
  avatars: { flexDirection: 'row', paddingLeft: size(6) },
  avatar: {
    width: size(16),
    height: size(16),
    marginLeft: size(-6),
    borderRadius: size(8),
    borderWidth: 1,
    borderColor: day.card,
    overflow: 'hidden',
  },
});
