import type { Id } from '#/api/calls';
import type { OptionTag } from '#/api/counsellorOptions';
import type { LiveFilter } from '#/api/live';

export const FilterType = {
  LEVEL: 'level',
  STATUS: 'status',
  SKILL: 'skill',
  GENDER: 'gender',
} as const;

export type FilterKey = (typeof FilterType)[keyof typeof FilterType];

/** The chosen codes of each filter; one without any is off. */
export type Selection = Record<FilterKey, Id[]>;

/** Ids of tags that a list does not offer. */
export type HiddenTags = Partial<Record<FilterKey, Id[]>>;

export const emptySelection: Selection = { level: [], status: [], skill: [], gender: [] };

export const OFFLINE_TAG = 'status_03';

/** Levels and skills come from the server. */
export const fixedOptions: Record<FilterKey, OptionTag[]> = {
  level: [],
  skill: [],
  status: [
    { id: 'status_01', label: '连麦中', code: 1 },
    { id: 'status_02', label: '空闲中', code: 0 },
    { id: OFFLINE_TAG, label: '离线', code: 2 },
  ],
  gender: [
    { id: 'gender_01', label: '男', code: 1 },
    { id: 'gender_02', label: '女', code: 2 },
  ],
};

/** After a tap on a tag. Of the genders only one can be chosen. */
export function toggled(type: FilterKey, codes: Id[], code: Id) {
  if (codes.includes(code)) return codes.filter((other) => other !== code);
  return type === FilterType.GENDER ? [code] : [...codes, code];
}

export const filterQuery = ({ level, skill, status, gender: [gender] }: Selection): LiveFilter => ({
  masterLevels: [...level],
  skills: [...skill],
  microphoneStatuses: status.map(Number),
  ...(gender ? { gender: Number(gender) } : {}),
});

/** Whether a query filters anything. */
export const isValidSearchParams = (query: LiveFilter) =>
  Object.values(query).some((value) => (Array.isArray(value) ? value.length > 0 : Boolean(value)));
