import { queryDomainList, querySkillsList } from '#/api/counsellors';

/** A skill or a field that a counsellor can name as theirs. */
export interface Option {
  name: string;
  isChosen: boolean;
}

export async function loadSkills() {
  const { success, content } = await querySkillsList();
  const skills = content?.skills ?? [];
  return {
    success,
    content: skills.map(({ skillName, select }) => ({ name: skillName, isChosen: select === 1 })),
  };
}

export async function loadFields() {
  const { success, content } = await queryDomainList();
  const fields = content?.fields ?? [];
  return {
    success,
    content: fields.map(({ fieldName, select }) => ({ name: fieldName, isChosen: select === 1 })),
  };
}

export const chosenNames = (options: Option[]) =>
  options.filter(({ isChosen }) => isChosen).map(({ name }) => name);

/** Undefined when that would tick more than `most`. Unticking is never refused. */
export function toggled(options: Option[], option: Option, most = Number.POSITIVE_INFINITY) {
  if (!option.isChosen && chosenNames(options).length >= most) return;
  return options.map((each) => (each === option ? { ...each, isChosen: !each.isChosen } : each));
}
