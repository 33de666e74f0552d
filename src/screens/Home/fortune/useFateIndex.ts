import { useEffect, useMemo, useState } from 'react';
import type { FateIndex } from '#/api/luck';
import type { ArchiveProfile } from '#/api/profiles';
import { useOnSight } from '#/ui/hooks/useOnSight';
import { useSteady } from '#/ui/hooks/useSteady';
import { createFateLoader } from './fateLoader';
import { type Period, periodTypes } from './periods';

interface Answer {
  /** Whose fortune it is, and of when. */
  about?: string;
  period?: Period;
  index?: FateIndex;
  hasFailed?: boolean;
}

/**
 * The fortune of a profile in the picked period. That of the period before stays until the next
 * has come; that of another person, or of other birth data, goes at once. One that was lost is asked
 * for again when the user gets to see the page, or opens the drawer.
 */
export function useFateIndex(
  profile: ArchiveProfile | undefined,
  period: Period | undefined,
  isOpen: boolean,
) {
  const about = useMemo(() => profile && JSON.stringify(profile), [profile]);
  const [answer, setAnswer] = useState<Answer>({});
  const [load] = useState(createFateLoader);
  const [round, setRound] = useState(0);
  const drawer = useSteady({ isOpen: () => isOpen });

  useEffect(() => {
    if (!profile?.id || !period) return;
    const query = { profileId: profile.id, date: period.date, type: periodTypes[period.kind] };
    return load(query, {
      onReply: (index) => setAnswer({ about, period, index }),
      onFailure: () => setAnswer({ about, period, hasFailed: true }),
      isOpen: drawer.isOpen,
    });
  }, [about, period, round]);

  const isOwn = answer.about === about;
  const isLost = isOwn && answer.period === period && Boolean(answer.hasFailed);
  const askAgain = () => isLost && setRound(round + 1);
  useOnSight(askAgain);
  useEffect(() => void (isOpen && askAgain()), [isOpen]);

  return {
    index: isOwn ? answer.index : undefined,
    loading: !isOwn || answer.period !== period || isLost,
  };
}
