/*
 * Lays out the seats, in the version for the counsellor or for everybody else, above a centre
 * area, and tells the rest of the room where that centre lies. The position is measured in the
 * window and shared as roomData.centerPoint.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { size, windowSize, windowWidth } from '#/platform/windowSize';
import { BottomContent } from '../centre/BottomContent';
import { ConsultSession } from './ConsultSession';
import { ConsultSessionTeacher } from './ConsultSessionTeacher';

/** The seats, and under them the centre of the room, where shared things show. */
export function BaseConsultSession() {
  const centre = useRef<View>(null);
  const { centerData, showZhanKai, currentMicrophoneProduct } = roomManager.roomData;
  const hasMaterial =
    currentMicrophoneProduct && (roomManager.isHost || roomManager.isCurrentUserOrderHolder());
  // With content the height follows the width: 390 wide gives 440. Without it the rest of the
  // window counts, but at least 250: 844 high gives 360, while 700 would give 216 and so gets 250.
  const height =
    centerData || hasMaterial ? windowWidth + 50 : Math.max(windowSize.height - 484, 250);

  function measure() {
    centre.current?.measureInWindow((_x, top, width, height) => {
      if (!width) return;
      const point = { top: Math.round(top), w: Math.round(width), h: Math.round(height) };
      // Flushing only on a real change keeps a redraw that leads to another measurement from going
      // round for ever.
      if (JSON.stringify(point) === JSON.stringify(roomManager.roomData.centerPoint)) return;
      roomManager.roomData.centerPoint = point;
      roomManager.flush();
    });
  }
  // A browser tells of a new size only, and the first layout falls into the page's way in.
  useEffect(measure, [centerData, showZhanKai]);

  return (
    <View style={[styles.frame, { height }]}>
      {roomManager.identityIsTeacher() ? <ConsultSessionTeacher /> : <ConsultSession />}
      <View ref={centre} collapsable={false} onLayout={measure} style={styles.centre}>
        <BottomContent />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { paddingHorizontal: size(6), gap: size(8) },
  centre: { flex: 1 },
});
