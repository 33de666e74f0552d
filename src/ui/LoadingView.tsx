/*
 * Shows a spinner in a dark box over the page for as long as `loading` is true. No `onClose` is
 * passed to the modal, so the back key does nothing meanwhile and only the caller can end it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { LuMiModal } from './LuMiModal';
import { Text } from './Text';

interface Props {
  loading: boolean;
  /**
   * Also the spoken label; when empty, no line is drawn.
   */
  loadingText?: string;
}

export const LoadingView = ({ loading, loadingText }: Props) => (
  <LuMiModal visible={loading} noAnimation>
    <View role="progressbar" aria-label={loadingText} style={styles.box}>
      <ActivityIndicator size="large" color="#FFFFFF" />
      {loadingText ? (
        <Text tone="onAction" center>
          {loadingText}
        </Text>
      ) : null}
    </View>
  </LuMiModal>
);

const styles = StyleSheet.create({
  box: {
    minWidth: size(104),
    minHeight: size(104),
    maxWidth: '70%',
    padding: size(20),
    gap: size(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size(16),
    backgroundColor: 'rgba(25, 24, 34, 0.85)',
  },
});
