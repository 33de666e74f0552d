/*
 * Shows a finished wheel picture and lays invisible touch areas over its labels. The picture, its
 * logo, the touch areas and the message or spinner are stacked as layers in one box. A tap stores
 * the label's entry in state, which opens the info box; closing clears it. Until a wheel is drawn,
 * an older picture or a faint ring fills its place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { LoadingSpinner, useLook } from './controls';
import type { Look } from './controls/types';
import type { Anchors } from './drawing';
import { InfoBox, type Tapped } from './InfoBox';
import type { DrawnChart } from './surface';

interface Props {
  style?: Look;
  /** Of the square that it stands in, and of the wheel itself. */
  width: number;
  side: number;
  /**
   * Carries the picture together with the places of its labels, so the two always belong to the
   * same drawing.
   */
  drawn?: DrawnChart;
  /** Stays in sight while the next one loads. */
  oldPicture?: string;
  /** Why there is no wheel, and what to press then. */
  problem?: { text: string; action: string; onPress: () => void };
  fontStyle: string;
}

/** The wheel as a picture, with something to tap over each of its labels. */
export function ChartWheel(props: Props) {
  const { width, side, drawn, oldPicture, problem, fontStyle } = props;
  const look = useLook(props.style);
  const [tapped, setTapped] = useState<Tapped>();
  // A new wheel replaces the old picture at once. The old one never gets touch areas, because
  // these depend on drawn.
  const picture = drawn?.picture ?? oldPicture;
  // Shared by the picture and the layer for messages, so that both cover the same area.
  const square = { width: side, height: side };

  return (
    <View style={[styles.box, { width: width - MARGIN, height: width }]}>
      <View role="img" aria-label={drawn ? '星盘' : undefined} style={[styles.layer, square]}>
        {picture ? <Picture uri={picture} /> : <StarRing size={side} style={styles.faint} />}
      </View>
      {drawn && <Labels anchors={drawn} onTap={setTapped} />}
      <View pointerEvents="none" style={[styles.logo, { left: width / 2 }]}>
        <Picture uri={settings.CHART_LOGO} />
      </View>
      {!drawn && (
        <View style={[styles.layer, styles.middle, square]}>
          {problem ? (
            <>
              <Text center role="alert" style={[styles.problem, { color: look.time }]}>
                {problem.text}
              </Text>
              <Button title={problem.action} look="outline" onPress={problem.onPress} />
            </>
          ) : (
            <LoadingSpinner color={look.spinner} />
          )}
        </View>
      )}
      <InfoBox tapped={tapped} fontStyle={fontStyle} onClose={() => setTapped(undefined)} />
    </View>
  );
}

interface LabelsProps {
  anchors: Anchors;
  onTap: (tapped: Tapped) => void;
}

/** Where two lie over each other, the later one is tapped. */
function Labels({ anchors, onTap }: LabelsProps) {
  // The order of the lists below is the order of stacking: planets lie lowest, then houses, then
  // big periods, with small ones on top. Reordering them changes which label a tap reaches where
  // two overlap.
  const { planet, planet_second, house, developed_big, developed_small } = anchors;
  const tappable = [
    ...[...planet, ...planet_second].map((entry) => ({
      label: entry.planet_chinese,
      tapped: { type: 'planet', entry } as const,
    })),
    ...house.map((entry) => ({
      label: `${entry.house_id}宫`,
      tapped: { type: 'house', entry } as const,
    })),
    ...developed_big.map((entry) => ({
      label: `${entry.big_chinese}大运`,
      tapped: { type: 'big', entry } as const,
    })),
    ...developed_small.map((entry) => ({
      label: `${entry.big_chinese}大运${entry.showbig ? ` ${entry.planet_chinese}小运` : ''}`,
      tapped: { type: 'small', entry } as const,
    })),
  ];
  // The index is enough as a key, since the areas keep no state of their own.
  return tappable.map(({ label, tapped }, index) => {
    // Measured from the top left corner of the box, where the picture starts too; an offset given
    // to only one of them would part labels and touch areas.
    const { z_x: x, z_y: y } = tapped.entry;
    // Centres the area of 12 by 18 on the label: x 100 and y 50 give left 94 and top 41. The 6 and
    // 9 are half of the size in styles.label and must change with it. An entry without a place
    // stays at the corner, left 0 and top 0.
    const place = x === undefined || y === undefined ? {} : { left: x - 6, top: y - 9 };
    return (
      <Touch
        key={index}
        label={label}
        onPress={() => onTap(tapped)}
        style={[styles.label, place]}
      />
    );
  });
}

/**
 * Taken off the box's width and added as its left margin, so both together fill the given width:
 * 367 + 8 = 375.
 */
const MARGIN = 8;

const styles = StyleSheet.create({
  box: { marginLeft: MARGIN },
  layer: { position: 'absolute', left: 0, top: 0 },
  faint: { opacity: 0.25 },
  label: { position: 'absolute', left: 0, top: 0, width: 12, height: 18 },
  logo: {
    position: 'absolute',
    bottom: size(115),
    marginLeft: size(-50),
    width: size(86),
    height: size(20),
  },
  middle: { alignItems: 'center', justifyContent: 'center', gap: size(12) },
  problem: { maxWidth: size(200) },
});
