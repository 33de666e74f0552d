/*
 * Puts together the fortune's details under the score: topics, lucky things, the way to the tarot
 * cards for the current period, and the lists of influences. It also re-exports the drawer's other
 * parts, so that one import brings them all.
 */
import Hourglass from 'lucide-react-native/icons/hourglass';
import Orbit from 'lucide-react-native/icons/orbit';
import { memo } from 'react';
import type { FateIndex } from '#/api/luck';
import { useConfigSettings } from '#/features/settings/configSettings';
import { useWording } from '#/features/settings/useWording';
import { FateInfo } from './FateInfo';
import { FateTopics } from './FateTopics';
import { LuckyPanel } from './LuckyPanel';
import { TarotBar } from './TarotBar';

// All that only the open drawer shows: it loads as one, after the start.
export { OnlineQuestionCard } from './OnlineQuestionCard';
export { UserNav } from './UserNav';

interface Props {
  /**
   * Missing until a fortune has come; spreading undefined below is harmless and just passes no
   * props.
   */
  index?: FateIndex;
  isCurrentPeriod: boolean;
  resetDrawer(): void;
}

/** Everything below the score. */
export const FateDetails = memo(function FateDetails({
  index,
  isCurrentPeriod,
  resetDrawer,
}: Props) {
  const { hideTarot } = useConfigSettings();
  const { home } = useWording();
  // Brings a single influence and a list of them into one shape, then drops empty sections.
  // Without an index both are empty, and no heading is drawn.
  const fateInfoList = [
    { title: '影响最大', icon: Orbit, cardData: index?.moreImportant ? [index.moreImportant] : [] },
    { title: '持续影响', icon: Hourglass, cardData: index?.continuous ?? [] },
  ].filter(({ cardData }) => cardData.length);

  return (
    <>
      <FateTopics {...index} />
      <LuckyPanel {...index} />
      {!hideTarot && isCurrentPeriod && <TarotBar resetDrawer={resetDrawer} />}
      {fateInfoList.map(({ title, ...section }) => (
        <FateInfo key={title} title={title + home.effect_luck} {...section} />
      ))}
    </>
  );
});
