/*
 * Builds the top bar of a post with a back button and a title, where an empty title falls back to
 * 帖子详情. The menu button appears only when onMore is given.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { IconButton } from '#/ui/IconButton';
import { NavigationBar } from '#/ui/NavigationBar';
import { Text } from '#/ui/Text';

export const Nav = ({ title, onMore }: { title?: string; onMore?: () => void }) => (
  <NavigationBar
    LeftContent={<CustomBackButton />}
    CenterContent={
      <Text size={17} bold numberOfLines={1} role="heading">
        {title || '帖子详情'}
      </Text>
    }
    RightContent={onMore && <IconButton icon={Ellipsis} size={24} label="更多" onPress={onMore} />}
  />
);
