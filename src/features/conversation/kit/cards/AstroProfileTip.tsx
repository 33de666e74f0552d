/*
 * Shows two boxes, one with the people and one with the kind of chart, for the user to confirm. In
 * a live session the values come from the current selection and each box can be tapped; otherwise
 * they come from what was stored with the message and the boxes are plain. Tapping the people
 * leads to the profile pages, whose answer returns through a callback that sets the chart mode and
 * goes back. Tapping the chart opens a list that answers through the selection callback from the
 * props.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import { keepChartMode } from '#/features/profiles/chartMode';
import type { ArchiveManageParams } from '#/features/profiles/picking';
import { withProfiles } from '#/features/profiles/withProfiles';
import { useWording } from '#/features/settings/useWording';
import { truncateText } from '#/lib/messages';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService, navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { lookOf } from '../look';
import { readsSingleChartsOnly } from '../masters';
import { Divider } from '../parts';
import type { BubbleProps, Themed } from '../types';

/**
 * A missing nickname, null included, becomes empty text before it is shortened.
 */
const formatName = ({ nickname }: { nickname?: string }) => truncateText(nickname ?? '', 2);

/** Whose chart will be read, and which; both can be changed until the reading begins. */
export function AstroProfileTip(props: BubbleProps) {
  const { blackStyle, master, useAstro, astrolabeUserList = [] } = props;
  const { comment } = useWording();
  // Decides both where the values come from and whether they can be changed, so a stored message
  // never gets the handlers that would alter the current selection.
  const isLive = props.sessionType === 'astro';
  const people = (isLive ? astrolabeUserList : props.profiles) ?? [];

  function handleAstrolabeFileBtn() {
    // Exactly one chosen person asks for one again. Nobody chosen counts as two, just as a pair
    // does, which leaves room for either kind of reading.
    const select = astrolabeUserList.length === 1 ? 1 : 2;
    const params: ArchiveManageParams = {
      select,
      selectLimit: readsSingleChartsOnly(master) ? 'single' : 'single_or_combin',
      showTab: true,
      // Runs later, when the profile page reports the choice, and still uses the number fixed at
      // the tap. If two were asked for but the page reports a count of 1, the mode is "single"
      // whatever type it names; if one was asked for, the reported type stands. The mode is handed
      // on before the page is left.
      pageCb({ type, profilesCount }) {
        const mode = select === 2 && profilesCount <= 1 ? 'single' : type;
        props.setAstrolabeMode?.(mode);
        keepChartMode(mode);
        NavigationService.goBack();
      },
    };
    // Replaces the page for entering a profile with the one for choosing. Pushing it on top would
    // make the going back in the callback above end on the entry page instead of the conversation.
    const pickNext = () => NavigationService.replace('ArchiveManage', params);
    // Somebody without any profile has nothing to choose from, so a count of 0 leads to entering
    // one first, with the choice to follow.
    withProfiles(({ profilesCount }) =>
      profilesCount
        ? RoomUtils.push('ArchiveManage', params)
        : navigate('ModifyArchive', { pageCb: pickNext }),
    );
  }

  const handleAstroList = () =>
    navigate('AstroList', {
      astrolabeUserList,
      masterType: master?.masterType,
      useAstro,
      onSelect: props.selectAstro,
    });

  // Two people are written with "+ " between their shortened names. For more than two the box is
  // left without a value.
  return (
    <>
      <Divider blackStyle={blackStyle} />
      <Text style={{ color: lookOf(blackStyle).third }}>
        {`请确认使用以下档案和${comment.astrology}咨询`}
      </Text>
      <View style={styles.boxes}>
        <Choice
          blackStyle={blackStyle}
          title="档案"
          value={people.length <= 2 ? people.map(formatName).join('+ ') : ''}
          onChange={isLive ? handleAstrolabeFileBtn : undefined}
        />
        <Choice
          blackStyle={blackStyle}
          title={comment.astrology}
          value={isLive ? useAstro?.name : props.astroString}
          onChange={isLive ? handleAstroList : undefined}
        />
      </View>
    </>
  );
}

interface ChoiceProps extends Themed {
  title: string;
  value?: string;
  /** Absent once the choice is history. */
  onChange?(): void;
}

/**
 * The handler alone decides the form: with it the box is a touch area 102 high with a line for
 * changing the choice, without it a plain view 72 high. Passing undefined is therefore how a
 * caller makes a box read-only.
 */
function Choice({ blackStyle, title, value, onChange }: ChoiceProps) {
  const look = lookOf(blackStyle);
  const box = [styles.box, { height: size(onChange ? 102 : 72), backgroundColor: look.inset }];
  const words = (
    <>
      <Text size={12} style={{ color: look.second }}>
        {title}
      </Text>
      <Text size={17} serif bold numberOfLines={1} style={{ color: look.text }}>
        {value}
      </Text>
    </>
  );
  if (!onChange) return <View style={box}>{words}</View>;
  return (
    <Touch onPress={onChange} style={box}>
      {words}
      <View style={styles.change}>
        <Text size={12} style={{ color: look.accent }}>
          重新选择
        </Text>
        <ChevronRight size={size(13)} color={look.accent} strokeWidth={2} />
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  boxes: { marginTop: size(10), marginBottom: size(4), flexDirection: 'row', gap: size(8) },
  box: { flex: 1, padding: size(12), borderRadius: size(12), gap: size(3) },
  change: { marginTop: 'auto', flexDirection: 'row', alignItems: 'center' },
});
