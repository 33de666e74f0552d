/*
 * Shows a poll over the whole application and sends the one answer that the customer taps. The tap
 * locks the buttons, and the reply decides what follows: success closes the poll, a first failure
 * unlocks it, and a second closes it all the same. The refs carry what must hold between draws,
 * and the state only what is drawn. The parent owns the visibility and learns through `onClose`
 * that it may hide the poll.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { postChannelSource } from '#/api/home';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { LuMiModal } from '#/ui/LuMiModal';
import { StarRing } from '#/ui/StarRing';
import { BottomNavBarPlaceholderCompat, TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { night, space } from '#/ui/tokens';

interface Props {
  showPopup: boolean;
  /** The answers to choose from. */
  data: string[];
  /** The server has had the answer, or could not be reached twice. Nothing else closes the poll. */
  onClose: () => void;
}

const duration = { in: 400, out: 400 };

/** Asks a new customer where they heard of us. */
export function ChannelSource({ showPopup, data, onClose }: Props) {
  // The text of an answer is its identity, here and as the key of its button, so the answers must
  // differ from one another. While one is set, all the buttons are disabled.
  const [chosen, setChosen] = useState<string>();
  // A second tap can come before the buttons are drawn as disabled.
  const isSent = useRef(false);
  // Stays true for as long as the poll is mounted, so the two failures need not be for the same
  // answer. Nothing drawn depends on it, hence a ref.
  const hasFailed = useRef(false);

  async function choose(item: string) {
    if (isSent.current) return;
    // Has to be set before the `await`: a tap that comes while the request is under way then
    // returns at the check above.
    isSent.current = true;
    setChosen(item);
    // Taken before the request, so that the check afterwards compares with the user who gave the
    // answer. A late reply must not close the poll of somebody else.
    const isSameUser = rememberUser();
    try {
      await postChannelSource({ item });
      // The lock is not lifted after a success, so the buttons stay disabled while the poll fades
      // out.
      if (isSameUser()) onClose();
    } catch (error) {
      logger.error('[postChannelSource]', error);
      // It covers the application, and must not lock out whom it cannot hear.
      if (hasFailed.current && isSameUser()) return onClose();
      // Reached at a first failure: the next tap may send again, and if that fails too, the
      // condition above closes the poll.
      hasFailed.current = true;
      isSent.current = false;
      setChosen(undefined);
    }
  }

  return (
    <LuMiModal visible={showPopup} duration={duration} style={styles.area}>
      <Theme mode="night">
        <View style={styles.page}>
          <StarRing size={size(340)} style={styles.upperRing} />
          <StarRing size={size(200)} style={styles.lowerRing} />
          <TopStatusBarPlaceholderCompat />
          <View role="heading" style={styles.heading}>
            <Text size={28} serif bold tone="gold">
              你是从哪里
            </Text>
            <Text size={28} serif bold tone="gold">
              听说澄观璐米的?
            </Text>
          </View>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.answers}>
            {data.map((item) => (
              <Touch
                key={item}
                disabled={chosen !== undefined}
                onPress={() => choose(item)}
                style={[styles.answer, item === chosen && styles.chosen]}
              >
                <Text size={16} bold center numberOfLines={2}>
                  {item}
                </Text>
              </Touch>
            ))}
          </ScrollView>
          <BottomNavBarPlaceholderCompat />
        </View>
      </Theme>
    </LuMiModal>
  );
}

/**
 * Two answers to a row take 2 × 156 and twice the padding of 24, 360 in all; `space-between` puts
 * any width beyond that between them. `chosen` changes colours only, so a tap moves nothing.
 */
const styles = StyleSheet.create({
  area: { alignItems: 'stretch' },
  page: {
    flex: 1,
    overflow: 'hidden',
    ...gradient('linear-gradient(180deg, #462693, #191822 60%)'),
  },
  upperRing: { position: 'absolute', top: size(-90), right: size(-110), opacity: 0.4 },
  lowerRing: { position: 'absolute', bottom: size(-70), left: size(-60), opacity: 0.18 },
  heading: { marginTop: size(150), marginBottom: size(36), marginHorizontal: size(24) },
  answers: {
    paddingHorizontal: size(24),
    paddingBottom: size(24),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: space.margin,
  },
  answer: {
    width: size(156),
    height: size(56),
    paddingHorizontal: space.gap,
    borderRadius: size(28),
    borderWidth: 1,
    borderColor: '#FFFFFF24',
    justifyContent: 'center',
    backgroundColor: night.field,
  },
  chosen: { borderColor: night.action, backgroundColor: night.action },
});
