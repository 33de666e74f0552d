/*
 * Draws the favourite, comment and like buttons, each an icon with its formatted count. Counts and
 * choices come in as props and are not kept here, so a press changes nothing on screen until the
 * owner passes new ones. Every press goes through `run`, which waits for the handler and logs its
 * failure. In youth mode only the like button is left.
 */
import Heart from 'lucide-react-native/icons/heart';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Star from 'lucide-react-native/icons/star';
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { formatNumber } from '#/lib/numbers';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

export interface ImageActionsProps {
  favorites: number;
  comments: number;
  likes: number;
  isFavorite: boolean;
  isLiked: boolean;
  /**
   * May return a promise; `run` waits for it.
   */
  onFavoritePress: () => unknown;
  onCommentPress: () => void;
  onLikePress: () => unknown;
}

interface ItemProps {
  icon: typeof Heart;
  label: string;
  count: number;
  /** Of the filled icon, once the user has chosen it. */
  chosen?: string | false;
  onPress: () => unknown;
}

/** An action that fails changes no count, and whoever offers it has told the user. */
async function run(action: () => unknown) {
  try {
    // Awaited inside the `try`, so a rejected promise ends here just like a direct throw; without
    // `await` it would be an unhandled rejection.
    await action();
  } catch (error) {
    logger.debug('ImageActions', error);
  }
}

/**
 * `chosen` is both the switch and the colour: a colour fills the icon, while false or undefined
 * leaves its outline. The label repeats the count, since it stands for the whole button.
 */
const Item = ({ icon: Icon, label, count, chosen, onPress }: ItemProps) => (
  <Touch
    label={`${label} ${formatNumber(count)}`}
    aria-selected={Boolean(chosen)}
    onPress={() => run(onPress)}
    style={styles.item}
  >
    <Icon size={size(20)} color={chosen || day.onAction} fill={chosen || 'none'} />
    <Text tone="onAction">{formatNumber(count)}</Text>
  </Touch>
);

/** What can be done with the post that the pictures belong to. */
export function ImageActions(props: ImageActionsProps) {
  const { isYouth } = useConfigSettings();
  return (
    <View style={styles.row}>
      {!isYouth && (
        <>
          <Item
            icon={Star}
            label="收藏"
            count={props.favorites}
            chosen={props.isFavorite && day.gold}
            onPress={props.onFavoritePress}
          />
          <Item
            icon={MessageCircle}
            label="评论"
            count={props.comments}
            onPress={props.onCommentPress}
          />
        </>
      )}
      <Item
        icon={Heart}
        label="点赞"
        count={props.likes}
        chosen={props.isLiked && day.danger}
        onPress={props.onLikePress}
      />
    </View>
  );
}

/**
 * The icon is smaller than a finger needs; `minHeight` gives the button its height.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: size(20) },
  item: { minHeight: touch, flexDirection: 'row', alignItems: 'center', gap: size(4) },
});
