/*
 * Offers two changes of look: one row leads to the choice of a card back, the other switches night
 * mode. The switch keeps no state of its own; a tap calls toggleNightMode, and what is drawn
 * follows the theme in the store.
 */
import Layers from 'lucide-react-native/icons/layers';
import Moon from 'lucide-react-native/icons/moon';
import { StyleSheet, View } from 'react-native';
import { toggleNightMode } from '#/features/settings/nightMode';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { THEME_MODE } from '#/store/userSetting';
import { Card } from '#/ui/Card';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { SwitchFace } from '#/ui/Switch';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, space } from '#/ui/tokens';

export default function AppearanceSetting() {
  // Any stored theme other than NIGHT shows the switch as off.
  const isNight = useAppSelector(({ userSetting }) => userSetting.theme === THEME_MODE.NIGHT);
  // The hint under the switch is built from these names, so it follows the wording in use.
  const { tarot, astrology, compatibility } = useWording().comment;
  const icon = { size: size(20), color: day.second, strokeWidth: 1.6 };
  // The whole second line is the switch, for the finger and for a screen reader alike; SwitchFace
  // is given only the value to draw and no handler.
  return (
    <Screen title="外观设置" scroll>
      <Card rows style={styles.card}>
        <Row
          title="切换卡背"
          icon={<Layers {...icon} />}
          onPress={() => NavigationService.navigate('TarotCardBack')}
        />
        <Touch
          role="switch"
          label="夜间模式"
          aria-checked={isNight}
          onPress={toggleNightMode}
          style={styles.row}
        >
          <Moon {...icon} />
          <View style={styles.words}>
            <Text>夜间模式</Text>
            <Text size={12} tone="third">
              {`仅对首页、${tarot}、${astrology}、${compatibility}下展示生效`}
            </Text>
          </View>
          <SwitchFace value={isNight} />
        </Touch>
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: space.gap },
  row: { minHeight: size(68), flexDirection: 'row', alignItems: 'center', gap: size(10) },
  words: { flex: 1 },
});
