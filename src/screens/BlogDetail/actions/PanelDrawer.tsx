/*
 * Shows the actions for a post as a row of round icons in a drawer. It keeps no state: the parent
 * decides through isVisible whether it is open, gets the code of a pressed action, and is told
 * when the user wants to close.
 */
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Drawer } from '#/ui/Drawer';
import { IconButton } from '#/ui/IconButton';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';
import type { ActionCode, ActionEntry } from './entries';

interface Props {
  isVisible?: boolean;
  actionList: ActionEntry[];
  /**
   * Called with false only, so a state setter for a boolean can be passed in directly.
   */
  onClose: (visible: false) => void;
  /** The sheet stays open. */
  onOptionPress: (code: ActionCode) => void;
}

export function PanelDrawer({ isVisible = false, actionList, onClose, onOptionPress }: Props) {
  const { bottom } = useInsets();
  // Shared by the drawer itself and the cross in the header, so both ways out end in the same
  // call.
  const close = () => onClose(false);
  return (
    <Drawer visible={isVisible} drawerHeight="auto" hideHeader onClose={close}>
      <View style={styles.header}>
        <Text size={16} bold center role="heading">
          操作
        </Text>
        <IconButton icon={X} label="关闭" color={day.second} onPress={close} style={styles.close} />
      </View>
      <View style={[styles.row, { paddingBottom: size(24) + bottom }]}>
        {actionList.map(({ code, label, icon: Icon, color }) => (
          <Touch key={code} onPress={() => onOptionPress(code)} style={styles.entry}>
            <View style={[styles.circle, { backgroundColor: fade(color, 0.12) }]}>
              <Icon size={size(24)} color={color} strokeWidth={1.7} />
            </View>
            <Text size={12} tone="second">
              {label}
            </Text>
          </Touch>
        ))}
      </View>
    </Drawer>
  );
}

/**
 * The cross lies outside the flow, which keeps the title centred over the full width. An icon of
 * 24 with a padding of 14 on both sides measures 52, so the radius of 26 makes a circle.
 */
const styles = StyleSheet.create({
  header: { height: size(56), justifyContent: 'center' },
  close: { position: 'absolute', right: size(6) },
  row: { flexDirection: 'row', justifyContent: 'space-evenly', paddingTop: size(8) },
  entry: { alignItems: 'center', gap: size(8) },
  circle: { padding: size(14), borderRadius: size(26) },
});
