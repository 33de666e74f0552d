/*
 * Lists suggested readings, each with a picture, its words and a button, and sends a tap on the
 * button to a matching tab. The route is chosen by searching the words themselves, so rewording a
 * suggestion can change where it leads. Charts and pairings first pass through the judging hook,
 * which receives the navigation as a callback; everything else navigates at once. The popup at the
 * end of the card belongs to that hook, which reaches it through a ref.
 */
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { CombinArchivePopup } from '#/features/profiles/CombinArchivePopup';
import { useAstrolabeJudge } from '#/features/profiles/useAstrolabeJudge';
import { communityABTest } from '#/features/settings/configSettings';
import { TAB_ASTROLABE, TAB_COMBIN, TAB_TAROT } from '#/navigation/exploreSections';
import { NavigationService } from '#/navigation/service';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { lookOf } from './look';
import { BubbleCard } from './parts';
import type { BubbleProps } from './types';

/**
 * Returns a function instead of navigating, so that a destination can be handed over now and
 * opened later or not at all.
 */
const opening = (tab: string, subTab?: string) => () =>
  communityABTest(NavigationService, tab, subTab);

/** Other readings to try. A suggestion's words tell where it leads. */
export function TryTry({
  content,
  blackStyle,
  text = '进一步探索:',
}: BubbleProps & { text?: string }) {
  const look = lookOf(blackStyle);
  const { onSingleJudgeSession, onCombinJudge, remindDialogRef } = useAstrolabeJudge();
  // Content that is not a list, such as plain text, yields no rows and leaves only the heading.
  const suggestions = Array.isArray(content) ? content : [];

  function follow(suggestion: string) {
    reportBuryingPoint('try_click');
    const openChart = opening(TAB_ASTROLABE, 'single');
    // The order of the tests matters: "看看你们的星盘与合盘" fits both patterns and is treated as a chart,
    // because that test comes first. Both callbacks are the same here, so whichever the hook
    // calls, the single chart tab opens. Words that fit neither pattern go to the tarot tab, where
    // the extra pair of brackets runs the returned function immediately.
    if (/星图|星盘/.test(suggestion)) onSingleJudgeSession(openChart, openChart);
    else if (/缘分|合盘/.test(suggestion)) onCombinJudge(opening(TAB_COMBIN, 'combin'));
    else opening(TAB_TAROT)();
  }

  return (
    <BubbleCard blackStyle={blackStyle} style={styles.card}>
      <Text size={17} serif bold role="heading" style={{ color: look.text }}>
        {text}
      </Text>
      {suggestions.map((suggestion, index) => (
        <View key={index} style={styles.row}>
          <View style={[styles.icon, { backgroundColor: look.inset }]}>
            <Picture uri={suggestion.src} fit="cover" />
          </View>
          <Text bold style={[styles.words, { color: look.text }]}>
            {suggestion.text}
          </Text>
          <Button
            small
            title="试一试"
            color={look.action}
            onPress={() => follow(suggestion.text)}
          />
        </View>
      ))}
      <CombinArchivePopup ref={remindDialogRef} />
    </BubbleCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: size(6) },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.gap },
  icon: { width: size(32), height: size(32), borderRadius: size(16), overflow: 'hidden' },
  words: { flex: 1 },
});
