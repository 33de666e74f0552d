/*
 * Slides a panel down from the top with the days of the check-in, a line about the next prize and,
 * if the reminder is off, a shortcut to its setting. The owner holds the visibility and the
 * record; the sheet itself keeps only the state of the reminder, fetched on focus. There are two
 * ways out: the close button and a tap outside call `onClose`, while the modal's own request to
 * close calls `onLeave`.
 */
import { useFocusEffect } from '@react-navigation/native';
import Info from 'lucide-react-native/icons/info';
import X from 'lucide-react-native/icons/x';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { SignDay, SignRecord } from '#/api/checkIn';
import { buttonStateByTypeApi } from '#/api/notifications';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { NUXT_H5_BASE_URL } from '#/shell/environment';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { LuMiModal } from '#/ui/LuMiModal';
import { useInsets } from '#/ui/Screen';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, radius, space, titleBar, touch } from '#/ui/tokens';
import { DayStrip } from './DayStrip';

interface Props {
  visible: boolean;
  record?: SignRecord;
  /** About the next prize; empty until the check-in is answered. */
  line: string;
  /**
   * Reached only for days with prizes to show, as `DayStrip` disables the others.
   */
  onDay: (day: SignDay) => void;
  onClose: () => void;
  /** The back key does not stop at the sheet, which the user never asked for. */
  onLeave: () => void;
}

const REMINDER = 4;
/**
 * The one `buttonState` that brings up the shortcut; any other, or none at all, keeps it away.
 */
const OFF = 2;

/**
 * The whole address is encoded, so `uri` arrives with its colon and slashes escaped.
 */
const bindMessage = () =>
  navigate('WebViewContainer', {
    uri: encodeURIComponent(`${NUXT_H5_BASE_URL}/m_mindfulness_check_in_rules`),
    title: '规则说明',
  });

function bindRemind() {
  reportBuryingPoint('remind_click', { name: '签到明天提醒我' });
  navigate('NotifySetting');
}

/** Asked again whenever the page comes back: the user may come from the switch. */
function useIsReminderOff() {
  const [isOff, setOff] = useState(false);
  // The empty dependency list keeps the callback the same between renders. A new one each time
  // would make the focus effect run, and ask, after every render.
  useFocusEffect(
    useCallback(() => {
      // Belongs to one stay on the page. Losing focus or unmounting clears it, so a slow answer
      // from an earlier stay cannot overwrite a newer one.
      let isLatest = true;
      // An answer without `success` changes nothing, just like a failed request.
      buttonStateByTypeApi(REMINDER).then(
        ({ success, content }) => isLatest && success && setOff(content?.buttonState === OFF),
        () => {}, // The last state stays.
      );
      return () => {
        isLatest = false;
      };
    }, []),
  );
  // False until the first answer, so the shortcut does not flash up for users whose reminder is
  // on.
  return isOff;
}

export function CalendarSheet({ visible, record, line, onDay, onClose, onLeave }: Props) {
  const insets = useInsets();
  const isReminderOff = useIsReminderOff();

  // The panel starts at the very top of the screen, hence the inset as padding. The footer centres
  // the line while it stands alone, and pushes the two groups to opposite ends once the shortcut
  // joins it.
  return (
    <LuMiModal
      visible={visible}
      onClose={onLeave}
      animationIn="slideInDown"
      animationOut="slideOutUp"
      duration={{ in: 500, out: 1000 }}
      backdropOpacity={0}
      passesTapsOnExit
      style={styles.area}
    >
      <TapOutside onPress={onClose} />
      <View style={[styles.panel, { paddingTop: insets.top }]}>
        <View style={styles.header}>
          <IconButton icon={X} label="收起日历" onPress={onClose} />
          <Text center role="heading" style={styles.title}>
            连续打卡奖励
          </Text>
        </View>
        <DayStrip record={record} onDay={onDay} />
        <View style={[styles.footer, isReminderOff && styles.spread]}>
          <View style={styles.row}>
            <Text size={13} tone="gold">
              {line}
            </Text>
            <IconButton
              icon={Info}
              label="规则说明"
              size={15}
              color={night.second}
              onPress={bindMessage}
              style={styles.info}
            />
          </View>
          {isReminderOff && (
            <Touch onPress={bindRemind} style={styles.row}>
              <Text size={13}>明天提醒我</Text>
              <Glyph name="forward" size={size(16)} />
            </Touch>
          )}
        </View>
      </View>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({
  area: { justifyContent: 'flex-start', alignItems: 'stretch' },
  panel: {
    backgroundColor: fade(night.page, 0.86),
    borderBottomLeftRadius: radius.sheet,
    borderBottomRightRadius: radius.sheet,
  },
  header: {
    height: titleBar.height,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: size(4),
    paddingRight: touch,
  },
  title: { flex: 1, ...titleBar.type, lineHeight: 26 },
  footer: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginHorizontal: space.margin + size(4),
    borderTopWidth: 1,
    borderTopColor: night.line,
  },
  spread: { justifyContent: 'space-between' },
  row: { minHeight: touch, flexDirection: 'row', alignItems: 'center' },
  /** Its target is wider than it looks. */
  info: { marginHorizontal: -size(13) },
});
