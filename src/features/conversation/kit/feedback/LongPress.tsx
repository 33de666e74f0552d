/*
 * Draws the menu that belongs to one bubble, with a small pointer towards it. The entries are
 * gathered first, because their number sets the menu's width and so its place, which placeMenu
 * works out. A press runs the entry's action and then `onDone`; the menu does not take itself
 * away, that is left to its owner.
 */
import { StyleSheet, View } from 'react-native';
import { useConfigSettings } from '#/features/settings/configSettings';
import { ownTouches } from '#/platform/touches';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { OnPage } from '#/ui/PageLayer';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';
import { Icon } from '../parts';
import { type Box, MENU_HEIGHT, POINTER, placeMenu } from './placeMenu';
import type { AnswerActions } from './useAnswerFeedback';

interface Props extends AnswerActions {
  /**
   * Measured in the window, since placeMenu holds it against the window's size.
   */
  bubble: Box;
  isUser: boolean;
  /** An entry was chosen. */
  onDone(): void;
}

/** The menu of a bubble. It lies over the page, where neither the list's edge nor a neighbour hides it. */
export function LongPress({ bubble, isUser, onDone, handleZan, handleCai, handleCover }: Props) {
  const { showContentReportBtn } = useConfigSettings();
  // Entries that do not apply are `false` and are filtered out before counting. The person's own
  // message without the report entry has one, an answer with it has four: widths of size(74) and
  // size(74 + 69.5 * 3) = size(282.5).
  const entries = [
    !isUser && { title: '点赞', icon: 'newDesign/goodMessage.png', action: handleZan },
    !isUser && { title: '点踩', icon: 'newDesign/badMessage.png', action: handleCai },
    { title: '复制', icon: 'newDesign/coverMessage.png', action: handleCover },
    showContentReportBtn && {
      title: '举报',
      icon: 'newDesign/coverMessage.png',
      // The server takes no reports of what an AI master said.
      action: () => showToast('举报成功'),
    },
  ].filter((entry) => entry !== false);
  // `isBottomTriangle` means that the menu lies under the bubble, so the pointer sits on the
  // menu's top edge and points up.
  const { position, isBottomTriangle, pointerLeft } = placeMenu(bubble, entries.length);

  return (
    <OnPage>
      <View role="menu" style={[styles.menu, position]} {...ownTouches}>
        {entries.map(({ title, icon, action }) => (
          <Touch
            key={title}
            role="menuitem"
            style={styles.entry}
            onPress={() => {
              action();
              // Follows at once, without waiting for anything the action has started, such as
              // copying.
              onDone();
            }}
          >
            <Icon path={icon} side={20} />
            <Text size={12} style={styles.title}>
              {title}
            </Text>
          </Touch>
        ))}
        <View
          style={[
            styles.pointer,
            isBottomTriangle ? styles.up : styles.down,
            { left: pointerLeft },
          ]}
        />
      </View>
    </OnPage>
  );
}

/**
 * The pointer is an empty box made of borders: one side is coloured, its neighbours are
 * transparent, and the opposite side has no width, which leaves a triangle POINTER high. It fills
 * the gap of the same size that placeMenu keeps between menu and bubble.
 */
const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    height: MENU_HEIGHT,
    paddingHorizontal: size(4),
    flexDirection: 'row',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.1)',
    backgroundColor: day.card,
    boxShadow: '0 0 20px rgba(0, 0, 0, 0.2)',
    userSelect: 'none',
  },
  entry: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: size(4) },
  title: { color: day.text },
  pointer: { position: 'absolute', borderWidth: POINTER, borderColor: 'transparent' },
  up: { bottom: '100%', borderTopWidth: 0, borderBottomColor: day.card },
  down: { top: '100%', borderBottomWidth: 0, borderTopColor: day.card },
});
