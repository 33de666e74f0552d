/*
 * Shows one card spread with its picture and details, above a bar for liking it, bookmarking it or
 * starting a reading. The spread's id comes from the route, and `useSpreadDetail` holds the loaded
 * data together with `toggle` and `retry`. Both the bar's button and a question picked in
 * `AboutSpread` end in `startReading`, which hands the spread to a master's conversation and
 * reports the use. The bar is there from the first render, so its handlers have to cope with a
 * spread that has not arrived.
 */
import { useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import type { LucideIcon } from 'lucide-react-native';
import Bookmark from 'lucide-react-native/icons/bookmark';
import Heart from 'lucide-react-native/icons/heart';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { openMaster } from '#/features/counsellors/masterTalk';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, touch } from '#/ui/tokens';
import { AboutSpread } from './AboutSpread';
import { useSpreadDetail } from './useSpreadDetail';

export default function CardArrayDetail() {
  // Params can be absent altogether, in which case the id falls back to an empty string.
  const { spreadId = '' } = (useRoute().params ?? {}) as { spreadId?: Id };
  // The key remounts the detail when the id changes, so the data and marks of one spread do not
  // carry over to the next.
  return <CardDetail key={spreadId} spreadId={spreadId} />;
}

function CardDetail({ spreadId }: { spreadId: Id }) {
  const { detail, toggle, retry } = useSpreadDetail(spreadId);

  /** Opens the conversation with this spread; a question is asked there at once. */
  function startReading(question?: string) {
    // Both fields are undefined until the detail has loaded.
    const fixedCard = { spreadName: detail?.spreadName, spreadId: detail?.spreadId };
    // An undefined or empty question spreads to nothing, so the `tarotTabEnterQuestion` key is
    // then missing rather than blank.
    const params = { fixedCard, ...(question && { tarotTabEnterQuestion: question }) };
    // A falsy result ends here, so neither the log nor the analytics count a reading that was not
    // opened.
    if (!openMaster(navigate, detail?.masterInfo, params, 4)) return;
    logger.info(
      `[CardArrayDetail][${question ? 'handleUseQuestionNow' : 'handleUseNow'}]跳转卡牌聊天页`,
      { ...params, masterId: detail?.masterInfo.masterId },
    );
    reportBuryingPoint(
      'card_array_detail',
      question ? { useQuestion: question } : { useCard: fixedCard.spreadName },
    );
  }

  // Presses on the two marks do nothing before the spread is there, because `toggle` returns early
  // without a detail.
  const bar = (
    <View style={styles.bar}>
      <Mark
        label="点赞"
        icon={Heart}
        color={day.danger}
        isSet={Boolean(detail?.isLikes)}
        count={detail?.likesCount}
        onPress={() => toggle('isLikes')}
      />
      <Mark
        label="收藏"
        icon={Bookmark}
        color={day.gold}
        isSet={Boolean(detail?.isCollection)}
        count={detail?.collectionCount}
        onPress={() => toggle('isCollection')}
      />
      <Button title="立即使用" onPress={() => startReading()} style={styles.use} />
    </View>
  );

  // While `retry` is set, the error takes the place of the picture only; the title and the bar
  // stay.
  return (
    <Screen title="牌阵详情" mode="day" scroll bottom={bar}>
      {retry ? (
        <ErrorState onRetry={retry} />
      ) : (
        <Image source={detail?.spreadImage || undefined} style={styles.picture} />
      )}
      {detail && <AboutSpread spread={detail} onQuestion={startReading} />}
    </Screen>
  );
}

interface MarkProps {
  label: string;
  icon: LucideIcon;
  /** Of the icon while the mark is set. */
  color: string;
  isSet: boolean;
  /**
   * Undefined until the spread is loaded; the `minHeight` of the count style keeps the line's room
   * meanwhile.
   */
  count?: Id;
  onPress: () => void;
}

/**
 * The label names what a press will do, so a set mark reads 取消点赞 and an unset one 点赞.
 */
const Mark = ({ label, icon: Icon, color, isSet, count, onPress }: MarkProps) => (
  <Touch label={isSet ? `取消${label}` : label} onPress={onPress} style={styles.mark}>
    <Icon
      size={size(22)}
      strokeWidth={1.6}
      color={isSet ? color : day.second}
      fill={isSet ? color : 'none'}
    />
    <Text size={12} tone="second" number style={styles.count}>
      {count}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  picture: {
    width: '100%',
    aspectRatio: 343 / 240,
    marginTop: size(4),
    borderRadius: radius.hero,
    backgroundColor: day.field,
  },
  bar: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  mark: {
    minWidth: touch + size(4),
    minHeight: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { marginTop: size(3), minHeight: size(15) },
  use: { flex: 1, marginLeft: size(8) },
});
