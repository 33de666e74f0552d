/*
 * Shows frequent questions by category, with ways to make a suggestion or reach customer service
 * below. The FAQ hook owns the categories, the chosen type and the questions on show; the tabs
 * only report a choice back to it, and the list draws what it returns. Pressing a question opens
 * its detail page by id. The bar at the bottom lies outside the scroll view, so it stays in reach
 * however long the list is.
 */
import Headset from 'lucide-react-native/icons/headset';
import PenLine from 'lucide-react-native/icons/pen-line';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { FaqCategory, FaqQuestion } from '#/api/help';
import { useCustomerServiceDialogue } from '#/features/help/useCustomerServiceDialogue';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { Glyph } from '#/ui/Glyph';
import { NavigationBar } from '#/ui/NavigationBar';
import { StarRing } from '#/ui/StarRing';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { ErrorState } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space, touch } from '#/ui/tokens';
import { useFaqData } from './useFaqData';

export default function CustomerServiceAndFeedback() {
  // Selects only the nickname, so other changes to the user do not redraw the page. An empty
  // nickname falls back to a general greeting.
  const nickname = useAppSelector(({ userInfo }) => userInfo.nickname);
  // `retry` is defined only after the categories have failed to load, so it serves both as the
  // sign of the failure and as the remedy.
  const { faqData, faqList, activeType, activeIdxChange, retry } = useFaqData();
  return (
    <View style={styles.page}>
      <View style={[styles.banner, gradient(`linear-gradient(#DDD2FA, ${day.page})`)]}>
        <StarRing size={size(220)} color={day.action} style={styles.ring} />
        <NavigationBar
          backgroundColor="transparent"
          LeftContent={<CustomBackButton />}
          CenterContent={
            <Text size={17} bold role="heading">
              客服与反馈
            </Text>
          }
        />
        <View style={styles.greeting}>
          <Text size={24} bold serif numberOfLines={1}>{`Hi～${nickname || '亲爱的用户'}`}</Text>
          <Text tone="second">我是璐米小客服，你有什么想咨询我的～</Text>
        </View>
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <QuestionCategoryTab list={faqData} active={activeType} onChange={activeIdxChange} />
          <QuestionsList list={faqList} />
          {retry && <ErrorState onRetry={retry} />}
        </View>
      </ScrollView>
      <BottomActionBar />
    </View>
  );
}

interface TabProps {
  list: FaqCategory[];
  /**
   * A question type, not a position in the list.
   */
  active: number;
  /**
   * Receives the type of the pressed category, despite the name of the handler passed in.
   */
  onChange: (questionType: number) => void;
}

/**
 * The tabs scroll sideways by themselves, so many or long categories do not squeeze each other.
 * They hold no state: the underline, weight and tone follow from `active`.
 */
const QuestionCategoryTab = ({ list, active, onChange }: TabProps) => (
  <ScrollView
    horizontal
    role="tablist"
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.tabs}
  >
    {list.map(({ questionType, description }) => {
      // Compares types, so the mark stays on the right tab whatever order the categories come in.
      // No tab is marked when none has the active type.
      const isActive = questionType === active;
      return (
        <Touch
          key={questionType}
          role="tab"
          aria-selected={isActive}
          onPress={() => onChange(questionType)}
          style={styles.tab}
        >
          <Text size={15} bold={isActive} tone={isActive ? 'text' : 'second'}>
            {description}
          </Text>
          {isActive && <View style={styles.underline} />}
        </Touch>
      );
    })}
  </ScrollView>
);

/**
 * Numbers the questions by their place in the list, starting at 1. Places 0 to 2, shown as 1, 2
 * and 3, take the action tone, and from 4 on the numbers are muted. An empty list draws nothing.
 */
const QuestionsList = ({ list }: { list: FaqQuestion[] }) =>
  list.map(({ questionId, question }, place) => (
    <Touch
      key={questionId}
      onPress={() => NavigationService.navigate('CustomerServiceProblemDetail', { questionId })}
      style={styles.question}
    >
      <Text number size={16} tone={place < 3 ? 'action' : 'third'}>
        {place + 1}
      </Text>
      <Text numberOfLines={1} style={styles.grow}>
        {question}
      </Text>
      <Glyph name="forward" size={16} color={day.third} />
    </Touch>
  ));

/**
 * Both actions have equal width, with a thin divider between them. The placeholder below them
 * belongs to the bar, so the bar's background reaches down behind it.
 */
function BottomActionBar() {
  const { goCustomerServiceDialogue } = useCustomerServiceDialogue();
  // Shared by both icons, so that they cannot differ in size, colour or stroke.
  const icon = { size: size(20), color: day.action, strokeWidth: 1.6 };
  return (
    <View style={styles.bar}>
      <View style={styles.actions}>
        <Touch
          onPress={() => NavigationService.navigate('CustomerServiceMakeSuggestion', {})}
          style={styles.action}
        >
          <PenLine {...icon} />
          <Text size={16}>提个建议</Text>
        </Touch>
        <View style={styles.divider} />
        <Touch onPress={goCustomerServiceDialogue} style={styles.action}>
          <Headset {...icon} />
          <Text size={16}>联系客服</Text>
        </Touch>
      </View>
      <BottomNavBarPlaceholderCompat />
    </View>
  );
}

/**
 * Without `as const`, 'row' and 'center' would widen to plain strings, which the style types do
 * not accept once spread.
 */
const line = { flexDirection: 'row', alignItems: 'center' } as const;

/**
 * Some values depend on each other. The ring has negative offsets, and the banner's hidden
 * overflow crops it. `flexGrow: 0` keeps the tab strip from taking spare height, and the card's
 * minimum height keeps it from collapsing while there are no questions.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.page },
  grow: { flex: 1 },
  banner: { overflow: 'hidden' },
  ring: { position: 'absolute', right: size(-56), top: size(-44), opacity: 0.22 },
  greeting: { gap: size(4), padding: size(20), paddingTop: size(28) },
  content: { paddingHorizontal: space.margin, paddingBottom: space.margin },
  card: { minHeight: size(320), borderRadius: radius.card, backgroundColor: day.card },
  strip: { flexGrow: 0 },
  tabs: { paddingHorizontal: size(6), paddingVertical: size(6) },
  tab: {
    height: touch,
    paddingHorizontal: size(10),
    alignItems: 'center',
    justifyContent: 'center',
  },
  underline: {
    position: 'absolute',
    bottom: size(3),
    width: size(16),
    height: 3,
    borderRadius: 2,
    backgroundColor: day.action,
  },
  question: {
    ...line,
    gap: size(12),
    minHeight: size(52),
    marginHorizontal: size(16),
    borderTopWidth: 1,
    borderColor: day.line,
  },
  bar: { backgroundColor: day.card },
  actions: { ...line, height: size(60) },
  action: { ...line, flex: 1, alignSelf: 'stretch', justifyContent: 'center', gap: size(8) },
  divider: { width: 1, height: size(20), backgroundColor: '#E4E4EC' },
});
