import { memo } from 'react';
import type { ArchiveProfile } from '#/api/profiles';
import { TYPE_ENUM } from '#/api/questionRecords';
import { AstrolabeComponent } from '#/features/chart/AstrolabeComponent';

interface Props {
  type?: number;
  profiles?: ArchiveProfile[];
  /** Gets every picture of the chart, a PNG data URL. */
  handleBaseUri?: (picture: string) => void;
}

/** The chart of the people that a question is about. */
export const AstrolabeCard = memo(
  ({ type = TYPE_ENUM.ASTRO, profiles = [], handleBaseUri }: Props) => (
    <AstrolabeComponent
      astrolabeType={type === TYPE_ENUM.ASTRO ? 'single' : 'combin'}
      astrolabeUser={profiles}
      modelAstrolabeUser={profiles}
      profilesCount={2}
      style="light"
      handleBaseUri={handleBaseUri}
      hideAstrolabeDeepAnalysis
      isUseCacheProfileList
    />
  ),
);
