/*
 * Shows one switch for the background music. The store says whether music is playing, the switch
 * mirrors that, and a press is reported and then toggles it.
 */
import Music from 'lucide-react-native/icons/music';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { useMusicSwitch } from '#/features/settings/useMusicSwitch';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Card } from '#/ui/Card';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { day } from '#/ui/tokens';

/**
 * Also the name sent with the analytics event, so rewording it changes what is reported.
 */
const TITLE = '背景音乐开关';

export default function MusicSetting() {
  const isPlaying = useAppSelector((state) => state.music.isPlaying);
  const { toggleMusic } = useMusicSwitch();

  // Ignores the value the switch passes and toggles instead; the switch moves once `isPlaying`
  // changes in the store.
  function flip() {
    reportBuryingPoint('notice_click', { name: TITLE });
    toggleMusic();
  }

  return (
    <Screen title="背景音乐设置" scroll>
      <Card rows style={styles.card}>
        <Row
          title={TITLE}
          icon={<Music size={size(20)} color={day.action} strokeWidth={1.6} />}
          right={<Switch label={TITLE} value={isPlaying} onChange={flip} />}
        />
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({ card: { marginTop: size(8) } });
