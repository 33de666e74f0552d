/*
 * Draws the row at the bottom of the viewer: the page count and, when `actions` are given, the
 * buttons of the post. It begins with `start` and then follows what is sent under
 * `FUNCTION_KEY_IV_FOOT`, so a turned page renders this row alone and not the pager above it.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FUNCTION_KEY_IV_FOOT, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { ImageActions, type ImageActionsProps } from './ImageActions';

interface PageReport {
  /** How many pages there are. */
  max: number;
  /**
   * Counted from 0; the text adds one, so 2 of 9 pages reads "3/9".
   */
  index: number;
}

interface Props {
  /** Until the first page is turned. */
  start: PageReport;
  actions?: ImageActionsProps;
}

export function FootImageViewer({ start, actions }: Props) {
  const [{ max, index }, setReport] = useState(start);
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_IV_FOOT, setReport), []);

  return (
    <View style={styles.foot} pointerEvents="box-none">
      <Text size={16} tone="onAction" pointerEvents="none">{`${index + 1}/${max}`}</Text>
      {actions && <ImageActions {...actions} />}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: size(34),
    height: size(54),
    paddingHorizontal: size(16),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
