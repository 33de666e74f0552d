/*
 * Draws the section tabs in the order given. The parent owns the choice: a press only reports the
 * name, and the mark moves once a new current comes back.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { type SectionName, sectionTitles } from './sections';

interface Props {
  sections: SectionName[];
  /**
   * While undefined, no tab is marked.
   */
  current?: SectionName;
  /**
   * Ready-made text, added to the reviews tab alone: '12' puts (12) after its title.
   */
  reviewCount: string;
  onPress: (name: SectionName) => void;
}

/**
 * The bar's style uses this same constant, so a layout reckoned from it agrees with what is drawn.
 */
export const TABS_HEIGHT = size(46);

export const SectionTabs = ({ sections, current, reviewCount, onPress }: Props) => (
  <View role="tablist" style={styles.tabs}>
    {sections.map((name) => {
      const isCurrent = name === current;
      return (
        <Touch
          key={name}
          role="tab"
          aria-selected={isCurrent}
          onPress={() => onPress(name)}
          style={styles.tab}
        >
          <Text bold={isCurrent} tone={isCurrent ? 'text' : 'second'} numberOfLines={1}>
            {sectionTitles[name] + (name === 'reviews' ? `(${reviewCount})` : '')}
          </Text>
          {isCurrent && <View style={styles.mark} />}
        </Touch>
      );
    })}
  </View>
);

/**
 * The mark is absolute at the bottom of its tab, so it does not push the title up when the tab
 * becomes current.
 */
const styles = StyleSheet.create({
  tabs: {
    height: TABS_HEIGHT,
    paddingLeft: size(4),
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderColor: day.line,
    backgroundColor: day.card,
  },
  tab: { width: size(91), alignItems: 'center', justifyContent: 'center' },
  mark: {
    position: 'absolute',
    bottom: 0,
    width: size(28),
    height: size(2),
    borderRadius: 1,
    backgroundColor: day.action,
  },
});
