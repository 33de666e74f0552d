import Mic from 'lucide-react-native/icons/mic';
import MicOff from 'lucide-react-native/icons/mic-off';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MemberAvatar } from '#/features/room/MemberAvatar';
import { VoiceManager } from '#/features/room/voiceManager';
import { size as scaled } from '#/platform/windowSize';
import { night } from '#/ui/tokens';

interface Props {
  account?: string;
  avatar?: string | null;
  anonymous?: boolean;
  /** Whether the microphone is on; without it no microphone shows. */
  voiceOpen?: boolean;
}

/** The avatar on a seat, with its microphone at the lower right. */
export const HeaderImage = ({ account, avatar, anonymous, voiceOpen }: Props) => (
  <View>
    <MemberAvatar avatar={avatar} anonymous={anonymous} size={64} />
    {voiceOpen && <VoiceImg account={account} size={22} style={styles.corner} />}
    {voiceOpen === false && (
      <View role="img" aria-label="已闭麦" style={[styles.disc, disc(22), styles.corner]}>
        <MicOff size={scaled(13)} color={night.second} />
      </View>
    )}
  </View>
);

interface VoiceProps {
  account?: string;
  /** Across the circle, in design points. */
  size: number;
  style?: StyleProp<ViewStyle>;
}

/** An open microphone whose head fills with its owner's voice. */
export function VoiceImg({ account, size, style }: VoiceProps) {
  // The icon is drawn on a grid of 24, with the head from 2 to 15 and 6 wide.
  const unit = scaled(size * 0.64) / 24;
  return (
    <View style={[styles.disc, disc(size), style]}>
      <View>
        <Mic size={24 * unit} color="#FFFFFF" strokeWidth={1.7} />
        <View style={[styles.head, { top: unit, left: 8 * unit }]}>
          <VerticalProgressBar account={account} width={8 * unit} height={15 * unit} />
        </View>
      </View>
    </View>
  );
}

/** Listens for itself: a report of levels draws nothing but the bars. */
function VerticalProgressBar({
  account,
  ...box
}: {
  account?: string;
  width: number;
  height: number;
}) {
  const [level, setLevel] = useState(0);
  useEffect(() => {
    if (!account) return setLevel(0);
    return VoiceManager.addVoiceListener(account, setLevel).remove;
  }, [account]);

  const percent = Math.round(Math.min(1, Math.max(0, level)) * 100);
  return (
    <View role="meter" aria-label="音量" aria-valuenow={percent} style={[styles.bar, box]}>
      <View style={[styles.level, { height: `${percent}%` }]} />
    </View>
  );
}

const disc = (size: number) => ({
  width: scaled(size),
  height: scaled(size),
  borderRadius: scaled(size / 2),
});

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  corner: {
    position: 'absolute',
    right: scaled(-3),
    bottom: scaled(-3),
    backgroundColor: night.card,
  },
  head: { position: 'absolute' },
  bar: {
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  level: { backgroundColor: '#34C85A' },
});
