/*
 * Picks the introduction that fits the type of the report. The year report has fixed contents and
 * heights; the others get their contents from `subjectContents`, may bring heights in their record
 * and write two lines over the head picture. Both ways end in `Section`. `memo` spares the drawing
 * while type and record stay the same, as when the payment sheet opens.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReportPurchaseInfo } from '#/api/reports';
import { ReportType } from '#/features/reports/reportTypes';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { type Contents, subjectContents, yearContents } from './contents';
import { Section } from './Section';

/**
 * Fixed for the year report; for the others it steps in when the record has no height of its own.
 */
const HEAD_HEIGHT = 308;
const SECOND_HEIGHT = 100;

interface Props {
  data: ReportPurchaseInfo;
}

/** What a report holds, for somebody who thinks of buying it. Nothing for a type that we don't know. */
export const Introduction = memo(({ reportType, data }: Props & { reportType: number }) => {
  // Called ahead of the branch, as hooks must run in the same order at each drawing, though the
  // year report doesn't use the word.
  const { comment } = useWording();
  if (reportType === ReportType.YEAR) return <AllYearReport data={data} />;
  const contents = subjectContents(reportType, comment.compatibility);
  return contents ? <LoveReport data={data} contents={contents} /> : null;
});

const AllYearReport = ({ data }: Props) => (
  <Section
    data={data}
    contents={yearContents}
    headHeight={HEAD_HEIGHT}
    secondHeight={SECOND_HEIGHT}
  />
);

/** Career and wealth are laid out like it. */
const LoveReport = ({ data, contents }: Props & { contents: Contents }) => (
  <Section
    data={data}
    contents={contents}
    headHeight={data.topImageHeight ?? HEAD_HEIGHT}
    secondHeight={data.secondPictureHeight ?? SECOND_HEIGHT}
  >
    <View style={styles.headLines}>
      <Text size={20} bold tone="onAction">
        {data.topYearText}
      </Text>
      <Text size={32} serif bold tone="onAction">
        {data.topReportNameText}
      </Text>
    </View>
  </Section>
);

const styles = StyleSheet.create({ headLines: { padding: size(24) } });
