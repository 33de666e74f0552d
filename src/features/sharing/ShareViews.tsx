/*
 * Draws the two faces of a share sheet: the channels for a link, and a poster above its own row of
 * channels. Both take a list from `channels`, leave out `hideTypes`, and pass the pressed type up
 * unchanged. Neither holds state, so the owner decides which one shows and what closing means.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { AutoSizedImage } from '#/ui/AutoSizedImage';
import { SheetPanel } from '#/ui/Sheet';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';
import { ChannelGrid } from './ChannelGrid';
import { type Channel, shareAppImgList, shareList } from './channels';
import { type ShareOptions, ShareType } from './options';

interface Props {
  hideTypes?: ShareOptions['hideTypes'];
  onPress: (type: ShareType) => void;
  onClose: () => void;
}

/**
 * Without `hidden` the test gives undefined, and every channel stays.
 */
const without = (channels: Channel[], hidden: ShareOptions['hideTypes']) =>
  channels.filter(({ type }) => !hidden?.includes(type));

const liveChannels = [ShareType.WECHAT, ShareType.PENG_YOU_QUAN];

export function LinkView({ hideTypes, onPress, onClose, isLive }: Props & { isLive?: boolean }) {
  const shown = without(shareList, hideTypes);
  // The live limit comes on top of `hideTypes`: with 'wx' hidden, a live room offers 'wx_circle'
  // alone.
  const channels = isLive ? shown.filter(({ type }) => liveChannels.includes(type)) : shown;
  // One to three channels stand in the middle; from four on they start at the row's edge.
  return (
    <SheetPanel title="分享到" onClose={onClose}>
      <ChannelGrid channels={channels} onPress={onPress} centred={channels.length < 4} />
    </SheetPanel>
  );
}

export function PosterView({
  posterUrl,
  hideTypes,
  onPress,
  onClose,
}: Props & { posterUrl?: string }) {
  // With nothing hidden there are six channels, 6 × 68 = 408 wide against the poster's 320, so the
  // row scrolls sideways.
  const channels = (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.rowContent}
    >
      <ChannelGrid channels={without(shareAppImgList, hideTypes)} onPress={onPress} oneRow />
    </ScrollView>
  );
  return (
    <SheetPanel title="分享海报" onClose={onClose} tall bottom={channels}>
      {posterUrl ? (
        <View style={styles.poster}>
          <AutoSizedImage imageUrl={posterUrl} width={size(320)} color={day.action} />
        </View>
      ) : (
        <NoPoster />
      )}
    </SheetPanel>
  );
}

/**
 * Shown when `posterUrl` is undefined or empty; a picture that fails to load does not lead here.
 */
function NoPoster() {
  const theme = useTheme();
  return (
    <View style={styles.empty}>
      <StarRing size={size(96)} color={theme.third} style={styles.faint} />
      <Text tone="second">Oops！生成图片失败</Text>
      <Text tone="second">请稍后重试～</Text>
    </View>
  );
}

/**
 * The negative margin widens the row on both sides, and the equal padding inside sets the first
 * channel back by as much, so channels scroll out to the wider edge.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: -space.margin },
  rowContent: { paddingHorizontal: space.margin },
  poster: { alignSelf: 'center', borderRadius: radius.card, overflow: 'hidden' },
  empty: { alignItems: 'center', gap: size(4), paddingTop: size(140) },
  faint: { opacity: 0.5, marginBottom: size(12) },
});
