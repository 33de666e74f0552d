/*
 * Draws the counsellor on the left, the guest or an empty sofa on the right, and a sign of speech
 * or silence between them. The counsellor's side is read from roomManager, while the guest's side
 * comes in as props, so that each kind of viewer can decide whom to show and what a press does.
 * Both sides go through Seat, which gives them the same ring and caption.
 */
import Sofa from 'lucide-react-native/icons/sofa';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ANONYMOUS_NAME } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { imgUrl } from '#/ui/ImgSquare';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night } from '#/ui/tokens';
import { HeaderImage } from './HeaderImage';
import type { Occupant } from './occupant';

/**
 * Shown between the seats whenever there is an occupant, even one who is still connecting or
 * absent; it does not follow the actual voice levels.
 */
const voiceWave = `${settings.PICTURE_HOST}/live/voice/gif/voice-play.gif`;

interface Props {
  /** Without one the guest seat is a sofa. */
  occupant?: Occupant;
  /** Not seated yet. */
  connecting?: boolean;
  /** In place of the occupant's own, unless they are anonymous. */
  name?: string;
  /** Beside the occupant's name. */
  badge?: ReactNode;
  /**
   * Without a handler the seat is drawn as a plain view and not as something to press.
   */
  onCounsellor?: () => void;
  onGuest?: () => void;
}

/** The counsellor and the guest, face to face. */
export function Seats({ occupant, connecting, name, badge, onCounsellor, onGuest }: Props) {
  // The order's status says whose turn it is: 1 and 4 put the mark on the counsellor, 3 on the
  // guest, and any other value on neither. The guest's mark needs an occupant, so it never lies on
  // the sofa.
  const { hostSeatMember, roomInfo, currentMicrophoneProduct: order } = roomManager.roomData;
  const { hostUser } = roomManager;
  const level = roomInfo?.counselor.levelNamePic;

  // A microphone shows only when voiceOpen is true or false. An unseated host gives undefined and
  // so shows none, and a connecting guest is given undefined on purpose, as the cover with its
  // text lies over the avatar.
  return (
    <View style={styles.row}>
      <Seat
        name={RoomUtils.getName(hostUser.name)}
        badge={
          level ? (
            <View style={styles.level}>
              <Picture uri={level} fit="fill" />
            </View>
          ) : null
        }
        onPress={onCounsellor}
      >
        <HeaderImage
          account={hostUser.account}
          avatar={hostUser.avatar}
          voiceOpen={hostSeatMember?.isAudioOn}
        />
        {(order?.status === 1 || order?.status === 4) && <Turn picture={26} label="解答中" />}
      </Seat>

      <View style={styles.between}>{occupant ? <Picture uri={voiceWave} /> : <Silence />}</View>

      {occupant ? (
        <Seat
          name={occupant.anonymous ? ANONYMOUS_NAME : (name ?? RoomUtils.getName(occupant.name))}
          badge={badge}
          dimmed={occupant.dimmed}
          onPress={onGuest}
        >
          <View style={occupant.dimmed && styles.dimmed}>
            <HeaderImage
              account={occupant.account}
              avatar={occupant.avatar}
              anonymous={occupant.anonymous}
              voiceOpen={connecting ? undefined : occupant.isAudioOn}
            />
          </View>
          {connecting && (
            <View style={[styles.disc, styles.cover]}>
              <Text size={12}>接通中...</Text>
            </View>
          )}
          {order?.status === 3 && <Turn picture={27} label="追问中" />}
        </Seat>
      ) : (
        <Seat name="解惑沙发" vacant onPress={onGuest}>
          <View style={[styles.disc, styles.sofa]}>
            <Sofa size={size(28)} color={night.actionText} strokeWidth={1.4} />
          </View>
        </Seat>
      )}
    </View>
  );
}

interface SeatProps {
  name?: string;
  badge?: ReactNode;
  /**
   * Fades the name only. The caller fades the avatar itself, so that the ring and a turn mark keep
   * their full strength.
   */
  dimmed?: boolean;
  vacant?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/**
 * The children sit in a View of their own inside the ring, so marks with absolute positions are
 * placed from the avatar's edge and not from the ring's.
 */
function Seat({ name, badge, dimmed, vacant, onPress, children }: SeatProps) {
  const content = (
    <>
      <View style={[styles.ring, vacant && styles.vacant]}>
        <View>{children}</View>
      </View>
      <View style={styles.caption}>
        <Text
          size={13}
          tone={vacant ? 'second' : 'text'}
          numberOfLines={1}
          style={[styles.name, dimmed && styles.dimmed]}
        >
          {name}
        </Text>
        {badge}
      </View>
    </>
  );
  if (!onPress) return <View style={styles.seat}>{content}</View>;
  return (
    <Touch onPress={onPress} style={styles.seat}>
      {content}
    </Touch>
  );
}

/** Whose turn it is in an order. */
const Turn = ({ picture, label }: { picture: number; label: string }) => (
  <View role="img" aria-label={label} style={styles.turn}>
    <Picture uri={imgUrl(picture)} />
  </View>
);

/**
 * The opacities double as React keys, so no two may be equal. That is why the falling half runs
 * 0.36, 0.26, 0.16 and does not repeat 0.35, 0.25, 0.15.
 */
const Silence = () =>
  [0.15, 0.25, 0.35, 0.45, 0.36, 0.26, 0.16].map((opacity) => (
    <View key={opacity} style={[styles.dot, { opacity }]} />
  ));

/**
 * The middle sign is lined up with the rings by numbers. At a scale of 1 the sofa's ring is 64 + 2
 * × 3 padding + 2 × 1 border = 72 high, with its centre at 36; the sign starts at 22 and is 28
 * high, so its centre is 36 too. Change one of these and the others must follow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingHorizontal: size(8) },
  seat: { flex: 1, alignItems: 'center', gap: size(6) },
  ring: {
    padding: size(3),
    borderRadius: size(40),
    borderWidth: 1,
    borderColor: fade(night.gold, 0.55),
  },
  vacant: { borderStyle: 'dashed', borderColor: fade(night.actionText, 0.45) },
  disc: {
    width: size(64),
    height: size(64),
    borderRadius: size(32),
    alignItems: 'center',
    justifyContent: 'center',
  },
  sofa: { backgroundColor: fade(night.actionText, 0.12) },
  cover: { position: 'absolute', backgroundColor: '#343434cc' },
  dimmed: { opacity: 0.5 },
  caption: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: size(4) },
  name: { flexShrink: 1 },
  level: { width: size(40), height: size(14) },
  turn: {
    position: 'absolute',
    top: size(-4),
    right: size(-24),
    width: size(42),
    height: size(17),
  },
  between: {
    width: size(64),
    height: size(28),
    marginTop: size(22),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  dot: { width: size(3), height: size(3), borderRadius: 2, backgroundColor: night.second },
});
