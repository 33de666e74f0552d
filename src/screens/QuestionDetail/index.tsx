/*
 * Draws one finished reading as a scrolling page, with a picture that can be opened large and a
 * button that shares it. What it draws needs no request. Pressing the share button asks the server
 * for a share picture, hands the reply to the share panel, and from that panel's callback starts
 * the rating flow. Without an item in the route, the page is no more than its title.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import Share2 from 'lucide-react-native/icons/share-2';
import ZoomIn from 'lucide-react-native/icons/zoom-in';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tarotTabHistoryDetailDraw } from '#/api/tarot';
import type { AiHistoryItem } from '#/features/conversation/aiHistoryItem';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { onSharePlane } from '#/features/sharing/Share';
import { headOf } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Html } from '#/ui/Html';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, night, radius, touch } from '#/ui/tokens';
import { PictureViewer } from './PictureViewer';

/**
 * The value of `consultType` that moves the crop of the picture off centre, to `cardsInSight`.
 */
const TAROT = 1;
/** The picture of a draw is tall, with its cards in the upper half. */
const cardsInSight = { left: '50%', top: '30%' };

/**
 * The length counts UTF-16 units, so an emoji may count as two or more. A name of 12 stays whole;
 * one of 13 goes through `headOf` and gains the dots.
 */
const shortName = (name: string) => (name.length > 12 ? `${headOf(name, 12)}...` : name);

/** One past reading of an AI master. All that it shows comes with the route. */
export default function QuestionDetail() {
  // The params or the item within them may be missing, and both cases end in the early return
  // below.
  const item = useRoute<RouteProp<{ page?: { item?: AiHistoryItem } }>>().params?.item;
  const navigation = useNavigation();
  const { onEvaluateInit } = useEvaluate();
  const [isViewing, setIsViewing] = useState(false);
  // Stays below the hooks, because React needs the same hooks called on every render, with or
  // without an item.
  if (!item) return <Screen title="提问详情" />;

  const share = async () => {
    const reply = await tarotTabHistoryDetailDraw({ sessionId: item.sessionId ?? '' });
    // The user may have left the page, or opened another over it, while the request ran; then
    // neither the toast nor the share panel may appear.
    if (!navigation.isFocused()) return;
    // A reply without content counts as a failure too, since the content becomes the address of
    // the poster.
    if (!reply?.content) return showToast('分享失败,请重试');
    onSharePlane({
      type: 'image',
      posterUrl: reply.content,
      onShare: () => onEvaluateInit(EvaluateType.ChatRecordShare),
    });
  };

  // The magnifier and its touch area stay when there is no picture, but the press then sets
  // `isViewing` to false, so the viewer remains shut. Line breaks in the answer become `<br>`, as
  // HTML would otherwise fold them into spaces.
  return (
    <Screen title="提问详情" scroll>
      <View style={styles.page}>
        <Text size={12} tone="third">
          {item.dateStr}
        </Text>
        <Text size={20} bold serif>
          {item.question}
        </Text>
        {item.profilesList?.map(({ profileAvatar, nickname, sex, constellation }, index) => (
          <View key={index} style={styles.line}>
            <Avatar round size={28} uri={profileAvatar} name={nickname} />
            <Text bold>{shortName(nickname ?? '')}</Text>
            <Text tone="second">{sex}</Text>
            <Text tone="second">{constellation}</Text>
          </View>
        ))}
        <Touch
          label="查看大图"
          onPress={() => setIsViewing(Boolean(item.pic))}
          style={item.pic ? styles.picture : styles.noPicture}
        >
          {item.pic ? (
            <Image
              source={item.pic}
              contentPosition={item.consultType === TAROT ? cardsInSight : 'center'}
              style={StyleSheet.absoluteFill}
            />
          ) : null}
          <View style={styles.magnifier}>
            <ZoomIn size={size(16)} color={day.onAction} strokeWidth={1.8} />
          </View>
        </Touch>
        <Html html={(item.answer ?? '').replaceAll('\n', '<br>')} textStyle={styles.answer} />
        <Touch onPress={share} style={[styles.line, styles.share]}>
          <Share2 size={size(18)} color={day.onAction} strokeWidth={1.8} />
          <Text size={16} bold tone="onAction">
            分享
          </Text>
        </Touch>
      </View>
      <PictureViewer uri={item.pic ?? ''} visible={isViewing} onClose={() => setIsViewing(false)} />
    </Screen>
  );
}

/**
 * The image fills its box absolutely and so adds no height of its own: `picture` needs the fixed
 * height, and `overflow` cuts the image to the rounded corners.
 */
const styles = StyleSheet.create({
  page: { gap: size(12), paddingTop: size(12) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  picture: {
    height: size(240),
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: night.page,
  },
  noPicture: { height: touch },
  magnifier: {
    position: 'absolute',
    right: size(8),
    bottom: size(8),
    padding: size(6),
    borderRadius: size(14),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  answer: { fontSize: size(16), lineHeight: size(24) },
  share: {
    alignSelf: 'center',
    justifyContent: 'center',
    width: size(168),
    height: size(48),
    marginTop: size(12),
    borderRadius: size(24),
    backgroundColor: day.action,
  },
});
