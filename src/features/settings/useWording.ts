import { fullWording, neutralWording } from '#/lib/wording';
import { useConfigSettings } from './configSettings';

/** The words that this device may see. */
export const useWording = () =>
  useConfigSettings().isConformance === 1 ? fullWording : neutralWording;
