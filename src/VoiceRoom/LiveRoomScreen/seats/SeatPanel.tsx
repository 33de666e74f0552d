import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Mic from 'lucide-react-native/icons/mic';
import Sparkles from 'lucide-react-native/icons/sparkles';
import VenetianMask from 'lucide-react-native/icons/venetian-mask';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, radius } from '#/ui/tokens';
import { glass } from '../glass';
import { seatCandidate } from './occupant';

interface Props {
  /** The two ends of its first line. */
  status: ReactNode;
  link?: ReactNode;
  /** The viewer sees the running order's material in the centre. */
  seesOrder: boolean;
  /** The seats; not drawn while they are folded away. */
  children: ReactNode;
}

/** The card around the seats. With something in the centre it folds up to make room. */
export function SeatPanel({ status, link, seesOrder, children }: Props) {
  const { centerData, currentMicrophoneProduct: order, showZhanKai: folded } = roomManager.roomData;

  // What is shared starts with the seats folded, an order with the seats in sight.
  useEffect(() => {
    const now = roomManager.roomData.showZhanKai;
    const next = centerData || (order && seesOrder) ? (now ?? !order) : undefined;
    if (next !== now) fold(next);
  }, [centerData, order]);

  const hasHandle = folded || centerData || (order && order.status !== 5 && seesOrder);
  const Arrow = folded ? ChevronDown : ChevronUp;
  return (
    <View style={styles.panel}>
      <View style={styles.line}>
        <View style={styles.status}>{status}</View>
        {link}
      </View>
      {!folded && <View style={[styles.seats, !hasHandle && styles.last]}>{children}</View>}
      {hasHandle ? (
        <Touch
          label={folded ? '展开麦位' : '收起麦位'}
          onPress={() => fold(!folded)}
          style={styles.handle}
        >
          <View style={styles.grip}>
            <Arrow size={size(14)} color={night.second} />
          </View>
        </Touch>
      ) : null}
    </View>
  );
}

const fold = (folded?: boolean) =>
  roomManager.update((data) => {
    data.showZhanKai = folded;
  });

export function LinkKindIcon() {
  const icon = { size: size(16), strokeWidth: 1.8 };
  if (!seatCandidate()) return <Sparkles color={night.good} {...icon} />;
  if (roomManager.roomData.isO2O) return <VenetianMask color={night.gold} {...icon} />;
  return <Mic color={night.actionText} {...icon} />;
}

export const StatusText = ({ text }: { text: string }) => (
  <Text size={12} numberOfLines={1}>
    {text}
  </Text>
);

export const IDLE = '空闲中，可连麦';

export const linkKind = (anonymous?: boolean) => (anonymous ? '1v1匿名连麦' : '公开连麦');

/** At the right end of the first line. */
export const PanelLink = ({ onPress, children }: { onPress: () => void; children: ReactNode }) => (
  <Touch onPress={onPress} style={styles.link}>
    {children}
    <ChevronRight size={size(14)} color={night.third} />
  </Touch>
);

export const QueueLink = () => (
  <PanelLink onPress={() => roomManager.switchMicroList()}>
    <Text size={12} tone="second">
      <Text tone="gold" bold>{`${roomManager.getXv().length}人`}</Text> 麦序
    </Text>
  </PanelLink>
);

const styles = StyleSheet.create({
  panel: { ...glass, borderRadius: radius.hero },
  line: { height: size(44), flexDirection: 'row', alignItems: 'center', paddingLeft: size(14) },
  status: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  link: {
    alignSelf: 'stretch',
    paddingHorizontal: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
  },
  seats: { height: size(100), justifyContent: 'center' },
  last: { marginBottom: size(14) },
  // A finger needs more than it sees; the rest of it lies over the card's own empty middle.
  handle: {
    alignSelf: 'center',
    marginTop: size(-16),
    paddingTop: size(16),
    paddingHorizontal: size(12),
  },
  grip: {
    width: size(48),
    height: size(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: size(10),
    borderTopRightRadius: size(10),
    backgroundColor: '#FFFFFF1A',
  },
});
