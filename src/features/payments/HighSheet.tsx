/*
 * Draws a sheet whose panel takes a set share of the window's height, with a title bar and a cross
 * above the content it is given. What the panel does not use itself goes on to `SheetFrame`, so
 * the cross and the frame share one `onClose`.
 */
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { windowSize } from '#/platform/windowSize';
import { IconButton } from '#/ui/IconButton';
import { TitleBar, useInsets } from '#/ui/Screen';
import { SheetFrame, type SheetFrameProps } from '#/ui/SheetFrame';
import { useTheme } from '#/ui/theme';
import { radius } from '#/ui/tokens';

interface Props extends SheetFrameProps {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** Of the window's height: nothing jumps when the content arrives. */
  share: number;
  /** Only as high as its content, and `share` at most. */
  fitsContent?: boolean;
}

/**
 * `share` is a fraction: 0.8 of a window 800 high makes the panel 640 high. The inset at the
 * bottom is padding inside that height, so it takes room from the content.
 */
export function HighSheet({ title = '', share, fitsContent, children, ...frame }: Props) {
  const theme = useTheme();
  const insets = useInsets();
  return (
    <SheetFrame {...frame}>
      <View
        style={[
          styles.panel,
          {
            [fitsContent ? 'maxHeight' : 'height']: windowSize.height * share,
            paddingBottom: insets.bottom,
            backgroundColor: theme.page,
          },
        ]}
      >
        <TitleBar
          title={title}
          onBack={null}
          right={<IconButton icon={X} label="关闭" color={theme.third} onPress={frame.onClose} />}
        />
        {children}
      </View>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  panel: {
    paddingTop: 8,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
});
