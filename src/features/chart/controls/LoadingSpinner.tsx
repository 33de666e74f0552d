import { ActivityIndicator, StyleSheet, View } from 'react-native';

interface Props {
  size?: 'small' | 'large';
  color?: string;
}

/** In the middle of all the room it gets. The `spinner` of a look shows on that look's ground. */
export const LoadingSpinner = ({ size = 'large', color = '#0000ff' }: Props) => (
  <View style={styles.middle}>
    <ActivityIndicator size={size} color={color} />
  </View>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
