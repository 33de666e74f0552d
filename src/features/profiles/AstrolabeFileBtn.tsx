/*
 * Draws a chip with the avatars and names of one person or of two, and an arrow icon that hints at
 * changing them. The list of people, the single or pair mode and the page type together decide
 * between names and a prompt to add a profile. The component keeps no state: a tap only calls the
 * handler it was given.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { StyleSheet, View } from 'react-native';
import { defaultAvatar } from '#/api/constants';
import { truncateText } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

/**
 * The text colour also paints the icon; `pill` is used only with `bottomMask`.
 */
const looks = {
  black: { color: '#FFFFFF', pill: '#00000066' },
  white: { color: '#FFFFFF', pill: '#00000066' },
  yellow: { color: '#000000', pill: '#0000000D' },
  light: { color: '#212036', pill: '#FFFFFF' },
  dark: { color: '#FFFFFF', pill: 'transparent' },
};

interface Props {
  /** "session": in a conversation, which asks for a profile when there is none. */
  type?: 'tarot' | 'session';
  astrolabeType?: 'single' | 'combin';
  /** The longest name that one person, or each of two, may have. */
  singleSliceNum?: number;
  combinSliceNum?: number;
  /** With a pill behind it. */
  bottomMask?: boolean;
  /**
   * Order matters: the first entry is the person shown alone, the second joins in "combin" mode,
   * and later ones are ignored.
   */
  astrolabeUserList?: { nickname?: string; profileAvatar?: string | null }[];
  handleAstrolabeFileBtn?: () => void;
  /** Without it the person's theme decides. */
  blackStyle?: keyof typeof looks | '';
}

/** Whose chart or reading this is; a tap changes it. */
export function AstrolabeFileBtn({
  type = 'tarot',
  astrolabeType = 'single',
  singleSliceNum = 8,
  combinSliceNum = 3,
  bottomMask = false,
  astrolabeUserList = [],
  handleAstrolabeFileBtn,
  blackStyle,
}: Props) {
  const { night } = useTheme();
  // `||` rather than `??`, so that an empty `blackStyle` falls back to the theme as a missing one
  // does.
  const look = blackStyle || (night ? 'dark' : 'light');
  const { color, pill } = looks[look];

  const isSingle = astrolabeType === 'single';
  const [first, second] = astrolabeUserList;
  // Both or nobody: with one person in "combin" mode the name stays empty instead of ending in a
  // loose " + ".
  const pair = first && second ? [first, second] : [];
  // Only a missing first person brings up the prompt, in either mode.
  const isAsking = type === 'session' && !first;
  const name = isSingle
    ? truncateText(first?.nickname ?? '', singleSliceNum)
    : pair.map(({ nickname }) => truncateText(nickname ?? '', combinSliceNum)).join(' + ');
  // `flatMap` drops people without a picture, so no empty circle is left. If only the second has
  // one, it becomes index 0 and is not shifted to overlap a neighbour.
  const avatars = isAsking
    ? [defaultAvatar]
    : [first, isSingle ? undefined : second].flatMap((person) => person?.profileAvatar || []);

  return (
    <Touch
      onPress={handleAstrolabeFileBtn}
      style={[
        styles.chip,
        bottomMask && { backgroundColor: pill },
        bottomMask && look !== 'light' && styles.pill,
      ]}
    >
      <View style={styles.avatars}>
        {avatars.map((uri, index) => (
          <View key={index} style={index > 0 && styles.second}>
            <Avatar uri={uri} size={28} round />
          </View>
        ))}
      </View>
      <Text size={16} bold style={{ color }}>
        {isAsking ? '请添加档案' : name}
      </Text>
      <ArrowLeftRight size={size(14)} color={color} strokeWidth={1.8} />
    </Touch>
  );
}

/**
 * The pill's radius is half the minimum height, which makes its ends round at that height. The
 * negative margin slides the second avatar 8 over the first, which is 28 wide.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: touch,
    minWidth: touch,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
  },
  pill: { paddingHorizontal: size(12), borderRadius: touch / 2 },
  avatars: { flexDirection: 'row' },
  second: { marginLeft: size(-8) },
});
