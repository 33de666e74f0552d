/*
 * Shows the card backs on offer as a wrapped grid of radio buttons and marks the one whose id
 * equals the store's cardId. The list comes from getCardBack through useLoaded, while loadCardBack
 * is called separately on mount. A press goes to chooseCardBack. The screen keeps no selection of
 * its own, so the mark moves only when cardId in the store changes.
 */
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getCardBack } from '#/api/tarot';
import { CustomNavigation } from '#/features/explore/CustomNavigation';
import { chooseCardBack, loadCardBack } from '#/features/tarot/cardBack';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { useAppSelector } from '#/store';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen, useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Touch } from '#/ui/Touch';
import { FixedTheme } from '#/ui/theme';
import { day, night } from '#/ui/tokens';
import { useChosenMode } from '#/ui/useChosenMode';

/**
 * The shared tokens are spread first, so that the page colour written after them wins.
 */
const palettes = {
  day: { ...day, page: '#fff' },
  night: { ...night, page: '#1f1d2f' },
};
const pictures = `${settings.PICTURE_HOST}/tarot`;
/**
 * The two unselected circles are keyed by the names of the modes, so the mode itself can serve as
 * the key. The selected circle is the same in both.
 */
const circles = {
  chosen: `${pictures}/changeTarotCard/selectedCircle.png`,
  night: `${pictures}/changeTarotCard/noSelectCircle.png`,
  day: `${pictures}/tarot/dark-noSelectCircle-icon.png`,
};

/** The user chooses how their cards look face down; the choice counts at once, everywhere. */
export default function TarotCardBack() {
  const mode = useChosenMode();
  const insets = useInsets();
  const { content: backs, hasFailed, load } = useLoaded(getCardBack);
  const cardId = useAppSelector(({ userInfo }) => userInfo.cardId);
  // What does not come stays as it is; the client has told the user.
  useEffect(() => void loadCardBack().catch(() => {}), []);
  return (
    <FixedTheme value={palettes[mode]}>
      <Screen>
        <CustomNavigation title="选择卡背" />
        <ScrollView
          role="radiogroup"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.grid, { paddingBottom: insets.bottom }]}
        >
          {hasFailed && <ErrorState onRetry={load} />}
          {backs?.map((back) => {
            // The comparison is strict, and without a matching id no back is marked. With cardId 3
            // in day mode, back 3 gets circles.chosen and the others get circles.day.
            const isSelected = back.cardId === cardId;
            return (
              <Touch
                key={back.cardId}
                role="radio"
                label={`卡背 ${back.cardId}`}
                aria-checked={isSelected}
                onPress={() => chooseCardBack(back)}
                style={styles.item}
              >
                <Image source={back.cardBackUrl} cachePolicy="memory-disk" style={styles.back} />
                <Image source={circles[isSelected ? 'chosen' : mode]} style={styles.circle} />
              </Touch>
            );
          })}
        </ScrollView>
      </Screen>
    </FixedTheme>
  );
}

/**
 * A row of three needs 3 × 106 for the items, 2 × 12 for the gaps and 2 × 16 for the padding: 374
 * before size converts them. Wider items or gaps can push the third one to the next row.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: size(12),
    rowGap: size(16),
    padding: size(16),
  },
  item: { width: size(106), height: size(202), alignItems: 'center', gap: size(8) },
  back: { width: size(106), height: size(170) },
  circle: { width: size(24), height: size(24) },
});
