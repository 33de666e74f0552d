/*
 * Draws the heading and the quieter line under it that open both the phone number form and the SMS
 * code form.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';

export const FormTitle = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <View style={styles.head}>
    <Text size={24} bold role="heading">
      {title}
    </Text>
    <Text tone="second">{subtitle}</Text>
  </View>
);

const styles = StyleSheet.create({ head: { gap: size(4), marginBottom: size(24) } });
