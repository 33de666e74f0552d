import { StyleSheet, type TextStyle } from 'react-native';

/**
 * For a field that lies over the boxes that show its digits, so that a tap on them is a tap on it.
 * It is as good as invisible: an iPhone lets no finger reach a view without any opacity.
 */
export const hiddenField: TextStyle = {
  ...StyleSheet.absoluteFill,
  padding: 0,
  opacity: 0.02,
  color: 'transparent',
  fontSize: 16,
  outlineWidth: 0,
  outlineStyle: 'solid',
};
