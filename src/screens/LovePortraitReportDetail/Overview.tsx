/*
 * Draws the head of a report from one `ReportDetail`: whose it is, the portrait with its tags, the
 * star signs and the score. It holds no state and fetches nothing, so the page and the captured
 * poster can both draw it from the same data and show the same thing.
 */
import { StyleSheet, View } from 'react-native';
import { portraitPicture, TrueLovePortraitType } from '#/features/reports/lovePortrait/codes';
import { Portrait } from '#/features/reports/lovePortrait/Portrait';
import {
  CompatibilityBar,
  StarSigns,
  TrueLovePortrait,
} from '#/features/reports/lovePortrait/summary';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import type { ReportDetail } from './useReportDetail';

interface Props {
  report: ReportDetail;
  /**
   * The page passes it on from the report; the poster leaves it out, as nobody can tap there.
   */
  onRetry?: () => void;
}

/** The top of the report, which is also its poster. */
export const Overview = ({ report, onRetry }: Props) => (
  <View style={styles.overview}>
    <UserInformation
      username={report.archiveInfo.nickname}
      avatar={report.archiveInfo.profileAvatar}
    />
    <View>
      <TrueLovePortrait type={TrueLovePortraitType.LoveAnalysis} />
      <Portrait
        type={report.userImageState}
        userImage={report.userImage}
        tags={report.tags}
        onRetry={onRetry}
      />
    </View>
    <StarSigns signs={report.constellations} />
    <CompatibilityBar score={report.score} />
  </View>
);

/**
 * An empty avatar address leaves the picture out altogether, and the name and badge are centred
 * without it.
 */
const UserInformation = ({ username, avatar }: { username: string; avatar: string }) => (
  <View style={styles.user}>
    {avatar ? <Avatar uri={avatar} name={username} size={32} round /> : null}
    <Text size={16} bold numberOfLines={1} style={styles.name}>
      {`${username} 的`}
    </Text>
    <View style={styles.badge}>
      <Picture uri={portraitPicture('badge')} />
    </View>
  </View>
);

/**
 * `flexShrink` makes a long nickname give way: it is cut to one line, while the badge keeps its
 * width.
 */
const styles = StyleSheet.create({
  overview: { gap: size(8) },
  user: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: size(8) },
  name: { flexShrink: 1 },
  badge: { width: size(92), height: size(32) },
});
