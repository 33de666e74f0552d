/*
 * Keeps the last submitted text with a counter and loads its results page by page. Each submission
 * raises the counter, which usePages receives beside the loader, so a repeated text still counts
 * as a change.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type CounselorSearchItem, imSearchMaster } from '#/api/live';
import { withoutKnown } from '#/features/counsellors/people/rows';
import { showToast } from '#/shell/toast';
import { type Pages, usePages } from '#/ui/usePages';

const SIZE = 10;

/** The counsellors found for the text that was last searched; nobody before the first search. */
export function useSearch() {
  const navigation = useNavigation();
  // Counted, so that the same text can be searched again.
  const [{ keywords, count }, setSearch] = useState({ keywords: '', count: 0 });

  // A page with people names the next one; an empty page names none and so ends the list. If page
  // 1 brings 10 and page 2 brings 4, page 3 is still asked for.
  const pages: Pages<CounselorSearchItem> = usePages<CounselorSearchItem>(async (page = 1) => {
    if (!count) return { items: [] };
    // Later pages drop people already listed, so that nobody appears twice. Page 1 has nobody to
    // compare with.
    const known = page > 1 ? pages.items : [];
    const { content, errorMsg } = await imSearchMaster({ keywords, page, size: SIZE });
    // A reply without a list must count as a failure, not as an empty result.
    if (!Array.isArray(content)) throw new Error(errorMsg || 'The reply holds no list');
    if (content.length) return { items: withoutKnown(content, known), next: page + 1 };
    // With 10 people known the end passes silently; with 14 the toast appears, provided this
    // screen is in front.
    if (known.length > SIZE && navigation.isFocused()) showToast('我已经到底了~');
    return { items: [] };
  }, count);

  return {
    pages,
    hasSearched: count > 0,
    showsLoading: pages.state === 'more' && pages.items.length > SIZE,
    handleSearch: (text: string) => setSearch({ keywords: text, count: count + 1 }),
  };
}
