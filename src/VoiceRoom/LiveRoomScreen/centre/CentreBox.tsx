import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { Picture } from '#/platform/picture';
import { windowWidth } from '#/platform/windowSize';
import { radius } from '#/ui/tokens';
import { SHADE } from '../glass';
import { CloseCentre } from './CloseCentre';
import { ImCard } from './ImCard';

/** Cards or a photo, and the place that the seat panel leaves free for them. */
function shown() {
  const { centerData, centerPoint } = roomManager.roomData;
  if (!centerData || centerData.dangAn || !centerPoint) return undefined;
  return { ...centerData, ...centerPoint, side: (windowWidth - centerPoint.w) / 2 };
}

/** Lies behind both pages, so it stays in sight when the room's page is pushed aside. */
export function CentreBox() {
  const box = shown();
  if (!box) return null;
  const { taluo, tupian, top, side, w, h } = box;
  return (
    <View style={[styles.box, { top, left: side, width: w, height: h }]}>
      {taluo ? <ImCard seletCards={taluo} /> : null}
      {tupian && (
        <View role="img" aria-label="图片" style={StyleSheet.absoluteFill}>
          <Picture uri={tupian} />
        </View>
      )}
    </View>
  );
}

/** Lies over both pages, where a finger reaches it. */
export function CentreBoxClose() {
  const box = shown();
  if (!box || roomManager.roomData.showMore) return null;
  return <CloseCentre style={{ top: box.top, right: box.side }} />;
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: SHADE,
  },
});
