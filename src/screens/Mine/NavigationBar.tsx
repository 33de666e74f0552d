/*
 * Fills the top bar of the user's page with a check-in entry on the left and, once the page asks
 * for it, the user's name in the middle. The entry asks for the sign record on focus, and that
 * record decides both how it looks and where a tap leads. The settings can leave the entry out.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Gift from 'lucide-react-native/icons/gift';
import { StyleSheet, View } from 'react-native';
import { getSignRecord, type SignRecord } from '#/api/checkIn';
import { streakOf } from '#/features/mindfulness/streak';
import { useConfigSettings } from '#/features/settings/configSettings';
import { FUNCTION_KEY_HOME_MINDFULNESS, FunctionUtils } from '#/navigation/functionUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { useToday } from '#/ui/hooks/useToday';
import { NavigationBar as Bar } from '#/ui/NavigationBar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, touch } from '#/ui/tokens';

interface Props {
  userName: string;
  isShowName: boolean;
  backgroundColor: string;
}

export function NavigationBar({ userName, isShowName, backgroundColor }: Props) {
  const { hideFate } = useConfigSettings();
  // The day is the key of the entry, so a new day mounts a fresh one. Without it yesterday's
  // record could go on showing as signed in.
  const today = useToday();
  return (
    <Bar
      backgroundColor={backgroundColor}
      LeftContent={!hideFate && <CheckInEntry key={today} />}
      CenterContent={
        isShowName && (
          <Text size={17} bold numberOfLines={1} testID="bar-name">
            {userName}
          </Text>
        )
      }
    />
  );
}

const askRecord = async () => (await getSignRecord()).content;

/** The home tab's entry only knows how things stood when that tab was last in front. */
function openCheckIn(record?: SignRecord) {
  if (record) navigate('MindfulnessCheckIn', streakOf(record));
  else FunctionUtils.invoke(FUNCTION_KEY_HOME_MINDFULNESS);
}

function CheckInEntry() {
  const record = useOnEveryFocus(askRecord);
  // A record that has not come counts as not done, so the entry first invites to check in and
  // changes once the answer says otherwise.
  const isDone = record?.signInStatus;
  const Icon = isDone ? CalendarCheck : Gift;
  return (
    <Touch onPress={() => openCheckIn(record)} style={styles.target}>
      <View style={[styles.pill, isDone && styles.done]}>
        <Icon size={size(15)} color={isDone ? day.second : day.action} strokeWidth={1.8} />
        <Text size={12} bold={!isDone} tone={isDone ? 'second' : 'action'}>
          {isDone ? '已签到' : '签到'}
        </Text>
      </View>
    </Touch>
  );
}

/**
 * The target sets the height that takes the tap and the pill inside sets what is seen, so the pill
 * can change its height without changing the tap area.
 */
const styles = StyleSheet.create({
  target: {
    height: touch,
    justifyContent: 'center',
    marginLeft: size(8),
    paddingHorizontal: size(8),
  },
  pill: {
    height: size(28),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingHorizontal: size(11),
    borderRadius: size(14),
    backgroundColor: fade(day.action, 0.1),
  },
  done: { backgroundColor: day.field },
});
