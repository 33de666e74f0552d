/*
 * Draws a sheet that introduces a healer, with portrait, name, description, features and the
 * number of people helped, beside the minutes the user has chatted. The component keeps no state:
 * the parent's arrow direction opens the sheet, and closing it only asks the parent to turn the
 * arrow. The healer's data comes in one object, so the sheet can render before that data is there.
 */
import Mars from 'lucide-react-native/icons/mars';
import Venus from 'lucide-react-native/icons/venus';
import { StyleSheet, View } from 'react-native';
import type { ArrowDirection, ShownMaster } from '#/features/conversation/kit';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Chip } from '#/ui/Chip';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';

interface Props {
  /**
   * When it is undefined, the default `{}` makes every field undefined: the two lists draw nothing
   * and the count of people helped reads 0.
   */
  master?: ShownMaster;
  /** Minutes that the user has spent with this healer. */
  chatDuration: number;
  /**
   * 'top' shows the sheet, and any other direction hides it.
   */
  arrowDir: ArrowDirection;
  /**
   * Gets 'down' when the sheet asks to close. `visible` stays true until the parent passes another
   * `arrowDir`.
   */
  setArrowDirection(direction: ArrowDirection): void;
}

const MALE = 1;

/** Who the healer is. It follows the arrow in the chat's header. */
export function PersonalIntroduction({
  master = {},
  chatDuration,
  arrowDir,
  setArrowDirection,
}: Props) {
  const isMale = master.gender === MALE;
  // Capitalised because JSX takes a lower-case tag for the name of a built-in element.
  const Sign = isMale ? Mars : Venus;

  // Features are keyed by their own text, so they must differ from each other. The small avatars
  // are keyed by position, so one uri may occur twice.
  return (
    <Sheet title="" visible={arrowDir === 'top'} onClose={() => setArrowDirection('down')}>
      <View style={styles.content}>
        <View>
          <Avatar uri={master.avatar} name={master.nickname} size={100} round />
          <View
            role="img"
            aria-label={isMale ? '男' : '女'}
            style={[styles.badge, isMale && styles.male]}
          >
            <Sign size={size(14)} color={day.onAction} strokeWidth={2.4} />
          </View>
        </View>
        <View>
          <Text size={20} bold center role="heading">
            {master.nickname}
          </Text>
          <Text center>
            累计和 TA 聊天{' '}
            <Text size={20} number tone="action">
              {chatDuration}
            </Text>{' '}
            分钟
          </Text>
        </View>
        <Text center tone="second" style={styles.describes}>
          {master.describes}
        </Text>
        <View style={[styles.row, styles.tags]}>
          {master.featureList?.map((feature) => (
            <Chip key={feature} title={feature} />
          ))}
        </View>
        <View style={[styles.row, styles.helped]}>
          <View style={styles.row}>
            {master.likeUserAvatarList?.map((uri, index) => (
              <View key={index} style={index > 0 && styles.overlapping}>
                <Avatar uri={uri} size={20} round />
              </View>
            ))}
          </View>
          <Text size={12} tone="second">
            {master.usedCount ?? 0}人获得TA的帮助
          </Text>
        </View>
      </View>
    </Sheet>
  );
}

/**
 * `male` changes just the badge's background, and wins because it comes later in the style array.
 * `overlapping` pulls each small avatar after the first over its neighbour: before scaling, three
 * of 20 take 20 + 16 + 16 = 52 instead of 60.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.gap, paddingBottom: size(16) },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: size(28),
    height: size(28),
    borderRadius: size(14),
    borderWidth: 2,
    borderColor: day.card,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F27BA8',
  },
  male: { backgroundColor: day.action },
  describes: { paddingHorizontal: space.margin },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  tags: { flexWrap: 'wrap', gap: size(6) },
  helped: { gap: size(6), marginTop: size(8) },
  overlapping: { marginLeft: size(-4) },
});
