/*
 * Draws a counsellor's card and carries out its three taps: the public page, a private chat and
 * the live room. The whole card is one tappable layer behind the content, and the rows above it
 * let touches through except at the buttons. Each tap does its work first and then goes through
 * `report`, which stays silent unless the host has named an event. `NameLine` and `Fields` draw
 * the upper part from the same counsellor record, of which any part may be missing. The way into a
 * room is noted in the shared `liveEnterFrom` before the room is opened.
 */
import { Image } from 'expo-image';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import { CoinIcon } from '#/features/payments/CoinIcon';
import { formatPrice } from '#/features/payments/formatPrice';
import { liveEnterFrom } from '#/features/room/liveEnterFrom';
import { roomManager } from '#/features/room/roomManager';
import { useConfigSettings } from '#/features/settings/configSettings';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';
import { LiveStatus } from './LiveStatus';
import { openPrivateChat } from './privateChat';

/**
 * The counsellor is partial and each field has to be read as possibly absent. `live` decides both
 * the sign beside the name and the button that enters the room.
 */
interface Props {
  counselor?: Partial<CounselorLiveItem['counselor']>;
  live?: CounselorLiveItem['live'];
  /** The event that reports the card's taps. */
  traceParams?: { event?: string };
  /** How a room entered from here is counted. */
  liveEnterFromValue?: string;
}

const METAPHYSICS = 1;
/**
 * The fourth field and those after it give way to a single mark: of five fields three are drawn,
 * then the ellipsis.
 */
const MOST_FIELDS = 3;

/** A counsellor as every list shows them, with their live room when there is one. */
export function ProfileCard({ counselor = {}, live, traceParams, liveEnterFromValue = '' }: Props) {
  // This hides the chat button alone; the public page and the room stay within reach.
  const { hideIm } = useConfigSettings();
  const { userId, yxUserId, nickname, avatar } = counselor;

  // The details are read from the counsellor at the time of the tap. `function_name` is the text
  // by which the reports tell the taps apart, so changing it splits their counts.
  function report(function_name: string) {
    if (!traceParams?.event) return;
    reportBuryingPoint(traceParams.event, {
      function_name,
      counselor_name: nickname,
      counselor_id: userId,
    });
  }
  function openPublicPage() {
    NavigationService.push('TalentIndex', { masterUserId: userId });
    report('进入直播用户详情');
  }
  // The report depends on the answer of `openPrivateChat`: a chat that could not be opened, as
  // without a `yxUserId`, is not counted. The log line is written either way.
  function chat() {
    // `JSON.stringify` drops keys whose value is undefined, so an id that is missing here is
    // missing from the log line as well.
    const ids = JSON.stringify({ sessionID: yxUserId, UserId: userId });
    logger.debug(`[im]私聊消息:result:${ids}`);
    if (openPrivateChat({ userId: userId ?? '', yxUserId })) report('私聊');
  }
  function enterRoom({ liveId }: NonNullable<Props['live']>) {
    // Set before `goRoom`, so that whatever entering the room starts already finds this tap's
    // source. The object is shared by the whole app and keeps its value until the next write; a
    // host without a value writes the empty string and so clears an older source.
    liveEnterFrom.enter_from = liveEnterFromValue;
    roomManager.goRoom(liveId);
    report('进入房间');
  }

  return (
    <Card style={styles.card}>
      {/* Behind the rest, because a button may not hold others. */}
      <Touch label={nickname} onPress={openPublicPage} style={StyleSheet.absoluteFill} />
      <View style={styles.row} pointerEvents="none">
        <Avatar uri={avatar} name={nickname} size={96} />
        <View style={styles.about}>
          <NameLine counselor={counselor} live={live} />
          <Fields counselor={counselor} />
          <Text size={12} tone="second" numberOfLines={1}>
            擅长技能：{counselor.newSkills?.map(({ skill }) => skill).join('/')}
          </Text>
          <Text size={12} tone="second" numberOfLines={1}>
            评分 <Text number>{counselor.score}</Text> | 近期连麦{' '}
            <Text number>{counselor.microphoneCount}</Text> | 粉丝{' '}
            <Text number>{counselor.followCount}</Text>
          </Text>
        </View>
      </View>
      <View style={styles.row} pointerEvents="box-none">
        <View style={styles.price} pointerEvents="none">
          <CoinIcon />
          <Text size={12} tone="second">
            <Text size={16} number tone="text">
              {formatPrice(counselor.anonymousMicPrice)}
            </Text>
            /分钟
          </Text>
        </View>
        {!hideIm && <Button title="私聊" small look="quiet" onPress={chat} />}
        {live && <Button title="进入房间" small onPress={() => enterRoom(live)} />}
      </View>
    </Card>
  );
}

/**
 * The name's part takes all the width that the live sign leaves, and within it a long name is cut
 * before the level's picture is squeezed out. Without a picture's address no `Image` is made, so
 * no gap of its width remains.
 */
const NameLine = ({
  counselor,
  live,
}: Pick<Props, 'live'> & Required<Pick<Props, 'counselor'>>) => (
  <View style={styles.line}>
    <View style={styles.name}>
      <Text size={16} bold numberOfLines={1} style={styles.shrink}>
        {counselor.nickname}
      </Text>
      {counselor.levelNamePic && <Image source={counselor.levelNamePic} style={styles.level} />}
    </View>
    {live && <LiveStatus status={live.microphoneOpenStatus} />}
  </View>
);

/**
 * Draws the first fields as small tags in one colour, which is chosen by the counsellor's
 * category: 1 takes the theme's `actionText`, any other or a missing one `goodText`. The
 * background is the same colour at a tenth of its strength.
 */
function Fields({ counselor }: Required<Pick<Props, 'counselor'>>) {
  const theme = useTheme();
  // `??` and not a default in the destructuring, because the server may send null here.
  const adeptFields = counselor.adeptFields ?? [];
  const color = counselor.serviceCategory === METAPHYSICS ? theme.actionText : theme.goodText;
  const look = [styles.field, { backgroundColor: fade(color, 0.1) }];
  return (
    <View style={styles.line}>
      {adeptFields.slice(0, MOST_FIELDS).map((field) => (
        <View key={field} style={look}>
          <Text size={11} style={{ color }}>
            {field}
          </Text>
        </View>
      ))}
      {adeptFields.length > MOST_FIELDS && (
        <View role="img" aria-label="更多" style={look}>
          <Ellipsis size={size(12)} color={color} />
        </View>
      )}
    </View>
  );
}

/**
 * `line` has a least height, so a counsellor without fields or a live sign gets a card as tall as
 * the others.
 */
const styles = StyleSheet.create({
  card: { gap: size(6) },
  row: { flexDirection: 'row', alignItems: 'center', gap: size(10) },
  about: { flex: 1, gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6), minHeight: size(20) },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(4) },
  shrink: { flexShrink: 1 },
  level: { width: size(48), height: size(16) },
  field: {
    height: size(18),
    borderRadius: size(6),
    paddingHorizontal: size(7),
    justifyContent: 'center',
  },
  price: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(4) },
});
