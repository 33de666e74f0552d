/*
 * Draws the row of services on the user's page: orders, questions and, unless the settings hide
 * them, readings and reports. Taps share one handler maker that opens the route, runs an optional
 * extra step and reports the event. The unread count ties the two ends together: it is asked for
 * on focus and puts a tag on the questions entry, and tapping that entry tells the server that the
 * answers are read.
 */
import FileChart from 'lucide-react-native/icons/file-chart-column';
import Question from 'lucide-react-native/icons/message-circle-question-mark';
import Receipt from 'lucide-react-native/icons/receipt-text';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getUnreadAnswers, markAnswersRead } from '#/api/mine';
import { useConfigSettings } from '#/features/settings/configSettings';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';

/**
 * A reply without content counts as 0, which shows no tag. A failed request is not caught here and
 * goes on to the hook.
 */
const askUnread = async () => (await getUnreadAnswers()).content ?? 0;

/**
 * Calling this during render only builds the handler; nothing opens until the tap. The extra step
 * is not awaited, so a slow request delays neither the page nor the report.
 */
const opens = (route: string, event: string, further?: () => void) => () => {
  navigate(route);
  further?.();
  reportBuryingPoint(event);
};

/** If this fails the tag stays, and the next tap tries again. */
const markRead = () => markAnswersRead().catch(() => {});

export function MineMenu() {
  const { hideFate } = useConfigSettings();
  // Undefined until the first answer, which the item's default turns into 0. The tag does not go
  // at the tap itself: that takes a new count.
  const unread = useOnEveryFocus(askUnread);
  return (
    <>
      <SectionTitle title="我的服务" />
      <Card style={styles.card}>
        <MenuItem
          label="订单"
          source={Receipt}
          color={day.warm}
          onPress={opens('OrderHistory', 'my_order_click')}
        />
        <MenuItem
          label="提问"
          source={Question}
          color={day.action}
          unAnsweredCount={unread}
          onPress={opens('QuestionHistory', 'my_asking_click', markRead)}
        />
        {!hideFate && (
          <>
            <MenuItem
              label="AI解读"
              source={Sparkles}
              color={day.cool}
              onPress={opens('AIHistory', 'my_record_click')}
            />
            <MenuItem
              label="测试与报告"
              source={FileChart}
              color={day.goodText}
              onPress={opens('RecommendReport', 'my_report_click')}
            />
          </>
        )}
      </Card>
    </>
  );
}

interface ItemProps {
  /**
   * Borrowing the type of one icon lets the other icons of the library fit without naming its
   * component type.
   */
  source: typeof Receipt;
  color: string;
  label: string;
  onPress: () => void;
  unAnsweredCount?: number;
}

/**
 * The comparison with 0 matters: a bare count of 0 would itself be rendered, and React Native does
 * not allow a number outside a text element. The tag has fixed words, so 1 and 30 unread answers
 * look the same.
 */
const MenuItem = ({ source: Icon, color, label, onPress, unAnsweredCount = 0 }: ItemProps) => (
  <Touch onPress={onPress} style={styles.item}>
    <View style={[styles.tile, { backgroundColor: fade(color, 0.12) }]}>
      <Icon size={size(22)} color={color} strokeWidth={1.7} />
    </View>
    <Text size={12}>{label}</Text>
    {unAnsweredCount > 0 && (
      <View style={styles.tag}>
        <Text size={9} bold tone="onAction">
          新解答
        </Text>
      </View>
    )}
  </Touch>
);

/**
 * The tag is placed against the whole item, not the tile. Its top at 7 lies above the tile, which
 * starts after a padding of 14, so the tag overlaps the tile's upper edge to the right of the
 * middle.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', paddingHorizontal: 0, paddingVertical: 0 },
  item: { flex: 1, alignItems: 'center', gap: size(6), paddingVertical: size(14) },
  tile: {
    width: size(44),
    height: size(44),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
  },
  tag: {
    position: 'absolute',
    top: size(7),
    left: '55%',
    paddingHorizontal: size(4),
    borderRadius: size(7),
    borderBottomLeftRadius: size(2),
    backgroundColor: day.danger,
  },
});
