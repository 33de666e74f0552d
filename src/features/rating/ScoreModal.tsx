/*
 * Draws a pop-up card with a picture, a line of text and two buttons, and a round close button
 * beneath it. The component keeps no state: the caller decides through visible when it shows, and
 * each way out goes back as a callback. Neither button of the card calls onClose, so whoever
 * handles onRoast or onUpdate must also hide the card.
 */
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { LuMiModal } from '#/ui/LuMiModal';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, radius, touch } from '#/ui/tokens';

interface Props {
  visible: boolean;
  /**
   * Called by the ring below the card, and handed to the modal for its own ways of closing.
   */
  onClose: () => void;
  /** "吐槽一下": there is something to complain about. */
  onRoast: () => void;
  /** "给个好评" */
  onUpdate: () => void;
  /**
   * Fills the header strip; with fit set to cover, a picture of other proportions is cropped, not
   * squeezed.
   */
  headerImageUri: string;
  tipsText: string;
}

/** The picture and the words that the card usually comes with. */
export const plea = {
  headerImageUri: `${settings.PICTURE_HOST}/rating/header.svg`,
  tipsText: '璐米撒泼打滚求鼓励≥∀≤',
};

/** Asks for a good word in the store. */
export function ScoreModal({
  visible,
  onClose,
  onRoast,
  onUpdate,
  headerImageUri,
  tipsText,
}: Props) {
  // The one part of the offer below that is not fixed text, so the sentence can differ with the
  // wording in use.
  const { comment } = useWording();
  return (
    <LuMiModal visible={visible} onClose={onClose} animationIn="zoomIn" animationOut="zoomOut">
      <Theme mode="day">
        <View style={styles.card}>
          <View style={styles.header}>
            <Picture uri={headerImageUri} fit="cover" />
          </View>
          <View style={styles.words}>
            <Text size={18} bold center role="heading">
              {tipsText}
            </Text>
            <Text tone="second" center>
              {`凭好评截图，找璐米小助手可免费兑换初阶${comment.tarot}师问询机会一次～`}
            </Text>
          </View>
          <View style={styles.buttons}>
            <Button title="吐槽一下" look="outline" onPress={onRoast} style={styles.button} />
            <Button title="给个好评" onPress={onUpdate} style={styles.button} />
          </View>
        </View>
        <Touch label="关闭" onPress={onClose} style={styles.close}>
          <View style={styles.ring}>
            <Glyph name="close" size={size(18)} color={day.onAction} />
          </View>
        </Touch>
      </Theme>
    </LuMiModal>
  );
}

/**
 * Shared by the ring's style and the close button's margin. The touch field reaches beyond the
 * ring by (touch - ring) / 2 on each side. With a field of 44 and a ring of 32 that would be 6, so
 * a margin of 34 would leave the ring itself 40 below the card.
 */
const ring = size(32);
/**
 * These measures are worked out once, when the module loads, and not again at each render.
 */
const styles = StyleSheet.create({
  card: {
    height: size(320),
    alignSelf: 'stretch',
    marginHorizontal: size(20),
    borderRadius: radius.sheet,
    backgroundColor: day.card,
    overflow: 'hidden',
  },
  header: { height: size(112) },
  words: {
    flex: 1,
    justifyContent: 'center',
    // So wide that no word is torn apart.
    paddingHorizontal: size(44),
    gap: size(8),
  },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: size(16),
    paddingBottom: size(24),
  },
  button: { width: size(136) },
  // The finger's field is larger than the ring that stands 40 below the card.
  close: {
    width: touch,
    height: touch,
    marginTop: size(40) - (touch - ring) / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: {
    width: ring,
    height: ring,
    borderRadius: ring / 2,
    borderWidth: 1.5,
    borderColor: day.onAction,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
