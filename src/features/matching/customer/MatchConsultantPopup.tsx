/*
 * Runs the customer's search for a counsellor in a drawer. A request that arrives through
 * `register` opens or closes the drawer and leaves its question id in a ref; the start button
 * hands that id to `useMatching`, whose state then decides which of the two cards is drawn.
 * Closing during a search raises a warning first, while a match closes both the warning and the
 * drawer.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { counselorAvatarApi } from '#/api/matching';
import { RoomDialog } from '#/features/room/dialogs/RoomDialog';
import { size } from '#/platform/windowSize';
import { Drawer } from '#/ui/Drawer';
import { Glyph } from '#/ui/Glyph';
import { StarRing } from '#/ui/StarRing';
import { BottomNavBarPlaceholderCompat } from '#/ui/safeArea';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, fade } from '#/ui/tokens';
import { type MatchRequest, register } from '../popup';
import { useCountdown } from '../useCountdown';
import { MatchCard, StartMatchingCard } from './cards';
import { useMatching } from './useMatching';

const PAID_ON_THE_WEB = 2;

function useMatchConsultantPopupRegister() {
  const [visible, setVisible] = useState(false);
  const [isH5Order, setIsH5Order] = useState(false);
  // A ref, because nothing drawn depends on it and `start` needs the value at the moment of the
  // tap.
  const questionIdRef = useRef<MatchRequest['questionId']>(undefined);

  // Each request replaces all three values, so one without a question id clears the id of the
  // request before it. An empty id is stored as undefined too.
  function onVisibleChange(request: MatchRequest) {
    questionIdRef.current = request.questionId || undefined;
    setVisible(Boolean(request.visible));
    setIsH5Order(request.payOrigin === PAID_ON_THE_WEB);
  }
  // Registered once, with the function of the first render. That holds as long as it touches only
  // the ref and the state setters, which stay the same between renders. What `register` returns
  // becomes the cleanup.
  useEffect(() => register(onVisibleChange), []);
  return { visible, isH5Order, questionIdRef, onClose: () => setVisible(false) };
}

function useCounselorAvatar() {
  const [counselorAvatars, setCounselorAvatars] = useState<string[]>([]);
  // Asked for once when the popup mounts, not at each opening. An empty or missing list leaves the
  // state as it was.
  useEffect(() => {
    counselorAvatarApi().then(
      ({ content }) => content?.list?.length && setCounselorAvatars(content.list),
      // The ring stays empty, and matching goes on without it.
      () => {},
    );
  }, []);
  return { counselorAvatars };
}

/** Where a customer looks for a counsellor who answers their paid question live. */
export function MatchConsultantPopup() {
  const { visible, isH5Order, questionIdRef, onClose } = useMatchConsultantPopupRegister();
  const { counselorAvatars } = useCounselorAvatar();
  // The callback uses `setDialogVisible` from the very result being unpacked here, so it may run
  // only after `useMatching` has returned.
  const { setDialogVisible, ...matching } = useMatching({
    visible,
    matchSuccessCb() {
      setDialogVisible(false);
      onClose();
    },
  });

  // Reads the ref rather than the state of this render, so a search that has just begun or ended
  // is judged by its present state.
  const handleClose = () => (matching.matchIngRef.current ? setDialogVisible(true) : onClose());
  // Without a question id the tap does nothing.
  const start = () => questionIdRef.current && matching.startMatching(questionIdRef.current);
  // Leaves the drawer open: `onClose` is not called here.
  const giveUp = () => {
    setDialogVisible(false);
    matching.cancelMatching();
  };

  return (
    <>
      <Drawer visible={visible} hideHeader drawerHeight="auto" onClose={handleClose}>
        <View style={styles.dawn} aria-hidden>
          <StarRing size={size(220)} color={fade(day.action, 0.14)} style={styles.ring} />
        </View>
        {isH5Order && (
          <View style={styles.badge}>
            <Text size={12} bold tone="onAction">
              网页订单
            </Text>
          </View>
        )}
        {matching.matchIng ? (
          <MatchCard counselorAvatars={counselorAvatars} countdown={matching.time} />
        ) : (
          <StartMatchingCard onStart={start} />
        )}
        <Touch label="关闭" onPress={handleClose} style={styles.close}>
          <View style={styles.cross}>
            <Glyph name="close" size={size(16)} width={2} color={day.second} />
          </View>
        </Touch>
        <BottomNavBarPlaceholderCompat backgroundColor="transparent" />
      </Drawer>
      <WarningDialog
        visible={matching.dialogVisible}
        time={matching.liveOrderTime}
        onClose={giveUp}
        onConfirm={() => setDialogVisible(false)}
      />
    </>
  );
}

interface WarningProps {
  visible: boolean;
  /** Seconds that the question may still be answered live. */
  time: number;
  /** Cancels the matching. */
  onClose: () => void;
  /**
   * Hides the dialog and lets the matching go on.
   */
  onConfirm: () => void;
}

/**
 * Stays mounted while hidden, so the state of its countdown outlives each closing of the dialog.
 * The back key counts as giving up, like the left button.
 */
function WarningDialog({ visible, time, onClose, onConfirm }: WarningProps) {
  const left = useCountdown(time);
  return (
    <RoomDialog
      visible={visible}
      onBackKey={onClose}
      title="确认要取消匹配？"
      text={
        <Text>
          直播匹配权益还剩<Text tone="danger">{left}</Text>，是否确认取消？
        </Text>
      }
      left={{ title: '去意已决', onPress: onClose, outlined: true }}
      right={{ title: '继续匹配', onPress: onConfirm }}
    />
  );
}

/**
 * The ring is 220 across and starts 120 above and 70 left of `dawn`, so the hidden overflow crops
 * it to a corner 150 wide and 100 high.
 */
const styles = StyleSheet.create({
  dawn: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: size(140),
    overflow: 'hidden',
    ...gradient('linear-gradient(180deg, #E9DEFF, #FFFFFF)'),
  },
  ring: { position: 'absolute', top: size(-120), left: size(-70) },
  badge: {
    position: 'absolute',
    width: size(76),
    height: size(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomRightRadius: size(12),
    backgroundColor: day.action,
  },
  close: { position: 'absolute', top: size(8), right: size(8), padding: size(8) },
  cross: {
    width: size(28),
    height: size(28),
    borderRadius: size(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.field,
  },
});
