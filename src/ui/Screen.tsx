import { type ReactNode, useContext } from 'react';
import {
  KeyboardAvoidingView,
  type RefreshControlProps,
  ScrollView,
  StatusBar,
  StyleSheet,
  View,
} from 'react-native';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { size } from '#/platform/windowSize';
import { BackButton } from './BackButton';
import { PageLayer, usePageLayers } from './PageLayer';
import { fonts, gradient } from './styling';
import { Text } from './Text';
import { Theme, useTheme } from './theme';
import { space, titleBar, touch } from './tokens';

interface Props {
  /** Without one there is no title bar; nor where the navigator draws the page's header. */
  title?: string;
  /** At the right end of the title bar. */
  right?: ReactNode;
  /** What the back button does instead of going back; `null` draws none. */
  onBack?: (() => void) | null;
  /** The content scrolls as a whole and keeps the page's margins. */
  scroll?: boolean;
  refreshControl?: React.ReactElement<RefreshControlProps>;
  /** Stays at the lower edge: the page's one action. */
  bottom?: ReactNode;
  /** Whatever the user chose for the rest: cards and rooms are always night. */
  mode?: 'day' | 'night';
  /** A violet glow behind pages of cards and readings. */
  deep?: boolean;
  /** Behind the whole page, the status bar's strip included. */
  backdrop?: ReactNode;
  children?: ReactNode;
}

/** The distance to keep from each edge of the phone. */
export const useInsets = () =>
  useContext(SafeAreaInsetsContext) ??
  initialWindowMetrics?.insets ?? { top: 0, bottom: 0, left: 0, right: 0 };

export function Screen({ mode, deep, ...rest }: Props) {
  const fixed = mode ?? (deep ? 'night' : undefined);
  const page = <Page deep={deep} {...rest} />;
  return fixed ? <Theme mode={fixed}>{page}</Theme> : page;
}

function Page({
  title,
  right,
  onBack,
  scroll,
  refreshControl,
  bottom,
  deep,
  backdrop,
  children,
}: Props) {
  const theme = useTheme();
  const insets = useInsets();
  const layers = usePageLayers();
  const hasHeader = layers?.hasHeader ?? false;

  const page = (
    <KeyboardAvoidingView
      behavior="padding"
      // It believes that it begins at the top of the phone.
      keyboardVerticalOffset={hasHeader ? insets.top + titleBar.height : 0}
      style={[
        styles.page,
        { backgroundColor: theme.page, paddingTop: hasHeader ? 0 : insets.top },
        deep &&
          gradient(`radial-gradient(120% 60% at 50% 20%, ${theme.raised}, ${theme.page} 70%)`),
      ]}
    >
      {backdrop}
      <StatusBar barStyle={theme.night ? 'light-content' : 'dark-content'} />
      {title !== undefined && !hasHeader && (
        <TitleBar title={title} right={right} onBack={onBack} />
      )}
      {scroll ? (
        <ScrollView
          style={styles.fill}
          contentContainerStyle={[styles.scroll, !bottom && { paddingBottom: insets.bottom + 24 }]}
          keyboardShouldPersistTaps="handled"
          refreshControl={refreshControl}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      {bottom && (
        <View style={[styles.bottom, { paddingBottom: Math.max(insets.bottom, size(16)) }]}>
          {bottom}
        </View>
      )}
    </KeyboardAvoidingView>
  );
  return layers ? page : <PageLayer>{page}</PageLayer>;
}

/** The navigation comes with the first page that needs it, not with the first page of all. */
const goBack = async () => {
  const { NavigationService } = await import('#/navigation/service');
  NavigationService.goBack();
};

export function TitleBar({
  title,
  right,
  onBack = goBack,
}: Pick<Props, 'title' | 'right' | 'onBack'>) {
  return (
    <View style={styles.bar}>
      <View style={styles.side}>{onBack && <BackButton onPress={onBack} />}</View>
      <Text center numberOfLines={1} role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  fill: { flex: 1 },
  scroll: { paddingHorizontal: space.margin, paddingTop: size(4), paddingBottom: size(16) },
  bottom: { paddingHorizontal: space.margin, paddingTop: size(8) },
  bar: { height: titleBar.height, flexDirection: 'row', alignItems: 'center' },
  side: { minWidth: touch + size(4), flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end', paddingRight: size(4) },
  title: { flex: 1, ...fonts.title, ...titleBar.type, lineHeight: 26 },
});
