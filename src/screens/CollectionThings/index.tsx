/*
 * Shows the person's level and the memory cards of one master, and lets a card be opened and
 * deleted. `Memories` joins two sources, the level record and the paged cards; the list waits for
 * the level, because its talk count decides whether cards may show. `chosen` links the rest: it
 * opens the full view, takes the list away and tells `usePoster` which poster to fetch. Closing
 * the view, leaving the page and a successful deletion clear it, and the list comes back.
 */
import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getMemoryDetails, getMemoryDetailsShare, type MemoryEvent } from '#/api/healing';
import type { MasterInfo } from '#/api/masters';
import { BottomLine } from '#/features/conversation/healing/BottomLine';
import { showToast } from '#/shell/toast';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { PullRefreshScrollView } from '#/ui/PullRefreshScrollView';
import { Screen, useInsets } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { ErrorState } from '#/ui/states';
import { day, space } from '#/ui/tokens';
import { LevelCard } from './LevelCard';
import { ENOUGH_MOMENTS, MemoryRow, NothingKept } from './MemoryRow';
import { ThingModel } from './ThingModel';
import { useMemoryCards } from './useMemoryCards';

export default function CollectionThings() {
  // The params may be missing altogether, and a text has no `masterId`; both leave an empty
  // screen. The key mounts `Memories` afresh for another master, so cards, paging place and open
  // card of one never mix with those of the next.
  const { master } =
    useRoute<RouteProp<{ CollectionThings?: { master?: MasterInfo } }>>().params ?? {};
  // A link can only bring a text in place of the record.
  return (
    <Screen>{master?.masterId ? <Memories key={master.masterId} master={master} /> : null}</Screen>
  );
}

function Memories({ master }: { master: MasterInfo }) {
  const { masterId } = master;
  const { content, hasFailed, load } = useLoaded(() => getMemoryDetails({ masterId }));
  const level = content?.userLevels;
  const { cards, hasNext, isLoading, handleGetMemoryEvent, remove } = useMemoryCards(masterId);
  // Asks for cards only while no page has come. An empty array is an answer too, so it does not
  // set off another request.
  useOnSight(() => cards ?? handleGetMemoryEvent());
  const [chosen, setChosen] = useState<MemoryEvent>();
  const poster = usePoster(chosen);
  const talkMoment = level?.talkMoment ?? 0;
  // There are three outcomes. With 9 talks it is an empty array, whatever has been loaded, and the
  // hint reads (9/10). With 10 talks it is the loaded cards, or undefined while no page has come;
  // undefined after loading has ended brings up the error with its retry.
  const shownCards = talkMoment < ENOUGH_MOMENTS ? [] : cards;
  const paddingBottom = useInsets().bottom;
  // The open card lies over all pages: it would hide one that a link or a push message opens.
  useFocusEffect(useCallback(() => () => setChosen(undefined), []));

  function bindExpend(card: MemoryEvent) {
    setChosen(card);
    reportBuryingPoint('card_memory_detail', { name: '点击记忆查看详情' });
  }
  async function bindDelete() {
    // `remove` gives false when the server did not delete the card and also when a deletion of the
    // same card is already under way. In both cases the card stays open and nothing is reported.
    if (!chosen || !(await remove(chosen.id))) return;
    showToast('删除成功');
    // While the server was answering, the person may have closed this card and opened another.
    // Only the deleted one is closed: if A was deleted and B is open by now, B stays.
    setChosen((open) => (open === chosen ? undefined : open));
    reportBuryingPoint('cue_memory_delete', { name: '删除记忆卡片' });
  }

  // The list leaves the tree while a card is open, but its cards and its place in the paging live
  // in the hook above, so closing the card does not load them again.
  return (
    <>
      {hasFailed && <ErrorState onRetry={load} />}
      {level && !chosen && (
        <PullRefreshScrollView enableRefresh={false} onLoadMore={handleGetMemoryEvent}>
          <View style={[styles.content, { paddingBottom }]}>
            <LevelCard level={level} masterId={masterId} />
            <SectionTitle title="你说过的事被珍藏" />
            <View style={styles.cards}>
              {shownCards?.map((card) => (
                <MemoryRow key={card.id} card={card} onPress={bindExpend} />
              ))}
              {shownCards?.length === 0 && <NothingKept talkMoment={talkMoment} />}
              {!shownCards && !isLoading && <ErrorState onRetry={handleGetMemoryEvent} />}
            </View>
            {hasNext ? (
              <ActivityIndicator animating={isLoading} color={day.action} style={styles.spinner} />
            ) : (
              <BottomLine />
            )}
          </View>
        </PullRefreshScrollView>
      )}
      <ThingModel
        sentenceObj={chosen}
        showTheasureThingsPopup={Boolean(chosen)}
        poster={poster}
        master={master}
        onClose={() => setChosen(undefined)}
        onDelete={bindDelete}
      />
    </>
  );
}

/** Of the open card and never of the one before; empty until it has come. */
function usePoster(card?: MemoryEvent) {
  const [poster, setPoster] = useState('');
  // Two guards keep a poster with its card: the cleanup empties it when the card changes, and
  // `isCurrent` is asked before a late reply is stored. If A is closed and B opened quickly, A's
  // reply must not fill in B's poster.
  useAskingEffect(
    (isCurrent) => {
      if (!card) return;
      // A reply without content gives the same empty text as a poster that has not come, and a
      // failed request leaves it empty as well.
      getMemoryDetailsShare({ eventId: card.id }).then(
        ({ content }) => isCurrent() && setPoster(content ?? ''),
        // The client has told the person.
        () => {},
      );
      return () => setPoster('');
    },
    [card],
  );
  return poster;
}

const styles = StyleSheet.create({
  content: { padding: space.margin },
  cards: { gap: space.gap },
  spinner: { marginVertical: space.margin },
});
