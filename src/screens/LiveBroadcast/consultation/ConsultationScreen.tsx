/*
 * Joins a filter bar, a paged list of counsellors and the tracking of what was seen. A selection
 * applied in DropdownSearch becomes a query of useCounsellors, whose state is then translated for
 * PagedList. Until the first query has ended a skeleton takes the place of the list, while the
 * filter bar is there from the start.
 */
import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { ProfileCard } from '#/features/counsellors/ProfileCard';
import { useFreshRooms } from '#/features/room/useFreshRooms';
import { size } from '#/platform/windowSize';
import { FooterText } from '#/ui/FooterText';
import { PagedList, type PagedListHandle } from '#/ui/PagedList';
import type { Pages } from '#/ui/usePages';
import { EmptyStateComponent } from '../EmptyStateComponent';
import { DropdownSearch } from '../filter/DropdownSearch';
import { filterQuery, isValidSearchParams, type Selection } from '../filter/selection';
import { ink } from '../look';
import { TabsEnum, useSubTabs } from '../subTabs';
import { useExposure } from '../useExposure';
import { Consulation } from './Consulation';
import { useCounsellors } from './useCounsellors';

interface Props {
  /** Handed over by another page; they replace the filter. */
  skills: string[];
  /** Position of the sub-tab that is shown. */
  tabIndex: number;
}

type Counsellors = ReturnType<typeof useCounsellors>;

/** Every counsellor, on air or not, for a talk of two. */
export function ConsultationScreen({ skills, tabIndex }: Props) {
  // A position that has no tab gives undefined, which counts as not shown.
  const isShown = useSubTabs()[tabIndex]?.type === TabsEnum.CONSULTATION;
  const exposure = useExposure({ location: '在线1v1咨询', inSight: 3, tabIndex, isShown });
  const counsellors = useCounsellors();
  const { cards, filter, refreshing, more } = counsellors;
  const list = useRef<PagedListHandle>(null);
  // DropdownSearch puts its clearing function here, for the button of the empty state to call.
  const reset = useRef<() => void>(null);

  // There is no list to scroll while the skeleton shows, hence the optional call.
  function search(selection: Selection) {
    list.current?.scrollToTop();
    void counsellors.search(filterQuery(selection));
  }
  // A refresh that fails, is overtaken or repeats a query under way answers undefined, and is
  // passed on as an empty array.
  async function refresh() {
    exposure.forget();
    exposure.refreshed((await counsellors.refresh()) ?? []);
  }

  const keepFresh = useFreshRooms(refresh);
  // Runs again for each accepted reply, since that brings a new array even if the counsellors are
  // the same.
  useEffect(keepFresh, [cards]);

  return (
    <DropdownSearch skills={skills} onSearch={search} onResetRef={reset}>
      {counsellors.firstLoadDone ? (
        <PagedList
          ref={list}
          testID="counsellors"
          pages={{ items: cards, state: stateOf(counsellors), refreshing, refresh, more }}
          row={renderCard}
          keyOf={keyOf}
          onSeen={exposure.see}
          footer={<Footer {...counsellors} />}
          empty={
            <EmptyStateComponent
              isSearch={isValidSearchParams(filter)}
              emptyStyle={styles.picture}
              onReset={() => reset.current?.()}
            />
          }
        />
      ) : (
        <Consulation />
      )}
    </DropdownSearch>
  );
}

/**
 * The order of the checks decides. Cards with a query under way give 'more', cards after a failed
 * change of filter give 'error', and cards at rest give 'ready'. With no cards, a refresh of a
 * filter already answered as empty stays at 'end'.
 */
function stateOf(counsellors: Counsellors): Pages<never>['state'] {
  const { cards, filter, cardsFilter, loading, failed } = counsellors;
  if (cards.length && loading) return 'more';
  if (failed) return 'error';
  if (cards.length) return 'ready';
  // Without a filter's reply, "nobody is here" would be a guess.
  return loading && cardsFilter !== filter ? 'loading' : 'end';
}

function Footer({ loading, page, pages }: Counsellors) {
  // At rest on page 1 of 2 the footer is blank, so the closing text waits for the last page.
  if (!loading && page < pages) return <View />;
  return (
    <FooterText isTop tips={loading ? '获取数据中...' : undefined} textStyle={styles.footer} />
  );
}

/**
 * One object for all renders; a new one each time would defeat the memo of Card.
 */
const traceParams = { event: 'live_broadcast_consultation' };
const Card = memo(ProfileCard);
const keyOf = ({ counselor }: CounselorLiveItem) => counselor.userId;
const renderCard = ({ counselor, live }: CounselorLiveItem) => (
  <Card counselor={counselor} live={live} traceParams={traceParams} />
);

const styles = StyleSheet.create({
  picture: { marginTop: size(100) },
  footer: { color: ink.quiet },
});
