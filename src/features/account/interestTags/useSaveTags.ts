import { saveInterestTagsApi } from '#/api/interestTags';
import { refreshRoomLists } from '#/features/room/refreshRoomLists';

/** Stores the codes; the lists of live rooms, which follow them, load anew. */
async function saveTags(codes: string[]) {
  const reply = await saveInterestTagsApi(codes);
  refreshRoomLists();
  return reply;
}

export const useSaveTags = () => ({ saveTags });
