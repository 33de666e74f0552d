/*
 * Lays out a night page with a fixed navigation bar over a scrolling body. One flag, derived from
 * the scroll offset, switches the bar between a gradient without a title and a plain bar with one.
 * The children lie on a backdrop that scrolls along with them, and the page's own scroll listener
 * is served through the same handler.
 */
import { type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StatusBar,
  StyleSheet,
  View,
} from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { CustomBackButton } from '#/ui/CustomBackButton';
import { NavigationBar } from '#/ui/NavigationBar';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { night, space } from '#/ui/tokens';
import { portraitPicture } from './codes';

export type PageScroll = NativeSyntheticEvent<NativeScrollEvent>;

interface Props {
  navRightContent?: ReactNode;
  /**
   * The handler of the ScrollView is taken by the wrapper, so a page that needs the offset has to
   * listen here. It is called after the title has been decided.
   */
  onPageScroll?: (event: PageScroll) => void;
  children?: ReactNode;
}

/**
 * The title shows only beyond this offset: at 50 it is still hidden, at 51 it is there, and
 * scrolling back to 50 removes it.
 */
const TITLE_FROM = 50;

/** The dark page of the love portrait, whose bar shows the title once the heading has scrolled away. */
export function PageWrapper({ navRightContent, onPageScroll, children }: Props) {
  const [hasTitle, setHasTitle] = useState(false);
  const onScroll = (event: PageScroll) => {
    // Runs on each scroll event, but the state is just a boolean. While the offset stays on one
    // side of the limit the value is the same, and React has nothing new to draw.
    setHasTitle(event.nativeEvent.contentOffset.y > TITLE_FROM);
    onPageScroll?.(event);
  };

  // The bar itself is transparent. Without the gradient behind it the page's own night colour
  // shows through, which sets the title off from the content that scrolls below.
  return (
    <Theme mode="night">
      <View style={styles.page}>
        <StatusBar barStyle="light-content" />
        <View style={!hasTitle && styles.dusk}>
          <NavigationBar
            backgroundColor="transparent"
            LeftContent={<CustomBackButton type="block" />}
            CenterContent={
              hasTitle && (
                <Text size={17} bold role="heading">
                  真爱画像
                </Text>
              )
            }
            RightContent={navRightContent}
          />
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          bounces={false}
          overScrollMode="never"
          scrollEventThrottle={180}
          onScroll={onScroll}
        >
          <View style={styles.backdrop}>
            <Picture uri={portraitPicture('page')} fit="fill" />
          </View>
          <View style={styles.content}>{children}</View>
        </ScrollView>
      </View>
    </Theme>
  );
}

/**
 * The backdrop is absolute and takes up no room, so the content starts at the top as well. It must
 * stay ahead of the content in the tree, or it would cover it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night.page },
  // Ends in the colour that the backdrop begins with.
  dusk: gradient('linear-gradient(180deg, #2E2358, #462693)'),
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, height: size(724) },
  content: { paddingHorizontal: space.margin, gap: space.gap },
});
