/*
 * Draws the two tabs of the chart and a button that opens the settings. The active tab belongs to
 * the caller: a tap only reports its index, and nothing changes here until the new activeTab comes
 * back.
 */
import Settings from 'lucide-react-native/icons/settings';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { paper } from './palette';

interface Props {
  /**
   * 0 for 基本 and 1 for 流盘. The caller keeps its charts in the same order, so a change here has to
   * be made there too.
   */
  activeTab: number;
  onChange: (tab: number) => void;
  /**
   * Only 'colorful' makes a difference; any other text gets the paper colours.
   */
  birthdayStyle: string;
}

const openSettings = () => NavigationService.navigate('BirthdaySetting');

/** 基本 and 流盘 side by side, and the way to the settings. */
export function TabSwitch({ activeTab, onChange, birthdayStyle }: Props) {
  const isColorful = birthdayStyle === 'colorful';
  return (
    <View style={styles.bar}>
      <View
        role="tablist"
        style={[styles.control, { backgroundColor: isColorful ? '#ECECF1' : '#F1E2CD' }]}
      >
        {['基本', '流盘'].map((title, tab) => {
          // Also decides what a screen reader is told, so the look and the spoken state cannot
          // differ. A tap on the active tab is reported as well, and the caller must bear that.
          const isActive = tab === activeTab;
          return (
            <Touch
              key={title}
              role="tab"
              aria-selected={isActive}
              onPress={() => onChange(tab)}
              style={styles.target}
            >
              <View style={[styles.tab, isActive && styles.active]}>
                <Text bold={isActive} tone={isActive ? 'text' : 'second'}>
                  {title}
                </Text>
              </View>
            </Touch>
          );
        })}
      </View>
      <IconButton
        icon={Settings}
        label="生辰设置"
        color={isColorful ? day.action : paper.actionText}
        onPress={openSettings}
      />
    </View>
  );
}

/**
 * The height for the finger comes from touch and the drawn shapes have their own, so the two can
 * be changed apart. Each radius is half its height, 17 of 34 and 15 of 30, which makes the ends
 * round; the tab leaves 2 of the control free above and below.
 */
const styles = StyleSheet.create({
  bar: {
    height: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  control: { height: size(34), flexDirection: 'row', alignItems: 'center', borderRadius: size(17) },
  target: { height: touch, justifyContent: 'center' },
  tab: {
    width: size(72),
    height: size(30),
    marginHorizontal: size(2),
    borderRadius: size(15),
    alignItems: 'center',
    justifyContent: 'center',
  },
  active: { backgroundColor: '#FFFFFF' },
});
