/*
 * Gathers the parts of a counsellor's public page. Introduction, fields and online hours each lead
 * to a page of their own, whereas the skills are only displayed, from what loadSkills returns.
 */
import { StyleSheet, View } from 'react-native';
import { chosenNames, loadSkills } from '#/features/counsellors/goodAt';
import type { RouteName } from '#/navigation/routes';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Glyph } from '#/ui/Glyph';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

export default function TeacherHomeSetting() {
  // A failed load turns the right side of the skills row into a retry button and leaves the other
  // rows usable. Until content arrives, chosenNames is given an empty list.
  const { content: skills, hasFailed, load } = useLoaded(loadSkills);

  return (
    <Screen title="个人主页" scroll>
      <Card rows style={styles.card}>
        <Setting title="个人介绍" route="TeacherInstro" />
        <Row
          title="擅长技能"
          bold
          right={
            hasFailed ? (
              <Touch onPress={load} style={styles.end}>
                <Text tone="action">加载失败，点击重试</Text>
              </Touch>
            ) : (
              <View style={styles.end}>
                <Text size={12} tone="second" style={styles.skills}>
                  {chosenNames(skills ?? []).join('、')}
                </Text>
              </View>
            )
          }
        />
        <Setting title="擅长领域" route="TeacherDomains" />
        <Setting title="在线时间" route="TeacherOnlineTime" />
      </Card>
    </Screen>
  );
}

/**
 * Only the words on the right react to a press, not the whole row. The label includes the title
 * because the visible words are the same in every such row and would not tell a screen reader's
 * user where they lead.
 */
const Setting = ({ title, route }: { title: string; route: RouteName }) => (
  <Row
    title={title}
    bold
    right={
      <Touch label={`${title} 点击设置`} onPress={() => navigate(route)} style={styles.end}>
        <Text tone="action">点击设置</Text>
        <Glyph name="forward" size={16} color={day.action} />
      </Touch>
    }
  />
);

/**
 * The cap of 70% on the right side leaves room for the title; flexShrink lets a long list of
 * skills wrap within that cap.
 */
const styles = StyleSheet.create({
  card: { marginTop: size(8) },
  end: { maxWidth: '70%', minHeight: size(64), flexDirection: 'row', alignItems: 'center' },
  skills: { flexShrink: 1, textAlign: 'right' },
});
