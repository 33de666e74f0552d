/*
 * Shows the card of the room's counsellor on a `PersonSheet`, with a complaint in the corner and
 * buttons for the homepage and for following. What it draws comes from `roomManager.roomData`, and
 * the component keeps no state of its own: closing writes a flag there. `Figures` fills the middle
 * of the card once a profile is present.
 */
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorBrief } from '#/api/counsellors';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';
import { CornerAction, Divider, PersonSheet, SheetButton } from './PersonSheet';

const close = () => roomManager.set({ showExpertDetail: false });

/** The card of the room's counsellor. */
export function ExpertDetailComponent() {
  const { showExpertDetail, userProfile: brief, isFollow } = roomManager.roomData;
  const masterUserId = roomManager.hostUserid ?? '';
  // The flag alone does not open the card: without a profile it stays shut, and no exposure is
  // reported for an empty one.
  const visible = Boolean(showExpertDetail && brief);
  // Depends on `visible` alone, so an opening counts once however often the room redraws
  // meanwhile.
  useEffect(() => {
    if (visible) reportBuryingPoint('counselor_card_exposure', { counselor_id: masterUserId });
  }, [visible]);

  const complain = () => roomManager.navigate('ConsultantComplaint', { masterUserId });
  // Clears the flag before the push, so that the card is not still open when the user comes back
  // to the room.
  const openPage = () => {
    close();
    RoomUtils.push('TalentIndex', { masterUserId });
    reportBuryingPoint('counselor_card_homepage_click', { counselor_id: masterUserId });
  };
  const follow = () => {
    // `isFollow` is the state before the tap, so its opposite is reported: somebody not yet
    // following sends `follow: true`.
    reportBuryingPoint('counselor_card_follow_click', { follow: !isFollow });
    return roomManager.follow(masterUserId);
  };

  return (
    <PersonSheet
      visible={visible}
      onClose={close}
      avatar={brief?.avatar}
      avatarSize={64}
      name={brief?.nickname}
      nameSize={18}
      corner={<CornerAction title="投诉" onPress={complain} />}
      buttons={
        <>
          <SheetButton title="ta的主页" onPress={openPage} />
          <SheetButton title={isFollow ? '已关注' : '关注'} strong={!isFollow} onPress={follow} />
        </>
      }
    >
      {brief && <Figures {...brief} />}
    </PersonSheet>
  );
}

/**
 * Missing fans, days and links read as 0, but a missing score stays blank, because 0.0 would look
 * like a real rating. A score of 4.86 is shown as 4.9. Each entry of `fields` is its own key, so
 * the entries have to differ from one another.
 */
function Figures({ fansNum, entryDay, score, connectionCount, fields, ...brief }: CounselorBrief) {
  const level = brief.counselorLevelPriceVO?.levelNamePic;
  return (
    <>
      <Text size={12} tone="second">{`${fansNum ?? 0} 粉丝 | 已入驻 ${entryDay ?? 0} 天`}</Text>
      <View style={styles.strip}>
        {level ? <Image source={level} contentFit="contain" style={styles.level} /> : null}
        <Text>
          评分 <Figure>{score == null ? '' : Number(score).toFixed(1)}</Figure>
        </Text>
        <Divider />
        <Text>
          近期连麦 <Figure>{`${connectionCount ?? 0}`}</Figure> 次
        </Text>
      </View>
      <View style={styles.fields}>
        {fields?.map((field) => (
          <Text key={field} size={12} tone="second" style={styles.field}>
            {field}
          </Text>
        ))}
      </View>
    </>
  );
}

const Figure = ({ children }: { children: string }) => (
  <Text size={17} number tone="action">
    {children}
  </Text>
);

/**
 * `strip` stretches over the full width although the sheet centres its children; `fields` wraps on
 * to further rows when the labels do not fit in one.
 */
const styles = StyleSheet.create({
  strip: {
    alignSelf: 'stretch',
    height: size(48),
    marginVertical: size(6),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size(14),
    backgroundColor: day.chosen,
  },
  level: { width: size(50), height: size(18), marginRight: size(10) },
  fields: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: size(8) },
  field: {
    paddingHorizontal: size(10),
    paddingVertical: size(3),
    borderRadius: size(6),
    overflow: 'hidden',
    backgroundColor: day.raised,
  },
});
