/*
 * Draws share channels as round tinted icons with a title below, and reports the `type` of the one
 * pressed. It keeps no state and shares nothing itself; the caller picks the channels and the
 * layout.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade } from '#/ui/tokens';
import type { Channel } from './channels';
import type { ShareType } from './options';

interface Props {
  channels: Channel[];
  onPress: (type: ShareType) => void;
  centred?: boolean;
  /** One row, however long; else five to a row. */
  oneRow?: boolean;
}

/**
 * Later styles win in the array, so `oneRow` replaces the wrapping set by `grid`, while `centred`
 * only moves the channels within their row.
 */
export const ChannelGrid = ({ channels, onPress, centred, oneRow }: Props) => (
  <View style={[styles.grid, centred && styles.centred, oneRow && styles.oneRow]}>
    {channels.map(({ icon: Icon, color, title, type }) => (
      <Touch key={type} label={title} onPress={() => onPress(type)} style={styles.channel}>
        <View style={[styles.icon, { backgroundColor: fade(color, 0.14) }]}>
          <Icon size={size(24)} color={color} strokeWidth={1.6} />
        </View>
        <Text size={12} tone="second" center numberOfLines={1}>
          {title}
        </Text>
      </Touch>
    ))}
  </View>
);

/**
 * The fixed channel width keeps the columns in line whatever the title's length, and a radius of
 * 24, half of 48, makes the icon's ground a circle.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: size(16) },
  centred: { justifyContent: 'center' },
  oneRow: { flexWrap: 'nowrap' },
  channel: { width: size(68), alignItems: 'center', gap: size(6) },
  icon: {
    width: size(48),
    height: size(48),
    borderRadius: size(24),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
