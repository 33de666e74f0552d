import type { StackNavigationOptions } from '@react-navigation/stack';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { useInsets } from '#/ui/Screen';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { titleBar, touch } from '#/ui/tokens';

/**
 * The title bar of a page that draws none of its own. The navigator's would lie outside the page,
 * where the page's sheets and dialogs neither dim it nor keep taps from it.
 */
export function PageHeader({
  title,
  headerLeft,
  headerStyle,
  headerTintColor,
}: StackNavigationOptions) {
  const paddingTop = useInsets().top;
  return (
    <View style={[styles.header, { paddingTop }, headerStyle as ViewStyle]}>
      <View style={styles.side}>
        {headerLeft ? headerLeft({}) : <CustomBackButton type={headerTintColor && 'block'} />}
      </View>
      <Text
        center
        numberOfLines={1}
        role="heading"
        style={[styles.title, { color: headerTintColor ?? '#000000' }]}
      >
        {title}
      </Text>
      <View style={styles.side} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', backgroundColor: '#FFFFFF' },
  side: { width: touch, height: titleBar.height },
  title: { flex: 1, ...fonts.title, ...titleBar.type, lineHeight: 26 },
});
