import { get, type Id } from './calls';
import type { MasterInfo } from './masters';

/** The lists of choices that the server keeps about counsellors. */
export const DefinitionTypeEnum = Object.freeze({
  LEVEL_LIST: 1,
  LIVE_LIST: 2,
  ONE_ON_ONE_CONSULTING: 3,
  SKILL_LIST: 4,
  EXPERTISE_FIELD: 5,
  NEW_SKILL_LIST: 6,
});

export interface OptionTag {
  /** Unique within its list. */
  id: Id;
  label: string;
  /** What is filtered on. */
  code: Id;
}

/** Never fails: a list that did not come is an empty one. */
export async function getSelectTagApi(boxType: number): Promise<OptionTag[]> {
  const reply = await get<(Omit<OptionTag, 'id'> & { id?: Id | null })[] | null>(
    '/lumi-master/counselor/combobox',
    { boxType },
  ).catch(() => undefined);
  if (!Array.isArray(reply?.content)) return [];
  return reply.content
    .filter(Boolean)
    .map((tag, index) => ({ ...tag, id: tag.id ?? `tag_${index + 1}` }));
}

/** The AI master behind a counsellor's user id. */
export const getAiUserDetailApi = (userId: Id) =>
  get<MasterInfo | null>('/lumi-master/counselor/ai/byUserId', { userId });
