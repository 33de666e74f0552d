import VenetianMask from 'lucide-react-native/icons/venetian-mask';
import { StyleSheet, View } from 'react-native';
import { RoomUtils } from '#/navigation/roomUtils';
import { Picture } from '#/platform/picture';
import { size as scaled } from '#/platform/windowSize';
import { gradient } from '#/ui/styling';
import { night } from '#/ui/tokens';

export { ANONYMOUS_NAME } from './types';

interface Props {
  avatar?: string | null;
  /** A mask, the same for everybody; the avatar is not even fetched. */
  anonymous?: boolean;
  size: number;
}

/** Somebody in a room, in a circle. Unlike `Avatar` it takes no name, so it can give none away. */
export function MemberAvatar({ avatar, anonymous, size }: Props) {
  const side = scaled(size);
  const shape = { width: side, height: side, borderRadius: side / 2 };
  return (
    <View style={[styles.circle, shape, anonymous && styles.masked]} aria-hidden>
      {anonymous ? (
        <VenetianMask size={side * 0.56} color={night.goldText} strokeWidth={1.5} />
      ) : (
        <Picture uri={RoomUtils.getAvatar(avatar)} fit="cover" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: night.raised,
  },
  masked: gradient(`linear-gradient(150deg, #6B4BC8, ${night.raised})`),
});
