/*
 * Puts a chart on a white sheet inside the view that pictures are taken of, and fills the sheet
 * with an error or a loading state while there is no chart.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { ScreenshotView } from '#/ui/ScreenshotView';
import { ErrorState, Loading } from '#/ui/states';
import { FixedTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';
import { paper } from './palette';

interface Props {
  captureKey: string;
  isTeacher?: boolean;
  /**
   * Looked at only while there are no children: a chart that is already there stays on show
   * despite a later error. With neither, the sheet shows that it is loading.
   */
  error?: { text?: string };
  onRetry: () => void;
  /** The chart, once it is there. */
  children?: ReactNode;
}

/** The white sheet that a chart stands on, and that its picture shows. */
export const ChartFrame = ({ captureKey, isTeacher, error, onRetry, children }: Props) => (
  <FixedTheme value={paper}>
    <ScreenshotView captureKey={captureKey}>
      <View style={[styles.sheet, isTeacher && styles.framed]}>
        {children ||
          (error ? <ErrorState text={error.text || undefined} onRetry={onRetry} /> : <Loading />)}
      </View>
    </ScreenshotView>
  </FixedTheme>
);

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: '#FFFFFF',
    borderRadius: radius.card,
    paddingVertical: size(6),
    overflow: 'hidden',
  },
  framed: { borderWidth: 1, borderColor: '#f0f0f0' },
});
