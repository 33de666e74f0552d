import { useState } from 'react';
import { type InterestTag, interestTagsApi } from '#/api/interestTags';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

const codesOf = (tags: InterestTag[]) => tags.map((tag) => tag.skillSaveName);
const isWithin = (some: string[], all: string[]) => some.every((code) => all.includes(code));

/** The tags to choose from, and the codes of those chosen, in the order of choosing. */
export function useTagList() {
  const [list, setList] = useState<InterestTag[]>([]);
  const [selectedTags, setSelectedTags] = useState<string[]>([]);
  const initial = codesOf(list.filter((tag) => tag.select));

  useAskingEffect((isCurrent) => {
    interestTagsApi()
      .then(({ content }) => {
        if (!isCurrent() || !content) return;
        setList(content);
        setSelectedTags(codesOf(content.filter((tag) => tag.select)));
      })
      // The client has told the user; without tags there is nothing to choose.
      .catch(() => {});
  }, []);

  return {
    list,
    selectedTags,
    /** The choice differs from the stored one. */
    isModify: !isWithin(initial, selectedTags) || !isWithin(selectedTags, initial),
    toggleTag: (code: string) =>
      setSelectedTags((codes) =>
        codes.includes(code) ? codes.filter((other) => other !== code) : [...codes, code],
      ),
  };
}
