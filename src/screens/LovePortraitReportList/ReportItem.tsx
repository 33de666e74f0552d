/*
 * Draws one report as a card with the avatar, the name, the birth details, the report date and a
 * button. The button opens the detail screen and hands over nothing but the reportId, so that
 * screen has to load the report itself. No state is kept here.
 */
import { StyleSheet, View } from 'react-native';
import type { LovePortraitReportEntry } from '#/api/lovePortrait';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Chip } from '#/ui/Chip';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

export function ReportItem({ entry }: { entry: LovePortraitReportEntry }) {
  // The three birth fields are joined with spaces further down. Array.join writes null and
  // undefined as empty text, so a missing birthTime never shows up as a word on the card.
  const { reportId, nickname, profileRelationName, birthDay, birthTime, birthPlace } = entry;
  const open = () => navigate('LovePortraitReportDetail', { reportId });
  return (
    <Card style={styles.card}>
      <Avatar uri={entry.profileAvatar} name={nickname} size={48} round />
      <View style={styles.words}>
        <View style={styles.name}>
          <Text size={16} bold numberOfLines={1} style={styles.nickname}>
            {nickname}
          </Text>
          {profileRelationName ? <Chip title={profileRelationName} /> : null}
        </View>
        <Text size={12} tone="second" numberOfLines={1}>
          {[birthDay, birthTime, birthPlace].join(' ')}
        </Text>
        <Text size={12} tone="third" numberOfLines={1}>
          报告日期：{entry.updateTime}
        </Text>
      </View>
      <Button title="查看" small onPress={open} />
    </Card>
  );
}

/**
 * The column of words takes the width left over by the avatar and the button. Views in React
 * Native do not shrink by default, so nickname needs its flexShrink: without it a long name would
 * push the chip out of the row instead of being cut.
 */
const styles = StyleSheet.create({
  card: { marginTop: space.gap, flexDirection: 'row', alignItems: 'center', gap: size(10) },
  words: { flex: 1, gap: size(2) },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  nickname: { flexShrink: 1 },
});
