/*
 * Lays out an introduction from two sources: the record brings the pictures, name, summary and
 * buyers of this report, and `contents` the texts and sample pictures of its type. The samples are
 * built first and then spread over the page, under the themes, under the months and in the
 * preview. What the caller passes as children lies over the head picture.
 */
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReportPurchaseInfo } from '#/api/reports';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { Avatar } from './Avatar';
import type { Contents } from './contents';
import { PurchaseInformation } from './PurchaseInformation';

interface Props {
  data: ReportPurchaseInfo;
  contents: Contents;
  headHeight: number;
  secondHeight: number;
  /** Over the head picture. */
  children?: ReactNode;
}

/** The order that every introduction keeps. */
export function Section({ data, contents, headHeight, secondHeight, children }: Props) {
  const theme = useTheme();
  // The place in the list decides where a picture goes. Of the heights 180, 233, 539, 583 and 376,
  // the first belongs to the themes, the second to the months and the other three to the preview.
  // File names count from 1, so the third ends in `-3.svg`. A height is also the key, so a list
  // may not hold the same one twice.
  const [themes, months, ...pages] = contents.sampleHeights.map((height, place) => (
    <Image
      key={height}
      source={`${settings.PICTURE_HOST}/report/sample/${contents.reportType}-${place + 1}.svg`}
      contentFit="contain"
      style={{ height: size(height) }}
    />
  ));
  // One element may stand in two places, since React takes it as a mere description.
  const separator = <View style={[styles.separator, { backgroundColor: theme.line }]} />;
  // In the head, later children are painted over earlier ones: first the picture, then the
  // caller's lines, then the strip of buyers.
  return (
    <View>
      <View style={{ height: size(headHeight), backgroundColor: theme.raised }}>
        <Image source={data.topImage} style={StyleSheet.absoluteFill} />
        {children}
        <Avatar avatar={data.unlockAvatars} presonNum={data.unlockCount} />
      </View>
      <View style={styles.body}>
        <Block size={24} heading={data.reportName} text={data.reportBrief} />
        {data.secondPicture ? (
          <Image
            source={data.secondPicture}
            contentFit="contain"
            style={{ height: size(secondHeight) }}
          />
        ) : null}
        <Block heading={contents.heading} text={contents.themes} />
        {themes}
        {separator}
        <Block heading="逐月精细解读" text={contents.months} />
        {months}
        {separator}
        <View style={styles.preview}>
          <Text size={22} serif bold role="heading">
            提前预览年运报告
          </Text>
          <Text size={12} tone="third">
            *该示例内容仅供参考
          </Text>
        </View>
        {pages}
        <PurchaseInformation titleColor={theme.text} descColor={theme.second} />
      </View>
    </View>
  );
}

interface BlockProps {
  heading?: string | null;
  text?: string | null;
  size?: number;
}

/**
 * The prop is renamed because `size` is already the imported function for scaling.
 */
const Block = ({ heading, text, size: headingSize = 18 }: BlockProps) => (
  <View style={styles.block}>
    <Text size={headingSize} serif bold role="heading">
      {heading}
    </Text>
    <Text tone="second">{text}</Text>
  </View>
);

/**
 * The separator's height is not scaled, so it stays a thin line in windows of any size.
 */
const styles = StyleSheet.create({
  body: { padding: space.margin, paddingTop: size(8), paddingBottom: size(140), gap: space.gap },
  block: { marginTop: size(12), gap: size(6) },
  separator: { height: 1, marginTop: size(12) },
  preview: { marginTop: size(12), alignItems: 'center', gap: size(2) },
});
