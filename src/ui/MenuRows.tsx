import type { ComponentType, ReactNode } from 'react';
import { size } from '#/platform/windowSize';
import { Card } from './Card';
import { Row } from './Row';
import { useTheme } from './theme';

export interface MenuRow {
  title: string;
  /** As `lucide-react-native/icons/NAME` gives it. */
  icon: ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;
  action: () => unknown;
  /** A quiet word before the arrow. */
  rightText?: string;
  /** In place of the arrow; `false` leaves the end empty. */
  right?: ReactNode;
}

/** A card of rows with an icon each. */
export function MenuRows({ rows }: { rows: MenuRow[] }) {
  const theme = useTheme();
  return (
    <Card rows>
      {rows.map(({ title, icon: Icon, action, rightText, right }) => (
        <Row
          key={title}
          title={title}
          icon={<Icon size={size(20)} color={theme.second} strokeWidth={1.6} />}
          note={rightText}
          right={right}
          onPress={action}
        />
      ))}
    </Card>
  );
}
