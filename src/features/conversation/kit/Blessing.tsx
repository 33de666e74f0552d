/*
 * Shows a motto picture in a card and opens a share popup when it is tapped. The picture on the
 * card comes from `content`, while the popup is given `bigPicUrl`, so a caller has to pass both
 * for the two to match. The popup is mounted with the card and opened through its ref, which is
 * why no state here says whether it is open.
 */
import Share2 from 'lucide-react-native/icons/share-2';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { PopupType, SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { size } from '#/platform/windowSize';
import { BorderRadiusImage } from '#/ui/BorderRadiusImage';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { BubbleCard, Said, textOf } from './parts';
import type { BubbleProps } from './types';

/** The motto that a reading leaves, as a picture to pass on. */
export function Blessing({
  content,
  bigPicUrl = '',
  text = '以下是我送给你的箴言祝福，接受这份祝福并分享它吧！愿它成为你和朋友们的精神指引！',
  blackStyle,
}: BubbleProps & { text?: string }) {
  const sheet = useRef<SharePopupHandle>(null);
  const { onEvaluateInit } = useEvaluate();
  // Nothing happens if the popup is not mounted, because the ref is then null.
  const share = () =>
    sheet.current?.show({
      type: PopupType.IMAGE,
      posterUrl: bigPicUrl,
      // Opening the popup does not start the rating; that waits until the popup calls `onShare`.
      onShare: () => onEvaluateInit(EvaluateType.ShareProverbs),
    });

  return (
    <BubbleCard blackStyle={blackStyle}>
      <Said blackStyle={blackStyle} text={text} />
      <Touch label="分享箴言" onPress={share} style={styles.target}>
        <BorderRadiusImage source={{ uri: textOf(content) }} style={styles.picture} />
        <View style={styles.share}>
          <Share2 size={size(16)} color={day.onAction} strokeWidth={1.8} />
        </View>
      </Touch>
      <SharePopup ref={sheet} />
    </BubbleCard>
  );
}

const styles = StyleSheet.create({
  target: { alignSelf: 'center' },
  picture: { width: size(240), height: size(400), borderRadius: size(12) },
  share: {
    position: 'absolute',
    right: size(12),
    bottom: size(12),
    width: size(32),
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
  },
});
