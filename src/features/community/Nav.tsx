import type { ReactNode } from 'react';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { NavigationBar } from '#/ui/NavigationBar';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

interface Props {
  title?: string;
  /** In place of the usual back button; `null` draws none. */
  navIcon?: ReactNode;
  backgroundColor?: string;
}

/** The bar of the help, tree-hole and topic pages. It starts at the very top of the screen. */
export const Nav = ({
  title,
  navIcon = <CustomBackButton />,
  backgroundColor = day.page,
}: Props) => (
  <NavigationBar
    backgroundColor={backgroundColor}
    LeftContent={navIcon}
    CenterContent={
      title ? (
        <Text size={16} bold numberOfLines={1} role="heading">
          {title}
        </Text>
      ) : null
    }
  />
);
