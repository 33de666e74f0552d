/*
 * Frames the steps of the phone login: a strip of sky with a back arrow on top, and below it a
 * sheet in day colours that scrolls its children. Where the navigator already draws a header, the
 * sky and the arrow are left out and the sheet fills the page.
 */
import type { ReactNode } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { size, windowHeight } from '#/platform/windowSize';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { usePageLayers } from '#/ui/PageLayer';
import { Sky } from '#/ui/Sky';
import { StarRing } from '#/ui/StarRing';
import { Theme } from '#/ui/theme';
import { day, night, radius } from '#/ui/tokens';
import { NavigationBar } from './NavigationBar';

/** The sheet on which a number and its code are typed. All of it has room above the keyboard. */
export function PhonePage({ onBack, children }: { onBack: () => void; children: ReactNode }) {
  // Undefined outside page layers, which counts as no header: the page then brings its own arrow.
  const hasHeader = usePageLayers()?.hasHeader;
  // The phone's back key takes the same way out as the arrow.
  useBackKey(onBack);

  return (
    <View style={styles.page}>
      <StatusBar barStyle={hasHeader ? 'dark-content' : 'light-content'} />
      {!hasHeader && (
        <Sky style={styles.sky}>
          <NavigationBar onBack={onBack} />
        </Sky>
      )}
      <Theme mode="day">
        <View style={[styles.sheet, !hasHeader && styles.overSky]}>
          <StarRing size={size(400)} color={day.action} style={styles.ring} />
          <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
            {children}
          </ScrollView>
        </View>
      </Theme>
    </View>
  );
}

/**
 * The negative margin in `overSky` pulls the sheet up over the sky by its corner radius, so that
 * sky shows behind the rounded corners.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night.page },
  sky: { paddingBottom: windowHeight * 0.08 },
  sheet: { flex: 1, overflow: 'hidden', backgroundColor: day.card },
  overSky: {
    marginTop: -radius.sheet,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
  ring: { position: 'absolute', right: size(-130), bottom: size(-150), opacity: 0.1 },
  content: { paddingHorizontal: size(24), paddingTop: size(28), paddingBottom: size(24) },
});
