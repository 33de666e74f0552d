import { Image } from 'expo-image';
import type { SpreadInfo } from '#/api/tarot';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';

/** What stands behind the name of a spread, in a row. */
export const SpreadBadges = ({ spread: { spreadType, hot, isNew } }: { spread: SpreadInfo }) =>
  [
    { name: 'pro', isShown: spreadType === 2, width: 36, height: 17 },
    { name: 'hot', isShown: hot === 1, width: 37, height: 16 },
    { name: 'new', isShown: isNew === 1, width: 43, height: 16 },
  ]
    .filter(({ isShown }) => isShown)
    .map(({ name, width, height }) => (
      <Image
        key={name}
        alt={name}
        source={`${settings.PICTURE_HOST}/tarot/card-list/${name}-badge.png`}
        style={{ width: size(width), height: size(height), marginLeft: size(4) }}
      />
    ));
