import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { useInsets } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';

/** The title bar of the youth pages, which have none from the navigator. */
export function YouthNav({ title }: { title: string }) {
  const theme = useTheme();
  return (
    <View style={{ paddingTop: useInsets().top, backgroundColor: theme.card }}>
      <View style={styles.bar}>
        <CustomBackButton />
        <Text size={17} bold center numberOfLines={1} role="heading" style={styles.title}>
          {title}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: size(44), flexDirection: 'row', alignItems: 'center' },
  /** As much room as the back button takes on the other side. */
  title: { flex: 1, marginRight: size(40) },
});
