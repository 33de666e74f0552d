/*
 * Shows a blacklist switch that keeps no state: it follows `isBlocked`, so the owner must change
 * that after `onPress`, which gets no new value.
 */
import UserRoundX from 'lucide-react-native/icons/user-round-x';
import { size } from '#/platform/windowSize';
import { Row } from '#/ui/Row';
import { Switch } from '#/ui/Switch';
import { day } from '#/ui/tokens';

export const BlacklistRow = ({
  isBlocked,
  onPress,
}: {
  isBlocked: boolean;
  onPress: () => void;
}) => (
  <Row
    title="加入黑名单"
    icon={<UserRoundX size={size(20)} color={day.text} strokeWidth={1.6} />}
    right={<Switch label="加入黑名单" value={isBlocked} onChange={onPress} />}
  />
);
