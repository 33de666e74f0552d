import { useNavigation } from '@react-navigation/native';
import type { PageQuery, PageResult } from '#/api/calls';
import type { ApiEnvelope } from '#/api/types';
import { showToast } from '#/shell/toast';
import { type Pages, usePages } from '#/ui/usePages';
import { useRemovals } from '#/ui/useRemovals';
import { FollowStatus } from '../follow';
import { type Followable, toggleFollow, withoutKnown } from './rows';

export type FollowListType = 'follow' | 'fans';

const SIZE = 20;

/** Somebody's fans or follows. These lists know no last page: each arrival at the end asks again. */
export function useFollowList<Person extends Followable>(
  type: FollowListType,
  query: (page: PageQuery) => Promise<ApiEnvelope<PageResult<Person>>>,
) {
  const navigation = useNavigation();
  const { loadPage, noteRemoval } = useRemovals(SIZE);

  async function fetchPage(page: number) {
    const { content, errorMsg } = await query({ page, size: SIZE });
    if (!content?.records) throw new Error(errorMsg || 'The reply holds no list');
    return content.records;
  }
  const pages: Pages<Person> = usePages<Person>(async (next = 1) => {
    let { page, records } = await loadPage(next, fetchPage);
    if (next === 1) return { items: records, next: 2 };
    // A page asked for again may hold nobody new. The list would not grow, and seem to end there.
    while (page < next && !withoutKnown(records, pages.items).length)
      records = await fetchPage(++page);
    if (!records.length && navigation.isFocused()) showToast('我已经到底了~');
    return { items: withoutKnown(records, pages.items), next: page + 1 };
  });

  return {
    people: pages.items,
    isPending: pages.state === 'loading',
    /** While nobody is there because the list did not come. */
    retry: pages.state === 'error' && !pages.items.length ? pages.more : undefined,
    reload: pages.refresh,
    handleLoadMore(hasScrolled: boolean) {
      // A few rows that were never scrolled are all there is.
      if (hasScrolled || pages.items.length >= SIZE) pages.more();
    },
    async handleFollow(person: Person) {
      const status = await toggleFollow(pages, person);
      // The row stays here, but has left the server's list.
      if (type === 'follow' && status === FollowStatus.UNFOLLOWED) noteRemoval();
    },
  };
}
