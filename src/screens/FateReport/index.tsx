/*
 * Shows the compatibility report for the id in the route. useReport polls the server, and until it
 * returns something the page is Waiting; when it gives up, it closes the page itself. After that
 * the portraits and the report's HTML are drawn in one scrolling column, styled by the class table
 * below.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { Html, type HtmlClasses } from '#/ui/Html';
import { NavigationBar } from '#/ui/NavigationBar';
import { EndOfList } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';
import { Pair } from './Pair';
import { useReport } from './useReport';
import { Waiting } from './Waiting';

/** The report about two people, which the server takes minutes to write. */
export default function FateReport() {
  // Opened without params or without an id, the page asks for report 0.
  const { id = 0 } = useRoute<RouteProp<{ FateReport?: { id?: number } }>>().params ?? {};
  const { comment } = useWording();
  const report = useReport(id);
  // Has to stay below the hooks, since React needs the same hooks to run in each render, with or
  // without a report.
  if (!report) return <Waiting reportId={id} />;

  // Held in day mode because the text colours below are fixed shades of black, which would be hard
  // to read on a dark ground.
  return (
    <Theme mode="day">
      <View style={styles.page}>
        <StatusBar barStyle="dark-content" />
        <NavigationBar
          LeftContent={<CustomBackButton />}
          CenterContent={
            <Text size={17} bold role="heading">
              {comment.compatibility}报告
            </Text>
          }
        />
        <ScrollView showsVerticalScrollIndicator={false} style={styles.report}>
          <Pair pictures={report.defaultCompositeProfileList?.map((one) => one.profileAvatar)} />
          <Html html={report.compositeReport ?? ''} classes={classes} style={styles.text} />
          <View style={styles.end}>
            <EndOfList text="- 我是有底线的哦 -" />
          </View>
        </ScrollView>
      </View>
    </Theme>
  );
}

const black = (opacity: number) => `rgba(0, 0, 0, ${opacity})`;
const letters = { fontFamily: 'PingFang SC', fontSize: size(14), lineHeight: size(22) };
/**
 * Needs as const: outside the typed table, fontWeight would otherwise widen to string and no
 * longer fit a text style.
 */
const smallTitle = {
  ...letters,
  fontWeight: '600',
  color: black(0.9),
  marginTop: size(16),
} as const;

/**
 * The keys are names that Html looks up, so renaming one here alone would lose its style.
 * Overrides follow the spread of letters: normalTitle ends up with 20 on 28, not 14 on 22. Both
 * small titles share one object and change together.
 */
const classes: HtmlClasses = {
  normalTitle: {
    ...letters,
    fontSize: size(20),
    lineHeight: size(28),
    fontWeight: '600',
    color: black(0.9),
  },
  smallTitleFirst: smallTitle,
  smallTitle,
  keyword: { ...letters, fontWeight: '400', color: black(0.6) },
  keywordContent: { ...letters, fontWeight: '600', color: day.action },
  content: { ...letters, fontWeight: 'normal', color: black(0.6), marginTop: size(8) },
  cutline: {
    width: size(327),
    height: 1,
    marginVertical: size(20),
    backgroundColor: black(0.05),
  },
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  report: {
    flex: 1,
    marginTop: size(12),
    marginHorizontal: space.margin,
    borderRadius: radius.card,
  },
  text: { paddingTop: size(20), paddingBottom: size(24) },
  end: { paddingBottom: size(110) },
});
