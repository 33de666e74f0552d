/*
 * Asks for the partner's gender with two pictures in a modal. A press on one reports that gender
 * and then closes; a press outside the card or on the round button closes without an answer. No
 * state is kept here: visible belongs to the parent, and the popup stays until onClose makes the
 * parent change it.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { LuMiModal } from '#/ui/LuMiModal';
import { gradient } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space } from '#/ui/tokens';
import { GenderEnum, portraitPicture } from './codes';

/**
 * onClose follows a choice as well as a dismissal, so the parent cannot read it as a refusal. Only
 * onConfirm says that something was chosen.
 */
interface Props {
  visible: boolean;
  onClose: () => void;
  onConfirm: (gender: GenderEnum) => void;
}

/**
 * Drawn in this order, with gender as the key, so each gender may stand here once. The picture is
 * a bare name that portraitPicture completes: 'her' becomes the path /love-portrait/her.png on the
 * picture host.
 */
const choices = [
  { gender: GenderEnum.Female, label: '女性', picture: 'her' },
  { gender: GenderEnum.Male, label: '男性', picture: 'him' },
];

/** Asks whom the portrait is to show. */
export const GenderConfirm = ({ visible, onClose, onConfirm }: Props) => (
  <LuMiModal
    visible={visible}
    onClose={onClose}
    zIndex={1_000_000_000}
    animationIn="slideInUp"
    animationOut="slideOutDown"
  >
    <TapOutside onPress={onClose} />
    <View style={styles.card}>
      <Text size={20} serif bold center role="heading">
        只差最后一步了！
      </Text>
      <Text tone="second" center>
        你心中的TA是
      </Text>
      <View style={styles.choices}>
        {choices.map(({ gender, label, picture }) => (
          <Touch
            key={gender}
            style={styles.choice}
            onPress={() => {
              // The answer goes out before the close, so the parent already has the gender when it
              // is told to hide the popup.
              onConfirm(gender);
              onClose();
            }}
          >
            <View style={styles.face}>
              <Picture uri={portraitPicture(picture)} />
            </View>
            <Text size={16} bold>
              {label}
            </Text>
          </Touch>
        ))}
      </View>
    </View>
    <IconButton
      icon={CircleX}
      label="关闭"
      size={32}
      color={day.onAction}
      onPress={onClose}
      style={styles.close}
    />
  </LuMiModal>
);

/**
 * The face is a circle because its radius of 44 is half of its 88, and the hidden overflow cuts
 * the square picture to it. Both choices have flex 1 and so share the card's width equally.
 */
const styles = StyleSheet.create({
  card: {
    width: size(311),
    padding: size(20),
    paddingTop: size(28),
    gap: size(4),
    borderRadius: radius.sheet,
    ...gradient(`linear-gradient(180deg, #EADFFF, ${day.card} 45%)`),
  },
  choices: { flexDirection: 'row', gap: space.gap, marginTop: size(16) },
  choice: {
    flex: 1,
    alignItems: 'center',
    gap: size(10),
    paddingVertical: size(16),
    borderRadius: radius.card,
    backgroundColor: day.raised,
  },
  face: { width: size(88), height: size(88), borderRadius: size(44), overflow: 'hidden' },
  close: { marginTop: size(16) },
});
