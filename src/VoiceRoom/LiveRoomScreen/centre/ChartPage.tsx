/*
 * Draws the chart of the profiles shared in the centre, as a birth chart or as an astrolabe wheel.
 * Either chart also yields a picture, which goes to `keepPicture` together with the content it was
 * made for. The wheel stays mounted from one content to the next, whereas a birth chart is mounted
 * afresh when its key changes.
 */
import { memo, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Birthday } from '#/features/birthChart/Birthday';
import { RoomAstrolabeComponent } from '#/features/chart/RoomAstrolabeComponent';
import { roomManager } from '#/features/room/roomManager';
import type { CenterData, SharedProfile } from '#/features/room/types';
import { FUNCTION_KEY_CAPTURE_BIRTHDAY_ROOM, FunctionUtils } from '#/navigation/functionUtils';
import { size, windowWidth } from '#/platform/windowSize';
import { TopStatusBarPlaceholder } from '#/ui/safeArea';
import { Text } from '#/ui/Text';
import { SHADE } from '../glass';
import { birthLines, isBirthChart, keepPicture, keyOf } from './content';

/**
 * Leaves 15 on both sides of the centred wheel: a window 390 wide gives 360.
 */
const wheelWidth = windowWidth - 30;

/** The shared profiles' chart in full; with anything else in the centre, a clear view of the room. */
export const ChartPage = memo(function ChartPage({ content }: { content?: CenterData }) {
  const profiles = content?.dangAn;
  if (!profiles) return null;
  const chart = isBirthChart(content) ? (
    // Anew for every content: it draws no second picture of the same profiles.
    <BirthChart key={keyOf(content)} content={content} profiles={profiles} />
  ) : (
    <Wheel content={content} profiles={profiles} />
  );
  // An empty list leaves the shaded page without a chart. The element made above is then not
  // rendered, so `BirthChart` does not reach for a first profile that isn't there.
  return <View style={styles.page}>{profiles.length > 0 && chart}</View>;
});

interface Props {
  content: CenterData;
  profiles: SharedProfile[];
}

/** Stays for the next profiles, with the type and the looks that the counsellor has chosen. */
function Wheel({ content, profiles }: Props) {
  // Compared as text, because a new content brings new arrays even for the same people.
  const people = JSON.stringify(profiles);
  // A ref, since remembering the picture need not draw anything again.
  const drawn = useRef<{ people: string; picture: string }>(undefined);
  // The same profiles once more are no new question, and bring no new picture.
  useEffect(() => {
    // If content B brings the same profiles as content A, the picture drawn for A is handed over
    // for B. With other profiles the texts differ, and B waits for `handleBaseUri`.
    if (drawn.current?.people === people) keepPicture(content, drawn.current.picture);
  }, [content]);

  return (
    <View style={styles.wheel}>
      <RoomAstrolabeComponent
        astrolabeType={profiles.length === 1 ? 'single' : 'combin'}
        astrolabeUser={profiles}
        modelAstrolabeUser={profiles}
        profilesCount={content.profilesCount}
        disableSetting={!roomManager.isHost}
        width={wheelWidth}
        handleBaseUri={(picture) => {
          // Stores the people along with the picture, so that the effect above can tell whether it
          // still fits.
          drawn.current = { people, picture };
          keepPicture(content, picture);
        }}
      />
    </View>
  );
}

function BirthChart({ content, profiles }: Props) {
  // The first line is the heading, the rest stand below it. They describe the first profile only;
  // the page has made sure that there is one.
  const [who, ...places] = birthLines(profiles[0]!);
  // `Birthday` gets the same key as `shotKey`, which links its picture to this callback. The
  // registration is renewed with the content, or a picture would be kept for an earlier one.
  useEffect(
    () =>
      FunctionUtils.register(FUNCTION_KEY_CAPTURE_BIRTHDAY_ROOM, (picture?: string) =>
        keepPicture(content, picture),
      ),
    [content],
  );

  return (
    <>
      <TopStatusBarPlaceholder useIos />
      <ScrollView
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.sheet}
      >
        <View style={styles.person}>
          <Text size={16} bold>
            {who}
          </Text>
          {places.map((line) => (
            <Text key={line} size={13} tone="second">
              {line}
            </Text>
          ))}
        </View>
        <Birthday singleUserParams={profiles} shotKey={FUNCTION_KEY_CAPTURE_BIRTHDAY_ROOM} />
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: SHADE },
  wheel: {
    flex: 1,
    width: wheelWidth,
    alignSelf: 'center',
    marginTop: 50,
    marginBottom: size(76),
    justifyContent: 'center',
  },
  sheet: { paddingHorizontal: size(12), paddingBottom: size(60) },
  person: { gap: size(2), paddingHorizontal: size(4), paddingVertical: size(12) },
});
