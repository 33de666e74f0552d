/*
 * Shows the column of tools for sending something to the counsellor, with a toggle that folds it.
 * The tiles come from askTools, fed with the skills in the room's data, and each tile carries its
 * own action. One animated value drives both the height and the opacity of the column. The toggle
 * only asks roomManager to switch; the new state comes back as the isExpanded prop and starts the
 * animation.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { roomManager } from '#/features/room/roomManager';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, touch } from '#/ui/tokens';
import { PictureButton } from '../PictureButton';
import { type AskTool, askTools } from './askTools';

function askQuestion() {
  const { hostUserid } = roomManager;
  // The host's id is read once, so the page and the report name the same counsellor.
  roomManager.navigate('MasterAsk', { masterId: hostUserid });
  reportBuryingPoint('master_ask_room_click_goto', {
    counselor_userId: hostUserid,
    userId: roomManager.user?.userId,
  });
  // The room goes into its small window once the other page covers it.
  roomManager.stay.after(1000, () => roomManager.narrow());
}

/** What a customer can send to the counsellor. `isExpanded` is the room's `isMenuExpend`: true is folded. */
export function CollapsibleMenu({ isExpanded: isFolded = false }: { isExpanded?: boolean }) {
  const { hideTools } = useConfigSettings();
  const { canAsk, isOnSeat, currentMicrophoneProduct: order, roomInfo } = roomManager.roomData;
  // Starts at the opposite end from where the effect takes it, so the first mount is animated too:
  // an unfolded menu begins at 0 and grows to 1.
  const shown = useRef(new Animated.Value(isFolded ? 1 : 0)).current;
  useEffect(() => {
    const folding = Animated.timing(shown, {
      toValue: isFolded ? 0 : 1,
      duration: 300,
      easing: Easing.ease,
      useNativeDriver: false,
    });
    // The native driver can't animate height, which is why this runs with useNativeDriver off.
    // Stopping in the cleanup ends a running fold before a quick second tap starts the next one,
    // which goes on from the value reached.
    folding.start();
    return () => folding.stop();
  }, [isFolded]);

  // Comes after the hooks, because React needs the same hooks on every render. An order in
  // progress hides the menu from its two sides, the host and the order's holder; others keep it.
  if (hideTools || (order && (roomManager.isHost || roomManager.isCurrentUserOrderHolder()))) {
    return null;
  }
  const tools = askTools(roomInfo?.counselor.newSkills ?? []);
  // A tile is 60 high and the gap is 4, so three tiles need 3 * 64 - 4 = 188. A change to either
  // number in the styles has to be made here too. Without room info the picture tile alone
  // remains, 60 high.
  const height = shown.interpolate({
    inputRange: [0, 1],
    outputRange: [0, size(tools.length * 64 - 4)],
  });
  const Toggle = isFolded ? LayoutGrid : ChevronDown;
  return (
    <View style={styles.menu} pointerEvents="box-none">
      {canAsk && !isOnSeat && !order && !roomManager.identityIsTeacher() ? (
        <PictureButton name="room-ask" onPress={askQuestion} style={styles.ask} />
      ) : null}
      <Animated.View style={[styles.column, { height, opacity: shown }]} aria-hidden={isFolded}>
        {tools.map((tool) => (
          <Tile key={tool.label} {...tool} disabled={isFolded} />
        ))}
      </Animated.View>
      <Touch
        label={isFolded ? '展开工具' : '收起工具'}
        onPress={() => roomManager.switchMenu()}
        style={styles.toggle}
      >
        <View style={styles.round}>
          <Toggle size={size(20)} color={night.text} strokeWidth={1.6} />
        </View>
      </Touch>
    </View>
  );
}

/**
 * Tiles stay mounted while the menu is folded, so they are disabled as well as clipped.
 */
const Tile = ({ label, icon: Icon, color, open, disabled }: AskTool & { disabled: boolean }) => (
  <Touch onPress={open} disabled={disabled} style={styles.tile}>
    <View style={[styles.icon, { backgroundColor: fade(color, 0.18) }]}>
      <Icon size={size(19)} color={color} strokeWidth={1.7} />
    </View>
    <Text size={12} tone="onAction" numberOfLines={1}>
      {label}
    </Text>
  </Touch>
);

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/** Dense enough to be read over a birth chart's white sheet. */
const dark = '#12111CD9';

const styles = StyleSheet.create({
  menu: { position: 'absolute', right: 0, bottom: 0, alignItems: 'flex-end' },
  ask: { marginBottom: size(8) },
  column: { width: size(52), gap: size(4), overflow: 'hidden', justifyContent: 'flex-end' },
  tile: {
    ...centred,
    height: size(60),
    gap: size(2),
    borderRadius: size(8),
    backgroundColor: dark,
  },
  icon: { ...centred, width: size(32), height: size(32), borderRadius: size(10) },
  toggle: { ...centred, width: size(52), height: touch, marginTop: size(6) },
  round: {
    ...centred,
    width: size(40),
    height: size(40),
    borderRadius: size(20),
    backgroundColor: dark,
  },
});
