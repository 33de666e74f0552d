/*
 * Leads a visitor through pictures that lie side by side in a strip, which slides left by one
 * screen width at a tap. `offset` moves the strip, while `page` picks the button's caption and
 * tells when the end is reached. The last tap runs `finish`, which hides the guide, tells the
 * server and hands control back to `roomManager`.
 */
import { useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { liveUserGuideFinish } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import { Picture } from '#/platform/picture';
import { size, windowSize } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { imgUrl } from '#/ui/ImgSquare';
import { LuMiModal } from '#/ui/LuMiModal';
import { nativeDriver } from '#/ui/styling';
import { fade, night } from '#/ui/tokens';

const pages = [
  {
    picture: `${settings.PICTURE_HOST}/live/guide/1.png`,
    label: '和咨询师连麦聊聊',
    button: '如何连麦？',
  },
  {
    picture: `${settings.PICTURE_HOST}/live/guide/2.png`,
    label: '点击底部按钮申请',
    button: '下一步',
  },
  { picture: imgUrl(29, 'jpeg'), label: '上麦之后', button: '开始体验' },
];

function finish() {
  // Hidden before the request is sent, so a slow network does not hold the visitor here.
  roomManager.set({ showGuiding: false });
  // At worst the guide shows once more.
  liveUserGuideFinish(roomManager.liveId ?? '').catch(() => {});
  // Not chained to the request: it runs whether or not that succeeds.
  roomManager.guidingEnd();
}

/** Three pages for somebody's first visit to a room; only its last button ends it. */
export function GuidingModal() {
  const [page, setPage] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;
  // Negative infinity lets the first tap through.
  const lastTap = useRef(Number.NEGATIVE_INFINITY);

  const next = () => {
    // Longer than the slide of 300 ms, so `page` has moved on before another tap counts. A tap
    // during the slide would still see the old page and aim at the same place.
    if (Date.now() - lastTap.current < 500) return;
    lastTap.current = Date.now();
    if (page === pages.length - 1) return finish();
    // On a screen 400 wide the strip goes to -400, then to -800. The caption changes only after
    // the slide, together with `page`.
    Animated.timing(offset, {
      toValue: -(page + 1) * windowSize.width,
      duration: 300,
      useNativeDriver: nativeDriver,
    }).start(() => setPage(page + 1));
  };

  return (
    <LuMiModal
      visible={roomManager.roomData.showGuiding}
      animationIn="zoomIn"
      animationOut="zoomOut"
      backdropOpacity={0.7}
    >
      <View style={styles.window}>
        <Animated.View style={[styles.strip, { transform: [{ translateX: offset }] }]}>
          {pages.map(({ picture, label }, index) => (
            <View key={picture} style={styles.page} aria-hidden={index !== page}>
              <View role="img" aria-label={label} style={styles.picture}>
                <Picture uri={picture} fit="cover" />
              </View>
            </View>
          ))}
        </Animated.View>
      </View>
      <Button title={pages[page]?.button ?? ''} onPress={next} style={styles.button} />
    </LuMiModal>
  );
}

/**
 * `window` is one screen wide and cuts off the neighbours; `strip` is as wide as all the pages
 * together.
 */
const styles = StyleSheet.create({
  window: { width: windowSize.width, overflow: 'hidden' },
  strip: { flexDirection: 'row', width: windowSize.width * pages.length },
  page: { width: windowSize.width, alignItems: 'center' },
  picture: {
    width: size(320),
    height: size(320),
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: fade(night.gold, 0.3),
    borderRadius: size(16),
    backgroundColor: night.card,
  },
  button: { width: size(192), marginTop: size(24) },
});
