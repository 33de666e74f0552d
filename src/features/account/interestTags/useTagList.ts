import { useReducer, useState } from 'react';
import { type InterestTag, interestTagsApi } from '#/api/interestTags';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';

const codesOf = (tags: InterestTag[]) => tags.map((tag) => tag.skillSaveName);
const isWithin = (some: string[], all: string[]) => some.every((code) => all.includes(code));

/** The tags to choose from, and the codes of those chosen, in the order of choosing. */
export function useTagList() {
  const [list, setList] = useState<InterestTag[]>([]);
  const [selectedTags, setSelectedTags] = useState<string[]>([]);
  const [hasFailed, setHasFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  const initial = codesOf(list.filter((tag) => tag.select));

  useAskingEffect(
    (isCurrent) => {
      setHasFailed(false);
      interestTagsApi()
        .then(({ content }) => {
          if (!isCurrent() || !content) return;
          setList(content);
          setSelectedTags(codesOf(content.filter((tag) => tag.select)));
        })
        .catch(() => isCurrent() && setHasFailed(true));
    },
    [tries],
  );

  return {
    list,
    retry: hasFailed ? tryAgain : undefined,
    selectedTags,
    /** The choice differs from the stored one. */
    isModify: !isWithin(initial, selectedTags) || !isWithin(selectedTags, initial),
    toggleTag: (code: string) =>
      setSelectedTags((codes) =>
        codes.includes(code) ? codes.filter((other) => other !== code) : [...codes, code],
      ),
  };
}
