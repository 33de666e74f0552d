/*
 * Shows a sheet with one group of cards for the wheel's skin and one for its labels. It keeps no
 * state: a press only reports the choice, and the coloured border moves when the parent passes the
 * new value back. Closing goes through `onClose`, which a choice does not call.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, touch } from '#/ui/tokens';
import type { Skin } from '../tables';
import { Icon } from './Icon';

interface Props {
  showPopup: boolean;
  pifu: Skin;
  /**
   * The label card reports false and has the chosen border while this is false.
   */
  iconType: boolean;
  onClose: () => void;
  onChangePifu: (skin: Skin) => void;
  onChangeFontType: (iconType: boolean) => void;
}

const pictures = `${settings.PICTURE_HOST}/tarot/astrolabe`;

/**
 * The radius in its style is half the side, which makes a circle as large as the picture on the
 * first card.
 */
const Swatch = ({ color }: { color: string }) => (
  <View style={[styles.swatch, { backgroundColor: color }]} />
);

/**
 * A name is at once the card's text, its key and the value that is reported, so a new wording here
 * would also change what the parent gets.
 */
const skins: { name: Skin; sample: ReactNode }[] = [
  {
    name: '度数',
    sample: <Icon picture={{ uri: `${pictures}/astrolabe-choose-degree.png` }} side={24} />,
  },
  { name: '经典深色', sample: <Swatch color="#212036" /> },
  { name: '经典浅色', sample: <Swatch color="#F2F2F2" /> },
];

/** The wheel's colours and labels; it stays open, so that the choice can be seen behind it. */
export function Popup(props: Props) {
  const { showPopup, pifu, iconType, onClose, onChangePifu, onChangeFontType } = props;
  // The panel and the borders use the day colours directly; without this theme the text would
  // follow the night and no longer match them.
  return (
    <Theme mode="day">
      <SheetFrame visible={showPopup} noAnimation onClose={onClose}>
        <View style={styles.panel}>
          <Text size={16} bold role="heading">
            颜色
          </Text>
          <View style={styles.cards}>
            {skins.map(({ name, sample }) => (
              <Choice
                key={name}
                title={name}
                chosen={name === pifu}
                onPress={() => onChangePifu(name)}
              >
                {sample}
              </Choice>
            ))}
          </View>
          <Text size={16} bold role="heading">
            样式
          </Text>
          <View style={styles.cards}>
            <Choice title="文字" chosen={!iconType} onPress={() => onChangeFontType(false)} />
          </View>
          <Touch label="关闭" onPress={onClose} style={styles.close}>
            <Icon picture={{ uri: `${pictures}/close-icon.png` }} side={28} />
          </Touch>
        </View>
      </SheetFrame>
    </Theme>
  );
}

interface ChoiceProps {
  title: string;
  chosen: boolean;
  onPress: () => void;
  children?: ReactNode;
}

/**
 * The border is 1 wide either way and only its colour changes, so a card does not shift when it is
 * chosen. `aria-selected` tells a screen reader the same.
 */
const Choice = ({ title, chosen, onPress, children }: ChoiceProps) => (
  <Touch
    onPress={onPress}
    aria-selected={chosen}
    style={[styles.card, { borderColor: chosen ? day.action : 'rgba(0, 0, 0, 0.1)' }]}
  >
    {children}
    <Text>{title}</Text>
  </Touch>
);

/**
 * Three cards of 106 with two gaps of 12 take 342, and the panel's padding makes that 374. The
 * close button is placed absolutely, so it takes no room from the headings.
 */
const styles = StyleSheet.create({
  panel: {
    height: size(350),
    paddingHorizontal: size(16),
    paddingTop: size(20),
    borderTopLeftRadius: size(20),
    borderTopRightRadius: size(20),
    backgroundColor: day.card,
  },
  cards: { flexDirection: 'row', gap: size(12), marginTop: size(12), marginBottom: size(24) },
  card: {
    width: size(106),
    height: size(72),
    borderRadius: size(12),
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
  swatch: { width: size(24), height: size(24), borderRadius: size(12) },
  close: {
    position: 'absolute',
    right: size(8),
    top: size(8),
    width: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
