/*
 * Draws the card of a running live session: the host, the seat beside the host, and a strip below
 * with an offer. The whole card is one touch target that hands the session to goLive. It keeps no
 * state, so seat, status and offer follow the live object it is given. The room part uses night
 * colours and the strip day colours.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Gift from 'lucide-react-native/icons/gift';
import Mic from 'lucide-react-native/icons/mic';
import Sofa from 'lucide-react-native/icons/sofa';
import { StyleSheet, View } from 'react-native';
import type { LiveConsultInfo } from '#/api/live';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { SoundBars } from '#/features/room/SoundBars';
import { size } from '#/platform/windowSize';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade, night, radius } from '#/ui/tokens';
import { goLive, liveStatusText } from './actions';

/**
 * The microphoneType for which the guest's avatar is drawn as anonymous.
 */
const ANONYMOUS = 2;

/** A look into the open room, which leads into it. */
export function LiveCard({ avatar, live }: { avatar?: string | null; live: LiveConsultInfo }) {
  // Icon and text are picked as a pair so they cannot disagree. Only an exact 1 gives the gift; 0
  // or a missing value gives the microphone. Sign is capitalised because JSX takes a lower-case
  // tag for a built-in element.
  const [Sign, offer] =
    live.isFreeVoucher === 1 ? [Gift, '新人专享 免费连麦5分钟'] : [Mic, '即刻连麦 揭秘你想知道的'];
  // The second ring is the guest's seat. With a microphoneStatus of 1 it shows the guest's avatar,
  // and with another value a sofa; microphoneType matters only in the first case.
  return (
    <Touch onPress={() => goLive(live)} style={styles.card}>
      <View style={styles.room}>
        <StarRing size={size(260)} style={styles.ornament} />
        <View style={styles.status}>
          <SoundBars color={day.action} height={9} />
          <Text size={11} tone="action">
            {liveStatusText(live)}
          </Text>
        </View>
        <View style={styles.ring}>
          <MemberAvatar avatar={avatar} size={66} />
        </View>
        <View style={styles.ring}>
          {live.microphoneStatus === 1 ? (
            <MemberAvatar
              avatar={live.microAvatar}
              anonymous={live.microphoneType === ANONYMOUS}
              size={66}
            />
          ) : (
            <Sofa size={size(26)} color={night.second} strokeWidth={1.4} />
          )}
        </View>
      </View>
      <View style={styles.strip}>
        <Sign size={size(14)} color={day.action} />
        <Text size={12} style={styles.offer}>
          {offer}
        </Text>
        <Text size={12} bold tone="action">
          进入房间
        </Text>
        <ChevronRight size={size(14)} color={day.action} />
      </View>
    </Touch>
  );
}

/**
 * The ornament is absolute and reaches 90 past the right edge; the room's hidden overflow cuts it
 * there and, as the ring is 260 in a room 104 high, above and below too. The card hides its
 * overflow so that the square parts inside follow its rounded corners. A ring of 72 with a border
 * of 1 holds the avatar of 66 with about 2 to spare on each side.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.card, overflow: 'hidden' },
  room: {
    height: size(104),
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(20),
    backgroundColor: '#462693',
    ...gradient('linear-gradient(120deg, #212036, #462693)'),
  },
  ornament: { position: 'absolute', right: size(-90), opacity: 0.3 },
  status: {
    position: 'absolute',
    top: size(10),
    left: size(10),
    height: size(20),
    paddingHorizontal: size(7),
    borderRadius: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    backgroundColor: day.card,
  },
  ring: {
    width: size(72),
    height: size(72),
    borderRadius: size(36),
    borderWidth: 1,
    borderColor: fade(day.card, 0.5),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: night.raised,
  },
  strip: {
    height: size(38),
    paddingHorizontal: size(12),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: day.chosen,
  },
  offer: { flex: 1, marginLeft: size(5) },
});
