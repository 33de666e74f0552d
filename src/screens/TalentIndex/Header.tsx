/*
 * Lays out the upper part of a counsellor's page: the pictures, a strip with portrait, name,
 * follow button and badges, then the introduction, labels and figures. The components here keep no
 * state; they draw from the talent they are given and pass taps on to onFollow or pressAvatar. Who
 * counts as an AI or as live is decided in the actions module, and which figures appear in the
 * rules module, so a change to those belongs there.
 */
import { StyleSheet, View } from 'react-native';
import type { CounselorDetail } from '#/api/counsellorPage';
import { FollowButton } from '#/features/counsellors/FollowButton';
import { HeaderSwiper } from '#/features/counsellors/HeaderSwiper';
import { LevelBadge } from '#/features/counsellors/LevelBadge';
import { SoundBars } from '#/features/room/SoundBars';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Chip } from '#/ui/Chip';
import { GenderSign } from '#/ui/GenderSign';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, space } from '#/ui/tokens';
import { isAi, isLive, liveStatusText, pressAvatar, type Talent } from './actions';
import { figuresOf } from './rules';
import { TalentAudio } from './TalentAudio';
import { TalentDescription } from './TalentDescription';

interface Props {
  talent: Talent;
  /**
   * Given to FollowButton as a number: true becomes 1 and false 0. It comes apart from the talent,
   * so the two can change separately.
   */
  isFollowing: boolean;
  onFollow: () => unknown;
}

/** Everything above the tabs. */
export function Header({ talent, isFollowing, onFollow }: Props) {
  // Until the detail arrives an empty object stands in, so the layout is drawn at once with its
  // fields undefined. The gender sign and the row of counselling styles ask talent.detail itself,
  // because the empty object cannot tell them that nothing is known yet.
  const detail = talent.detail ?? {};
  const { nickname, gender, constellation, mbti } = detail;
  // Constellation and mbti use a ternary with null, not &&: a blank string would itself become the
  // child, and React Native accepts text only inside Text. The introduction is trimmed, and a
  // missing one becomes an empty string, so TalentDescription gets a string either way.
  return (
    <>
      <HeaderSwiper carouselImage={detail.carouselImage} />
      <View style={styles.strip}>
        <Portrait {...talent} />
        <View style={styles.who}>
          <View style={styles.line}>
            <Text size={20} bold role="heading" numberOfLines={1} style={styles.name}>
              {nickname}
            </Text>
            {talent.detail && <GenderSign gender={gender} size={16} />}
            <View style={styles.follow}>
              <FollowButton status={Number(isFollowing)} onPress={onFollow} />
            </View>
          </View>
          <View style={styles.line}>
            <LevelBadge levelName={detail.counselorLevelName} suffix="咨询师" />
            {isAi(detail) && (
              <View style={styles.ai}>
                <Text size={10} bold tone="onAction">
                  AI
                </Text>
              </View>
            )}
            {constellation ? <Chip title={constellation} /> : null}
            {mbti ? <Chip title={mbti} /> : null}
          </View>
        </View>
      </View>
      <View style={styles.about}>
        <TalentDescription describes={detail.introduceDetailed?.trim() ?? ''} />
        <Labels caption="擅长技能" labels={detail.skills} />
        {talent.detail && !isAi(detail) && <Labels caption="咨询风格" labels={detail.styles} />}
        <Figures detail={detail} />
      </View>
    </>
  );
}

/**
 * The avatar with one slot on its lower edge. A live session takes the slot, and the voice sample
 * appears only when there is no session and a voiceUrl exists.
 */
function Portrait(talent: Talent) {
  const { detail, live } = talent;
  // The slot overlaps the avatar, so it is box-none and the live badge takes no touches: a tap on
  // the badge falls through to the avatar behind it. The audio player is keyed by its address, so
  // a new recording mounts a fresh player instead of inheriting the old one's state.
  return (
    <View style={styles.portrait}>
      <Touch label="头像" onPress={() => pressAvatar(talent)} style={styles.ring}>
        <Avatar round size={100} uri={detail?.avatar} name={detail?.nickname} />
      </Touch>
      <View pointerEvents="box-none" style={styles.edge}>
        {isLive(live) && (
          <View pointerEvents="none" style={styles.live}>
            <SoundBars color={day.onAction} height={10} />
            <Text size={12} tone="onAction">
              {liveStatusText(live)}
            </Text>
          </View>
        )}
        {!isLive(live) && detail?.voiceUrl ? (
          <TalentAudio
            key={detail.voiceUrl}
            voiceUrl={detail.voiceUrl}
            voiceTime={detail.voiceTime ?? 0}
          />
        ) : null}
      </View>
    </View>
  );
}

/**
 * The caption is drawn even when the labels are null or missing. Each label is its own key, so a
 * row must not hold the same text twice.
 */
const Labels = ({ caption, labels }: { caption: string; labels?: string[] | null }) => (
  <View style={styles.labelRow}>
    <Text size={12} tone="third" style={styles.caption}>
      {caption}
    </Text>
    <View style={styles.labels}>
      {labels?.map((label) => (
        <View key={label} style={styles.label}>
          <Text size={12}>{label}</Text>
        </View>
      ))}
    </View>
  </View>
);

/**
 * Only null and undefined turn into a dash; a figure of 0 is shown as 0. The captions serve as
 * keys and must differ.
 */
const Figures = ({ detail }: { detail: CounselorDetail }) => (
  <View style={styles.figures}>
    {figuresOf(detail).map(({ caption, value, unit }) => (
      <View key={caption} style={styles.figure}>
        <View style={styles.amount}>
          <Text size={20} number>
            {value ?? '-'}
          </Text>
          <Text size={10}>{unit}</Text>
        </View>
        <Text size={12} tone="third">
          {caption}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * Before scaling, the portrait is 120 high in a strip of 92; its margin of -28 lifts it over the
 * pictures and ends it flush with the strip (120 - 28 = 92). The ring is 108 high, so the slot at
 * 90 begins 18 above its lower edge. Its border of 2 leaves 104 for the avatar of 100, a gap of 2
 * all round. The caption's line height equals the label height of 24, which keeps it level with
 * the first row when labels wrap.
 */
const styles = StyleSheet.create({
  strip: {
    height: size(92),
    paddingHorizontal: space.margin,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  portrait: { width: size(108), height: size(120), marginTop: size(-28) },
  ring: {
    height: size(108),
    borderRadius: size(54),
    borderWidth: size(2),
    borderColor: day.action,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.card,
  },
  edge: { position: 'absolute', left: 0, right: 0, top: size(90), alignItems: 'center' },
  live: {
    height: size(24),
    borderRadius: size(12),
    paddingHorizontal: size(9),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    backgroundColor: '#8F4CFB',
    ...gradient('linear-gradient(90deg, #133EDB, #8F4CFB)'),
  },
  who: { width: size(227), paddingTop: size(8), paddingLeft: size(2) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(5) },
  name: { maxWidth: size(140), flexShrink: 1 },
  follow: { marginLeft: 'auto' },
  ai: {
    width: size(20),
    height: size(20),
    borderRadius: size(6),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.action,
    ...gradient(`linear-gradient(135deg, ${day.cool}, ${day.action})`),
  },
  about: {
    paddingHorizontal: space.margin,
    paddingTop: size(8),
    paddingBottom: size(24),
    gap: size(10),
  },
  labelRow: { flexDirection: 'row', gap: size(10) },
  caption: { lineHeight: size(24) },
  labels: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: size(6) },
  label: {
    height: size(24),
    paddingHorizontal: size(9),
    borderRadius: size(12),
    borderWidth: 1,
    borderColor: fade(day.third, 0.35),
    justifyContent: 'center',
  },
  figures: { flexDirection: 'row', marginTop: size(10) },
  figure: { flex: 1, alignItems: 'center', gap: size(2) },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: 1 },
});
