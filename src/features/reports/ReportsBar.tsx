/*
 * Draws a title bar with dark status bar content, a back button, the title as a heading and, when
 * link is given, a text to press at the right. An onBack that is left out reaches the back button
 * as undefined, which leaves the going back to that button.
 */
import { StatusBar, StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { NavigationBar } from '#/ui/NavigationBar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';

interface Props {
  title: string;
  /** In place of going back. */
  onBack?: () => void;
  /** At the right end. */
  link?: { title: string; onPress: () => void };
}

/** The title bar of the lists of reports. */
export const ReportsBar = ({ title, onBack, link }: Props) => (
  <>
    <StatusBar barStyle="dark-content" />
    <NavigationBar
      LeftContent={<CustomBackButton onPress={onBack} />}
      CenterContent={
        <Text size={17} bold role="heading">
          {title}
        </Text>
      }
      RightContent={
        link && (
          <Touch onPress={link.onPress} style={styles.link}>
            <Text tone="second">{link.title}</Text>
          </Touch>
        )
      }
    />
  </>
);

/**
 * Height and least width are both the touch size, so a link of one or two characters is still easy
 * to hit; a longer one widens the area.
 */
const styles = StyleSheet.create({
  link: { minWidth: touch, height: touch, paddingHorizontal: size(8), justifyContent: 'center' },
});
