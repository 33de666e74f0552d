/*
 * Shows the day's minutes and questions with what each has earned, above the total for the month.
 * A table describes the blocks: each entry names the reply's fields for its figure and for its
 * earnings, and the card draws them all the same way. The figures are asked for on every focus,
 * and labels and units are in place before they come.
 */
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import Mic from 'lucide-react-native/icons/mic';
import VenetianMask from 'lucide-react-native/icons/venetian-mask';
import Zap from 'lucide-react-native/icons/zap';
import { StyleSheet, View } from 'react-native';
import { getTodayContribution } from '#/api/live';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { isLogin } from '#/session/isLogin';
import { showToast } from '#/shell/toast';
import { Hero } from '#/ui/Hero';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';

/**
 * The order matters: questions stand last because the card keeps only the first two entries when
 * there are none to show. As const keeps the field names literal, so TypeScript can check them
 * against the reply; as plain strings they couldn't index it.
 */
const blocks = [
  {
    label: '公开连麦',
    Icon: Mic,
    value: 'publicMicroMinutes',
    unit: '分钟',
    earned: 'publicContribution',
  },
  {
    label: '匿名连麦',
    Icon: VenetianMask,
    value: 'privateMicroMinutes',
    unit: '分钟',
    earned: 'privateContribution',
  },
  {
    label: '提问',
    Icon: MessageCircleQuestionMark,
    value: 'liveQuestionTimes',
    unit: '次',
    earned: 'liveQuestionContribution',
  },
] as const;

/**
 * Without a login no request goes out. The user is taken to the login page and told why, and the
 * card gets undefined, the same as before any figures have come.
 */
async function initData() {
  if (isLogin()) return (await getTodayContribution()).content;
  navigate('Login', {});
  showToast('账号被登出，请重新登录');
}

interface Props {
  /** Psychologists take no paid questions. */
  hasQuestions: boolean;
}

/** What the counsellor has done and earned on one day; another day gets another card. */
export function DayCard({ hasQuestions }: Props) {
  // Undefined at first. React draws an undefined child as nothing, so the large numbers just stay
  // blank, but the contribution line is a template string and needs its '' to keep the word
  // "undefined" off the screen.
  const today = useOnEveryFocus(initData);
  return (
    <Hero style={styles.card} ringStyle={styles.ring}>
      <View style={styles.blocks}>
        {blocks.slice(0, hasQuestions ? 3 : 2).map(({ label, Icon, value, unit, earned }) => (
          <View key={label} role="group" aria-label={label} style={styles.block}>
            <View style={styles.line}>
              <Icon size={size(14)} color={night.actionText} />
              <Text size={13} bold>
                {label}
              </Text>
            </View>
            <View style={styles.figure}>
              <Text size={28} number bold tone="gold" style={styles.value}>
                {today?.[value]}
              </Text>
              <Text size={12} tone="second">
                {unit}
              </Text>
            </View>
            <Text size={12} tone="second">{`贡献值 ${today?.[earned] ?? ''}`}</Text>
          </View>
        ))}
      </View>
      <View style={[styles.line, styles.total]}>
        <Zap size={size(14)} color={night.gold} fill={night.gold} />
        <Text size={13} tone="second">
          本月累计贡献：
        </Text>
        <Text size={17} number bold tone="gold">
          {today?.monthContribution}
        </Text>
      </View>
    </Hero>
  );
}

/**
 * The row of figures has a fixed height, so the card doesn't grow when the numbers arrive.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'stretch', paddingBottom: size(12) },
  ring: { opacity: 0.22 },
  blocks: { flexDirection: 'row' },
  block: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(4) },
  figure: { height: size(42), paddingTop: size(8), flexDirection: 'row', alignItems: 'baseline' },
  value: { marginRight: size(3) },
  total: {
    height: size(34),
    marginTop: size(14),
    paddingTop: size(10),
    borderTopWidth: 1,
    borderColor: '#FFFFFF1F',
  },
});
