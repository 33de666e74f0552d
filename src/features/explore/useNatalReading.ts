import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import {
  type ConstituteGroup,
  getAstrolabeImage,
  getAstrolabeNatalInterpreting,
  type NatalReading,
} from '#/api/charts';
import { askAnew } from '#/lib/askAnew';
import { useAppSelector } from '#/store';
import type { Share } from '#/ui/pieLayout';

/** A make-up in whole percents, the largest share first. */
export interface Makeup extends Partial<Omit<ConstituteGroup, 'detail'>> {
  detail: Share[];
  /** Where its colours begin in the palette of rings. */
  colorOffset: number;
  /** For the record of taps on its questions. */
  position: string;
}

type Group = 'attributeConstitutes' | 'elementalConstitutes' | 'traitConstitutes';

export type PreparedReading = Record<Group, Makeup> &
  Pick<NatalReading, 'constellation' | 'fallingPalace' | 'phase'> &
  Partial<Pick<NatalReading, 'masterInfo'>>;

/** Either is missing when the server had none. */
interface NatalAnswer {
  profile?: { nickname?: string };
  reading?: PreparedReading;
  /** One of them got no reply or was refused, so nobody knows whether the server has it. */
  isLost: boolean;
}

const makeup = (
  group: ConstituteGroup | undefined,
  colorOffset: number,
  position: string,
): Makeup => ({
  ...group,
  detail: (group?.detail ?? [])
    .map(({ title, type, proportion }) => ({
      type,
      name: title,
      value: Math.round(proportion * 100),
    }))
    .sort((one, other) => other.value - one.value),
  colorOffset,
  position,
});

export const prepare = (reading: Partial<NatalReading>): PreparedReading => ({
  attributeConstitutes: makeup(reading.attributeConstitutes, 0, 'attribute-constitute'),
  elementalConstitutes: makeup(reading.elementalConstitutes, 2, 'elemental-constitute'),
  traitConstitutes: makeup(reading.traitConstitutes, 4, 'trait-constitute'),
  constellation: reading.constellation ?? [],
  fallingPalace: reading.fallingPalace ?? [],
  phase: reading.phase ?? [],
  masterInfo: reading.masterInfo,
});

/** Name and reading are asked for together, so that both are about the same person. */
const askForNatal = askAnew(async (): Promise<NatalAnswer> => {
  const lost = () => undefined;
  const [summary, reading] = await Promise.all([
    getAstrolabeImage().catch(lost),
    getAstrolabeNatalInterpreting().catch(lost),
  ]);
  const profile = summary?.content?.defaultNatalProfile;
  const content = reading?.content;
  return {
    ...(profile && { profile }),
    ...(content && { reading: prepare(content) }),
    isLost: !summary?.success || !reading?.success,
  };
});

/** The server may still be writing when a profile has just been chosen or changed. */
const WRITING_MS = 2000;

/**
 * What the chart of the chosen profile says; nothing while that is on its way. A reading belongs to
 * one choice, and replies to questions from before it are ignored: the calls name nobody.
 */
export function useNatalReading() {
  const { singleUser } = useAppSelector(({ profiles }) => profiles);
  // The birth included: what was said before it was corrected is about another chart.
  const person = JSON.stringify(singleUser[0]);
  const [choice, setChoice] = useState({ person });
  // Who is deleted stays in sight until somebody else is chosen.
  if (person !== undefined && person !== choice.person) setChoice({ person });

  const [shown, setShown] = useState<{ choice: object; answer: NatalAnswer }>();
  const load = useCallback(async () => {
    const answer = await askForNatal();
    // What did not come leaves what is there.
    setShown((before) => ({
      choice,
      answer: before?.choice === choice ? { ...before.answer, ...answer } : answer,
    }));
  }, [choice]);

  useFocusEffect(useCallback(() => void load(), [load]));
  useEffect(() => {
    if (!singleUser.length) return;
    const timer = setTimeout(load, WRITING_MS);
    return () => clearTimeout(timer);
  }, [singleUser, load]);

  function retry() {
    setShown(undefined);
    void load();
  }
  return { answer: shown?.choice === choice ? shown.answer : undefined, load, retry };
}
