import { SELF, type SelectedProfile } from '#/api/profiles';

type Named = Pick<SelectedProfile, 'nickname' | 'profileRelationId'>;

const isOwn = ({ profileRelationId }: Named) => Number(profileRelationId === SELF);

/** "小满和阿川", the user's own profile first. Only a pair has a name. */
export function pairName(profiles?: Named[] | null) {
  if (profiles?.length !== 2) return '';
  return [...profiles]
    .sort((one, other) => isOwn(other) - isOwn(one))
    .map(({ nickname }) => nickname)
    .join('和');
}
