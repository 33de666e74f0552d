/*
 * Shows one fixed card with a name, a subject, a line of introduction and a contact address. All
 * of its text is written into the page, so it loads nothing, keeps no state and takes no input.
 */
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/** A sample that only the developers' list of pages leads to. */
export default function TeacherProfile() {
  return (
    <Screen title="老师端个人信息" scroll>
      <Card style={styles.card}>
        <Text size={28} bold>
          林老师
        </Text>
        <Text size={16} tone="second">
          数学
        </Text>
        <Text>热爱教学，致力于帮助学生取得成功。</Text>
        <Text size={17} bold role="heading" style={styles.heading}>
          联系方式
        </Text>
        <Text style={styles.address}>teacher@example.com</Text>
      </Card>
    </Screen>
  );
}

/**
 * The card's gap spaces all of its lines evenly; the heading adds its own margin on top, which
 * sets the contact part apart.
 */
const styles = StyleSheet.create({
  card: { marginTop: size(8), padding: size(20), gap: size(6) },
  heading: { marginTop: size(16) },
  address: { color: day.cool },
});
