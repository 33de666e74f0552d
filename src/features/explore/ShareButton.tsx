/*
 * Draws a round share button in the card colour of the current theme; half the touch size as
 * radius makes the circle, and sharing itself is left to the caller.
 */
import Share from 'lucide-react-native/icons/share-2';
import { IconButton } from '#/ui/IconButton';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

export function ShareButton({ onShare }: { onShare: () => void }) {
  const theme = useTheme();
  return (
    <IconButton
      icon={Share}
      label="分享"
      size={18}
      onPress={onShare}
      style={{ borderRadius: touch / 2, backgroundColor: theme.card }}
    />
  );
}
