/*
 * Shows a sideways row of consultants for one skill, with a button below that leads to more.
 * `useConsultants` supplies the mixed list and `useMasterTalk` the action for a master; a
 * counsellor goes through `reach` instead. The same skill number steers the list, the talk, the
 * analytics and the labels behind the button. The palette is fixed for everything inside, so the
 * strip can differ from its page.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import { paper } from '#/features/birthChart/palette';
import { roomManager } from '#/features/room/roomManager';
import { NavigationService } from '#/navigation/service';
import { DragScrollView } from '#/platform/dragScroll';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { FixedTheme, useTheme } from '#/ui/theme';
import { day, night, type Palette, space, touch } from '#/ui/tokens';
import { ConsultantCard } from './ConsultantCard';
import { openPrivateChat } from './privateChat';
import { type SkillNumber, skills } from './skills';
import { useConsultants } from './useConsultants';
import { useMasterTalk } from './useMasterTalk';

interface Props {
  skills: SkillNumber;
  /** Without one the strip looks like its page. */
  theme?: 'dark' | 'black' | 'white' | 'light' | 'yellow';
}

/**
 * As a `Record` over the names in `Props`, it stops compiling when a theme is added there without
 * a palette here.
 */
const looks: Record<NonNullable<Props['theme']>, Palette> = {
  dark: night,
  black: night,
  white: night,
  light: day,
  yellow: paper,
};

/** Masters and counsellors of a skill side by side, and the way to more of them. */
export function DepthConsultation({ skills: skill, theme }: Props) {
  // Read outside `FixedTheme`, so it is the page's palette, handed on unchanged when no `theme` is
  // given.
  const own = useTheme();
  // Undefined until there is something to show; meanwhile the row keeps a minimum height, so the
  // button below doesn't jump when the cards come.
  const consultants = useConsultants(skill);
  const talkTo = useMasterTalk(skill);

  return (
    <FixedTheme value={theme ? looks[theme] : own}>
      <View style={styles.title}>
        <SectionTitle title="深度咨询" />
      </View>
      <DragScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={!consultants && styles.waiting}
        contentContainerStyle={styles.row}
      >
        {consultants?.map((item, index) => (
          <ConsultantCard
            key={index}
            item={item}
            isFirst={index === 0}
            onPress={() => ('counselor' in item ? reach(item, skill) : talkTo(item))}
          />
        ))}
      </DragScrollView>
      <MoreButton onPress={() => openMore(skill)} />
    </FixedTheme>
  );
}

function MoreButton({ onPress }: { onPress: () => void }) {
  // Asked below `FixedTheme`, so it yields the strip's palette. Read in `DepthConsultation` it
  // would be the page's.
  const theme = useTheme();
  return (
    <Touch onPress={onPress} style={[styles.more, { backgroundColor: theme.card }]}>
      <Text bold>更多咨询师</Text>
      <Glyph name="forward" size={size(14)} />
    </Touch>
  );
}

/** Back to the tabs in one step, so that no other one shows on the way. */
const openMore = (skill: SkillNumber) =>
  NavigationService.navigate('TabNavigator', {
    screen: 'LiveBroadcast',
    params: { tab: 'consultation', labels: [...skills[skill].more] },
  });

/** Into the counsellor's room while they are live, else into the chat with them. */
function reach({ counselor, live }: CounselorLiveItem, skill: SkillNumber) {
  // Reported before either way is taken, so the tap counts even if no room or chat opens. `||`
  // also passes over a `userId` of 0 or an empty one.
  reportBuryingPoint('tarot_page_counselor_click', {
    counselor_id: counselor.userId || counselor.yxUserId,
    scene: skill,
  });
  if (live) roomManager.goRoom(live.liveId);
  else openPrivateChat(counselor);
}

const styles = StyleSheet.create({
  title: { marginHorizontal: space.margin },
  row: { gap: size(10), paddingHorizontal: space.margin },
  // As high as the cards to come.
  waiting: { minHeight: size(144) },
  more: {
    height: touch,
    marginTop: space.gap,
    marginHorizontal: space.margin,
    borderRadius: touch / 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
});
