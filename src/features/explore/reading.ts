import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';

/** How the readings under the wheel are set. */
export const reading = StyleSheet.create({
  text: { fontSize: size(15), lineHeight: size(25) },
});
