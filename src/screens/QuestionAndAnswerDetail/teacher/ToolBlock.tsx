/*
 * Shows the material for an answer according to the type of consultation. Tarot gets its card
 * straight from `toolInfo`, while the types that rest on profiles get a bar of these and, for
 * some, a chart below it. A tap on a profile in the bar opens a drawer with its details, and that
 * choice is the only state kept here. The picture of an astrolabe goes up to the parent through
 * `handleBaseUri`.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ArchiveProfile } from '#/api/profiles';
import { TYPE_ENUM } from '#/api/questionRecords';
import { Birthday } from '#/features/birthChart/Birthday';
import { AstrolabeCard } from '#/features/questions/subject/AstrolabeCard';
import { InfoCard } from '#/features/questions/subject/InfoCard';
import { UserInfoDrawer } from '#/features/questions/subject/UserInfoDrawer';
import { UserProfileBar } from '#/features/questions/subject/UserProfileBar';
import type { QuestionDetailState } from '#/features/questions/useQuestionDetail';
import { size } from '#/platform/windowSize';
import { space } from '#/ui/tokens';

interface Props extends Pick<QuestionDetailState, 'consultType' | 'toolInfo'> {
  /** Gets the picture of a chart. */
  handleBaseUri: (picture: string) => void;
}

/** What the answer is read from: the drawn cards, or the asker's profiles with their chart. */
export const ToolBlock = memo(({ consultType, toolInfo, handleBaseUri }: Props) => {
  // Both states must stay above the early returns, since React needs the same hooks at each render
  // and the type may change once the question has loaded.
  const [profile, setProfile] = useState<ArchiveProfile>();
  const [isDrawerShown, showDrawer] = useState(false);

  if (consultType === TYPE_ENUM.EmotionalCounseling) return null;
  if (consultType === TYPE_ENUM.TAROT) return <InfoCard type={consultType} toolInfo={toolInfo} />;

  // May be missing, as `toolInfo` can be empty before the question has loaded.
  const profiles = toolInfo.profiles;
  // Without the asker's profiles a chart would fall back on the counsellor's own.
  if (!profiles?.length) return null;

  // Stores the profile along with opening the drawer, so that it does not open on the one chosen
  // before. The profile is kept after closing.
  function show(chosen: ArchiveProfile) {
    setProfile(chosen);
    showDrawer(true);
  }
  // ASTRO and COMBIN add the astrolabe and BIRTHDAY the pillars. Any other type that comes this
  // far shows the bar and the drawer alone.
  return (
    <>
      <UserProfileBar profiles={profiles} onUserInfoShow={show} />
      {(consultType === TYPE_ENUM.ASTRO || consultType === TYPE_ENUM.COMBIN) && (
        <View style={styles.chart}>
          <AstrolabeCard type={consultType} profiles={profiles} handleBaseUri={handleBaseUri} />
        </View>
      )}
      {consultType === TYPE_ENUM.BIRTHDAY && (
        <View style={styles.pillars}>
          <Birthday isTeacher singleUserParams={profiles} birthdayStyle="colorful" />
        </View>
      )}
      <UserInfoDrawer visible={isDrawerShown} userProfile={profile} onClose={showDrawer} />
    </>
  );
});

const styles = StyleSheet.create({
  chart: { paddingTop: size(8) },
  pillars: { paddingTop: size(8), paddingBottom: size(16), paddingHorizontal: space.margin },
});
