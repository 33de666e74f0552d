/*
 * Shows the backgrounds on offer as a sideways row of radio frames in a sheet. A tap only reports
 * the frame's index; the mark moves once the parent passes the matching URL back as
 * `currBgImgUrl`. On opening, the row scrolls to the frame in use.
 */
import { useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { DragScrollView } from '#/platform/dragScroll';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Sheet } from '#/ui/Sheet';
import { Touch } from '#/ui/Touch';
import { day, night, space } from '#/ui/tokens';

interface Props {
  isVisible: boolean;
  currBgImgUrl: string;
  bgImgUrlList: string[];
  onClose: () => void;
  onSuccess: (index: number) => void;
}

/**
 * The frame style and the scroll offset are both built from these two, which keeps them in step.
 */
const FRAME_WIDTH = 98;
const GAP = 8;

/** Stays open after a choice, and dims nothing: the page behind it shows the picture at once. */
export function ChooseBackgroundImage({
  isVisible,
  currBgImgUrl,
  bgImgUrlList,
  onClose,
  onSuccess,
}: Props) {
  const row = useRef<ScrollView>(null);
  // -1 when the current URL is not in the list: no frame is checked then, and the row stays where
  // it is.
  const selected = bgImgUrlList.indexOf(currBgImgUrl);

  // Follows `isVisible` alone, so a tap while the sheet is open does not move the row. Index 3
  // scrolls to size(3 * (98 + 8)) = size(318).
  useEffect(() => {
    if (!isVisible || selected < 0) return;
    // The row is laid out by then.
    const timer = setTimeout(
      () => row.current?.scrollTo({ x: size(selected * (FRAME_WIDTH + GAP)), animated: true }),
      200,
    );
    // Closing within the 200 ms cancels the scroll.
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    <Sheet visible={isVisible} title="直播间背景" onClose={onClose} backdropOpacity={0.001}>
      <DragScrollView
        ref={row}
        horizontal
        role="radiogroup"
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.frames}
      >
        {bgImgUrlList.map((uri, index) => (
          <Touch
            key={uri}
            role="radio"
            label={`背景 ${index + 1}`}
            aria-checked={index === selected}
            onPress={() => onSuccess(index)}
            style={[styles.frame, index === selected && styles.selected]}
          >
            <View style={styles.picture}>
              <Picture uri={uri} fit="cover" />
            </View>
          </Touch>
        ))}
      </DragScrollView>
    </Sheet>
  );
}

/**
 * A frame has its border even when not chosen, in another colour, so a choice shifts no layout.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: -space.margin },
  frames: { gap: size(GAP), paddingHorizontal: space.margin },
  frame: {
    width: size(FRAME_WIDTH),
    height: size(148),
    borderRadius: size(14),
    borderWidth: 2,
    borderColor: day.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: day.action },
  picture: {
    width: size(90),
    height: size(140),
    borderRadius: size(10),
    overflow: 'hidden',
    backgroundColor: night.card,
  },
});
