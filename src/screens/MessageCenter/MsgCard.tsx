/*
 * Draws one notice: its date, then a card with an optional banner, the text and the kind of
 * session it belongs to. Where a tap leads depends on `actions` and `jumpUrl` together, and links
 * go through `handleAppMessage`. The card also reports its height to the parent under the notice's
 * id.
 */
import Bell from 'lucide-react-native/icons/bell';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Gift from 'lucide-react-native/icons/gift';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { handleAppMessage } from '#/features/links';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, touch } from '#/ui/tokens';
import { ActionBar } from './ActionBar';
import type { DisplayItem } from './notices';

interface Props {
  detail: DisplayItem;
  sessionId: string;
  /**
   * Called at the first layout and again whenever the layout changes, so one id can be reported
   * several times.
   */
  measureLayout: (id: DisplayItem['id'], height: number) => void;
}

/**
 * An id that is neither of the two named ones gets the look of a system notice.
 */
function getImageSource(sessionId: string) {
  if (sessionId === 'service_notice')
    return { Icon: ClipboardCheck, color: day.cool, name: '服务通知' };
  if (sessionId === 'activity_notice') return { Icon: Gift, color: day.warm, name: '活动通知' };
  return { Icon: Bell, color: day.action, name: '系统通知' };
}

/**
 * `memo` compares the props shallowly, so it only saves work if the parent passes the same
 * `detail` object and the same `measureLayout` function each time.
 */
export const MsgCard = memo(function MsgCard({ detail, sessionId, measureLayout }: Props) {
  const { id, dayStr, title, content, backgroundUrl, jumpUrl, actions } = detail;
  const { Icon, color, name } = getImageSource(sessionId);
  function goDetail() {
    if (jumpUrl) handleAppMessage({ activityName: jumpUrl });
  }

  // Built once, because it stands either inside a `Touch` or bare.
  const body = (
    <>
      {backgroundUrl ? (
        <View style={styles.banner}>
          <Picture uri={backgroundUrl} fit="cover" />
        </View>
      ) : null}
      <View style={styles.words}>
        <Text size={16} bold>
          {title}
        </Text>
        <Text tone="second">{content}</Text>
        <View style={styles.session}>
          <Icon size={size(14)} color={color} />
          <Text size={12} tone="third">
            {name}
          </Text>
        </View>
      </View>
    </>
  );

  // With `actions` and a `jumpUrl` the body itself is the link, as the buttons take the place of
  // the detail row. With a `jumpUrl` alone the detail row is the link and the body is not. An
  // empty `actions` array still counts as having actions: no detail row appears, and `ActionBar`
  // draws nothing. The measured view includes the date above the card.
  return (
    <View onLayout={({ nativeEvent }) => measureLayout(id, nativeEvent.layout.height)}>
      <Text size={12} tone="third" center style={styles.time}>
        {dayStr}
      </Text>
      <View role="article" style={styles.card}>
        {actions && jumpUrl ? <Touch onPress={goDetail}>{body}</Touch> : body}
        {actions && <ActionBar actions={actions} />}
        {!actions && jumpUrl ? (
          <Touch onPress={goDetail} style={styles.detail}>
            <Text>查看详情</Text>
            <ChevronRight size={size(16)} color={day.third} />
          </Touch>
        ) : null}
      </View>
    </View>
  );
});

/**
 * `overflow` clips the banner to the rounded corners. The banner's fixed height keeps the measured
 * height the same before and after its picture loads.
 */
const styles = StyleSheet.create({
  time: { paddingTop: size(16), paddingBottom: size(8) },
  card: { borderRadius: radius.card, overflow: 'hidden', backgroundColor: day.card },
  banner: { height: size(112), backgroundColor: day.raised },
  words: { gap: size(6), paddingHorizontal: size(16), paddingVertical: size(14) },
  session: { flexDirection: 'row', alignItems: 'center', gap: size(4), marginTop: size(2) },
  detail: {
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: size(16),
    borderTopWidth: 1,
    borderColor: day.line,
  },
});
