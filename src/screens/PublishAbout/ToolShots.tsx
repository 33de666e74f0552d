/*
 * Draws the reading of which a post still wants a picture, in a frame that can be captured by its
 * key. `wantedPicture` decides which of the three drawings is mounted, if one is. Cards and
 * pillars are drawn directly, whereas a chart takes two rounds through the editor state: the
 * astrolabe component hands over a picture, and the frame then shows it. Problems go to `onFail`.
 */
import type { ReactNode } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { BaseBirthday } from '#/features/birthChart/BaseBirthday';
import { RoomAstrolabeComponent } from '#/features/chart/RoomAstrolabeComponent';
import { TaLuoCardView } from '#/features/tarot/TaLuoCardView';
import { FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH } from '#/navigation/functionUtils';
import { inert } from '#/platform/inert';
import { Picture } from '#/platform/picture';
import { size, windowWidth } from '#/platform/windowSize';
import { identityIsTeacher } from '#/session/identity';
import { useAppSelector } from '#/store';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { type EditorProps, ToolType, wantedPicture } from './record';

interface Props extends EditorProps {
  /** There will be no picture. */
  onFail: (text?: string) => void;
}

/** Where a reading is drawn for its picture. The page covers it: what is not drawn cannot be taken. */
export function ToolShots(props: Props) {
  const wanted = wantedPicture(props.state);
  // The key below is made of the people's ids or, without people, of the card numbers: ids 3 and 5
  // give "3,5". When it changes, React unmounts the old drawing and mounts a new one.
  const { dangan, card } = props.state.toolData;
  // Each reading is drawn afresh: a card that stayed from the hand before would not report its load.
  const reading = (dangan?.map(({ id }) => id) ?? card?.map(({ number }) => number))?.join();
  return (
    <View key={reading} style={styles.hidden} {...inert(true)}>
      {wanted === 'chart' && <ToolShotPanView {...props} />}
      {wanted === 'cards' && <ToolShotTarotView {...props} />}
      {wanted === 'pillars' && <ToolShotBirthdayView {...props} />}
    </View>
  );
}

/**
 * Constants outside the component, so the astrolabe component receives the same object on each
 * render.
 */
const NATAL = { name: '本命', type: 'natal' };
const COMPOSITE = { name: '组合盘', type: 'composite' };

function ToolShotPanView({ state: { toolData, dataUrl }, updateState, onFail }: Props) {
  const profilesCount = useAppSelector(({ profiles }) => profiles.profilesCount);
  const { selectTool, dangan = [] } = toolData;
  // The tool decides the heading and colour of the frame, while the number of people decides what
  // the astrolabe component draws. An empty list counts as not single.
  const isOfTwo = selectTool?.type === ToolType.HePan;
  const isSingle = dangan.length === 1;
  // In the first round `dataUrl` is missing and the wheel's place is empty, though it keeps its
  // size. `handleBaseUri` then stores the picture, and the next render puts it into the frame.
  return (
    <>
      <Shot
        captureKey={CaptureKeys.PublishAboutXing}
        backgroundColor={isOfTwo ? '#FBF5FF' : '#F5F5FF'}
      >
        <Heading text={isOfTwo ? '组合盘' : '本命盘'} />
        <View style={styles.wheel}>{dataUrl ? <Picture uri={dataUrl} /> : null}</View>
      </Shot>
      <RoomAstrolabeComponent
        astrolabeType={isSingle ? 'single' : 'combin'}
        initAstrolabe={isSingle ? NATAL : COMPOSITE}
        astrolabeUser={dangan}
        modelAstrolabeUser={dangan}
        profilesCount={profilesCount}
        disableSetting
        width={windowWidth}
        handleBaseUri={(picture) => updateState({ dataUrl: picture })}
        onProblem={onFail}
      />
    </>
  );
}

/**
 * `onLost` is wrapped so that no argument of that callback can reach `onFail` as its text.
 */
const ToolShotTarotView = ({ state, updateState, onFail }: Props) => (
  <Shot captureKey={CaptureKeys.PublishAboutTaLuo} backgroundColor="#F9F5FF">
    <Heading text="卡牌" />
    <TaLuoCardView
      card={state.toolData.card ?? []}
      loadLister
      state={state}
      updateState={updateState}
      onLost={() => onFail()}
    />
  </Shot>
);

/**
 * There is no `Shot` around this one, because `BaseBirthday` takes the capture key itself.
 */
const ToolShotBirthdayView = ({ state, onFail }: Props) => (
  <BaseBirthday
    isTeacher={identityIsTeacher()}
    active
    singleUser={state.toolData.dangan ?? []}
    shotKey={FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH}
    onFail={onFail}
  />
);

/** A screen with coarse pixels would give a picture in which no planet can be read. */
const ZOOM = PixelRatio.get() < 2 ? 1.8 : 1;

interface ShotProps {
  captureKey: CaptureKeys;
  backgroundColor: string;
  children: ReactNode;
}

/**
 * A transform does not change layout, so the frame is enlarged by its own size and the content by
 * the scale, both with `ZOOM`. At a pixel ratio of 1.5 the frame measures `size(200) * 1.8` and
 * its content is drawn 1.8 times as large; at 2 both stay as they are.
 */
const Shot = ({ captureKey, backgroundColor, children }: ShotProps) => (
  <ScreenshotView captureKey={captureKey} style={[styles.shot, { backgroundColor }]}>
    <View style={styles.zoomed}>{children}</View>
  </ScreenshotView>
);

const Heading = ({ text }: { text: string }) => (
  <View style={styles.heading}>
    <View style={styles.rule} />
    <Text size={15} serif bold tone="action">
      {text}
    </Text>
    <View style={styles.rule} />
  </View>
);

/**
 * `hidden` sets nothing but position and width. What hides the drawing is the page, which has to
 * be rendered after it.
 */
const styles = StyleSheet.create({
  hidden: { position: 'absolute', top: 0, left: 0, width: windowWidth },
  shot: { width: size(200) * ZOOM, height: size(200) * ZOOM, justifyContent: 'center' },
  zoomed: { alignItems: 'center', transform: [{ scale: ZOOM }] },
  wheel: { width: size(132), height: size(132) },
  heading: {
    height: size(22),
    marginBottom: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
  rule: { width: size(10), height: 1, backgroundColor: day.gold },
});
