/*
 * Shows the reading of the daily card in a sheet over the current page: face, name, orientation,
 * date, text and suggested questions. openLuck puts the sheet into an overlay, with the card and
 * the share action given by the caller. Sharing goes back to that caller, while a tapped question
 * closes the sheet and carries its text into a tarot session.
 */
import { Image } from 'expo-image';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { goBack, openOverlay } from '#/navigation/overlay';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';
import { Html } from '#/ui/Html';
import { SheetPanel } from '#/ui/Sheet';
import { StarRing } from '#/ui/StarRing';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, radius } from '#/ui/tokens';
import { type DailyCard, orientationOf, replaceName } from './dailyCard';

interface Props {
  todayLuckObj: DailyCard;
  onShare: () => void;
}

/**
 * Both addresses are put together once, when the module loads, so a later change of the hosts in
 * settings would not reach them.
 */
const shareIcon = `${settings.PICTURE_HOST}/tarot/tarot/tarot_share.png`;
const arrow = `${settings.FLAT_PICTURE_HOST}/2492915884_9ptmmg3u.png`;

/** Opens what the card of the day says, over the current page. */
export function openLuck(todayLuckObj: DailyCard, onShare: () => void) {
  // The element keeps the card it was given here; a card loaded later does not change a sheet that
  // is already open.
  openOverlay({
    children: <LuckCardDetailModel todayLuckObj={todayLuckObj} onShare={onShare} />,
    name: 'Luck',
  });
}

/**
 * Day colours hold in either theme: the styles below take them straight from the day tokens, and
 * the Theme around the sheet makes the toned texts match.
 */
export function LuckCardDetailModel({ todayLuckObj, onShare }: Props) {
  const { cardName, cardUrl, dateStr, cardInterpretation, relationQuestion } = todayLuckObj;

  // Does not close the sheet itself; what happens next is up to onShare.
  function handleShare() {
    reportBuryingPoint('share_click', { name: '点击卡片后-卡片详情里面的分享' });
    onShare();
  }
  function handleTarotQuestion(tarotTabEnterQuestion: string) {
    // The sheet goes first, whichever branch follows, so the session is not opened beneath it and
    // the toast appears over the page.
    goBack();
    const master = todayLuckObj.masterInfoVO;
    // A missing master and an empty id end up in the same branch: the session needs an id to open,
    // so the user is only asked to try again.
    if (master?.masterId) {
      // The tapped question travels as a parameter next to the master, so the session gets both in
      // one step.
      navigate('TarotSession', { masterId: master.masterId, tarotTabEnterQuestion, master });
    } else {
      logger.info('大师masterId为空8', master?.masterId);
      showToast('操作太快了，请重试');
    }
  }

  // The card's name is shown in two pieces: "逆位 圣杯三" gives the heading 圣杯三 and the pill 逆位. A
  // missing interpretation becomes an empty text, and without questions the frame below the title
  // stays empty. Questions serve as their own keys, so they must differ from one another. The
  // divider stands before every question but the first: three questions get two lines.
  return (
    <Theme mode="day">
      <View style={styles.area}>
        <TapOutside onPress={goBack} />
        <SheetPanel title="" onClose={goBack} tall>
          <View style={styles.card}>
            <StarRing size={size(420)} turn={240} style={styles.ring} />
            <Image
              source={cardUrl}
              contentFit="contain"
              cachePolicy="memory-disk"
              style={styles.face}
            />
          </View>
          <View style={styles.name}>
            <Text size={28} serif bold role="heading">
              {replaceName(cardName)}
            </Text>
            <View style={styles.pill}>
              <Text size={12} tone="gold">
                {orientationOf(cardName)}
              </Text>
            </View>
          </View>
          <Text number center tone="third" size={14}>
            {dateStr}
          </Text>
          <Html html={cardInterpretation ?? ''} textStyle={styles.reading} style={styles.texts} />
          <Touch onPress={handleShare} style={styles.share}>
            <Image source={shareIcon} style={styles.icon} />
            <Text size={16} bold tone="onAction">
              分享
            </Text>
          </Touch>
          <View style={styles.line} />
          <Text size={17} bold role="heading" style={styles.title}>
            你可能想问：
          </Text>
          <View style={styles.questions}>
            {relationQuestion?.map((question, index) => (
              <Fragment key={question}>
                {index > 0 && <View style={styles.divider} />}
                <Touch onPress={() => handleTarotQuestion(question)} style={styles.question}>
                  <Text numberOfLines={2} style={styles.grow}>
                    {question}
                  </Text>
                  <Image source={arrow} style={styles.arrow} />
                </Touch>
              </Fragment>
            ))}
          </View>
        </SheetPanel>
      </View>
    </Theme>
  );
}

/**
 * The area pushes the sheet to the bottom. The ring is out of the flow, so the face alone (280 by
 * 420) sets the height of the card's block, and a change to the ring moves nothing below it. The
 * share button's radius of 26 is half its height, which keeps the ends round; change the two
 * together.
 */
const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: 'flex-end' },
  card: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', opacity: 0.35 },
  face: { width: size(280), height: size(420) },
  name: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(10),
    marginTop: size(16),
  },
  pill: {
    borderWidth: 1,
    borderColor: day.gold,
    borderRadius: size(12),
    paddingHorizontal: size(10),
    paddingVertical: size(2),
  },
  texts: { marginTop: size(16) },
  reading: { fontSize: size(16), lineHeight: size(24), color: 'rgba(0, 0, 0, 0.6)' },
  share: {
    width: size(240),
    height: size(52),
    borderRadius: size(26),
    marginVertical: size(24),
    flexDirection: 'row',
    gap: size(8),
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
  icon: { width: size(18), height: size(18) },
  line: { height: 1, backgroundColor: day.line },
  title: { marginTop: size(20), marginBottom: size(12) },
  questions: { borderWidth: 1, borderColor: day.line, borderRadius: radius.card },
  question: {
    height: size(64),
    paddingHorizontal: size(16),
    flexDirection: 'row',
    gap: size(12),
    alignItems: 'center',
  },
  grow: { flex: 1 },
  divider: { height: 1, marginHorizontal: size(16), backgroundColor: day.line },
  arrow: { width: size(16), height: size(16) },
});
