/*
 * Holds the parts of a birth chart conversation: the pillars, the profile to be confirmed, a
 * button for choosing another profile and a referral to another master. They are independent of
 * each other and share the box styles and the small drawing helpers. Those that depend on a record
 * draw nothing when it is missing. Text inside the boxes has fixed paper colours, while the line
 * above the profile follows the theme of the conversation.
 */
import { StyleSheet, View } from 'react-native';
import type { MasterInfo } from '#/api/masters';
import { dizhiColor, tianganColor } from '#/features/birthChart/fiveElements';
import { useHandleAstrolabeFileBtn } from '#/features/profiles/useAstrolabeJudge';
import { truncateText } from '#/lib/messages';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { lookOf } from '../look';
import { AiMark, Divider, Icon, Pill } from '../parts';
import type { BubbleProps, Themed } from '../types';

/** The four pillars: stems above, branches below, each in the colour of its element. */
export function BaziContent({ baziArr: [stems, branches] }: { baziArr: string[][] }) {
  // Both rows are needed, and each must hold at least one sign that is not empty. A row that is
  // missing or has only empty texts hides the whole box, while a partly filled row is still drawn
  // with its gaps.
  if (!stems?.some(Boolean) || !branches?.some(Boolean)) return null;
  // Each sign takes an equal share of the row, so a stem stands above its branch as long as both
  // rows have the same length; an empty sign keeps its place. A sign that the table does not list
  // gets no colour from it.
  const line = (signs: string[], colours: typeof tianganColor) => (
    <View style={styles.signs}>
      {signs.map((sign, index) => (
        <Text key={index} size={24} serif bold style={[styles.sign, { color: colours[sign] }]}>
          {sign}
        </Text>
      ))}
    </View>
  );
  return (
    <View style={[styles.box, styles.pillars]}>
      {line(stems, tianganColor)}
      {line(branches, dizhiColor)}
    </View>
  );
}

/** How the server writes a date or time that is not known. */
const UNKNOWN = '99999';
/**
 * Turns the marker, null and undefined alike into empty text, so that callers can drop an unknown
 * value with one test.
 */
const known = (text?: string) => (text === UNKNOWN ? '' : (text ?? ''));

/** Whose birth chart will be read. */
export function BaziPreBirth({ profiles, baziConfirmFile, blackStyle }: BubbleProps) {
  const profile = profiles?.[0];
  // An absent list and an empty one both end here; of a longer list only the first profile is
  // shown.
  if (!profile) return null;
  const { gender, birthdayStr, birthTimeStr } = profile;
  // The stored nickname may be null, and its length is read further down. Three characters stay
  // whole there; from four on the name is shortened.
  const nickname = profile.nickname ?? '';
  // Unknown parts are emptied first and filtered out when joined, so they leave no double space. A
  // birthday of 1990-05-01 with the time 99999 reads "1990/05/01 [公历]".
  const birth = [known(birthdayStr).replaceAll('-', '/'), known(birthTimeStr), '[公历]'];
  // An empty name is treated like null or undefined: the row stays, with "未填写" in the faint
  // colour, so the box keeps both places even when neither was given.
  const place = (title: string, name?: string | null) => (
    <View style={styles.line}>
      <Text size={13} style={styles.faint}>
        {title}
      </Text>
      <Text size={13} numberOfLines={1} style={[name ? styles.plain : styles.faint, styles.fill]}>
        {name || '未填写'}
      </Text>
    </View>
  );

  return (
    <>
      <Divider blackStyle={blackStyle} />
      <View style={styles.line}>
        <Text style={[styles.fill, { color: lookOf(blackStyle).third }]}>
          请确认使用以下档案咨询
        </Text>
        {baziConfirmFile && (
          <View style={styles.confirmed}>
            <Text size={12} center style={{ color: day.action }}>
              已确认
            </Text>
          </View>
        )}
      </View>
      <View style={[styles.box, styles.profile]}>
        <View style={styles.line}>
          <Text size={16} bold style={styles.strong}>
            {nickname.length > 3 ? truncateText(nickname, 2) : nickname}
          </Text>
          <Text size={13} style={styles.plain}>
            {gender === 1 ? '男' : '女'}
          </Text>
          <Text size={13} style={styles.plain}>
            {birth.filter(Boolean).join(' ')}
          </Text>
        </View>
        {place('出生地', profile.birthplace)}
        {place('现居地', profile.residencePlace)}
      </View>
    </>
  );
}

/** The new choice reaches the conversation through the store. */
export function ResendSelectFile({ blackStyle }: Themed) {
  const profilesCount = useAppSelector(({ profiles }) => profiles.profilesCount);
  // Going back is passed as the function to call, not called here. The count comes from the store,
  // so the handler is built anew with the current number whenever that changes.
  const choose = useHandleAstrolabeFileBtn(profilesCount, 'single', NavigationService.goBack);
  return (
    <Pill
      blackStyle={blackStyle}
      icon="tarot/birthday/resendBirthIcon.png"
      title="重新选择"
      onPress={choose}
    />
  );
}

interface ReferralProps extends Themed {
  moYunSou?: MasterInfo;
  /** The question, to be asked there. */
  content?: string;
}

/** Leads to the senior master with a question that is beyond this one. */
export function MoYunSou({ moYunSou: master, content, blackStyle }: ReferralProps) {
  // The prop is renamed to "master" here. Without one there is nobody to refer to, so neither the
  // divider nor the box is drawn.
  if (!master) return null;
  // Replaces the current conversation instead of stacking the new one on it, so going back does
  // not return here. The question travels along as a parameter, and the theme is always "yellow",
  // whatever this conversation uses.
  const ask = () =>
    NavigationService.replace('TarotSession', {
      masterId: master.masterId,
      master,
      theme: 'yellow',
      customInputContent: content,
      inputFocus: true,
    });
  return (
    <>
      <Divider blackStyle={blackStyle} />
      <Touch onPress={ask} style={[styles.box, styles.referral]}>
        <Avatar uri={master.avatar} size={28} round />
        <Text size={16} bold style={styles.strong}>
          {master.nickname}
        </Text>
        <Icon path="tarot/birthday/birthPro.png" side={16} width={32} />
        <AiMark />
        <View style={styles.onward}>
          <Text size={12} style={styles.faint}>
            去提问
          </Text>
          <Icon path="tarot/birthday/arrow.png" side={16} />
        </View>
      </Touch>
    </>
  );
}

/** The boxes are paper in every theme. */
const paper = lookOf('yellow');

/**
 * Reads the paper colours while the module loads, so that constant has to be declared above. A new
 * text colour inside a box should come from there too, since the background of the box does not
 * change with the theme.
 */
const styles = StyleSheet.create({
  box: {
    marginBottom: size(4),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    backgroundColor: paper.inset,
  },
  pillars: {
    width: size(200),
    height: size(108),
    marginTop: size(12),
    justifyContent: 'center',
    gap: size(8),
  },
  signs: { flexDirection: 'row' },
  sign: { flex: 1, textAlign: 'center', lineHeight: size(32) },
  profile: { minHeight: size(99), marginTop: size(10), justifyContent: 'center', gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  fill: { flex: 1 },
  strong: { color: paper.text },
  plain: { color: paper.second },
  faint: { color: paper.third },
  confirmed: {
    width: size(52),
    height: size(22),
    borderRadius: size(11),
    justifyContent: 'center',
    backgroundColor: day.chosen,
  },
  referral: { height: size(52), flexDirection: 'row', alignItems: 'center', gap: size(6) },
  onward: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center' },
});
