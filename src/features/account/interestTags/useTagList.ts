import { useState } from 'react';
import { type InterestTag, interestTagsApi } from '#/api/interestTags';
import { useLoaded } from '#/ui/hooks/useLoaded';

const storedCodes = (tags?: InterestTag[] | null) =>
  (tags ?? []).filter((tag) => tag.select).map((tag) => tag.skillSaveName);
const isWithin = (some: string[], all: string[]) => some.every((code) => all.includes(code));

/** The tags to choose from, and the codes of those chosen, in the order of choosing. */
export function useTagList() {
  const [selectedTags, setSelectedTags] = useState<string[]>([]);
  const { content, hasFailed, load } = useLoaded(interestTagsApi, {
    take: (tags) => setSelectedTags(storedCodes(tags)),
  });
  const initial = storedCodes(content);

  return {
    list: content ?? [],
    retry: hasFailed || content === null ? load : undefined,
    selectedTags,
    /** The choice differs from the stored one. */
    isModify: !isWithin(initial, selectedTags) || !isWithin(selectedTags, initial),
    toggleTag: (code: string) =>
      setSelectedTags((codes) =>
        codes.includes(code) ? codes.filter((other) => other !== code) : [...codes, code],
      ),
  };
}
