/*
 * Shows the chart's title in a chip which, when pressed, opens the guide to that type of chart in
 * the application's web view.
 */
import Info from 'lucide-react-native/icons/info';
import { StyleSheet } from 'react-native';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { REQUEST_URL } from '#/shell/environment';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { chartTitle } from './chartTypes';
import { useLook } from './looks';
import type { IntroProps } from './types';

/** What the chart is, and the way to its guide. */
export function AstrolabeIntro({ style, checkedModeName, astrolabeUser }: IntroProps) {
  const look = useLook(style);
  const openGuide = () => {
    const address = `${REQUEST_URL}/astrolabe-guide_v2.html?name=${checkedModeName}`;
    // Turns a name such as 本命 into percent escapes, but leaves `?` and `=` alone, so the query
    // stays whole. It leaves `&` and `#` alone too, so a name must not contain them.
    navigate('WebViewContainer', { uri: encodeURI(address) });
  };
  return (
    <Touch
      onPress={openGuide}
      hitSlop={size(6)}
      style={[styles.chip, { backgroundColor: look.bar }]}
    >
      <Text numberOfLines={1} style={[styles.title, { color: look.text }]}>
        {chartTitle(checkedModeName, astrolabeUser)}
      </Text>
      <Info size={size(16)} color={look.text} strokeWidth={1.6} />
    </Touch>
  );
}

/**
 * The title has one line of at most 150, so a long one is cut short and does not widen the chip.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    borderRadius: size(18),
    paddingVertical: size(7),
    paddingHorizontal: size(12),
  },
  title: { maxWidth: size(150) },
});
