/** Pairs and groups among the signs of a chart that work with or against each other. */
const ofStems = {
  甲己: '相合化土',
  乙庚: '相合化金',
  丙辛: '相合化水',
  丁壬: '相合化木',
  戊癸: '相合化火',
  甲庚: '相冲',
  乙辛: '相冲',
  丙壬: '相冲',
  丁癸: '相冲',
};

/**
 * Groups overlap on purpose of the lookup: 寅, 巳 and 申 together yield 巳申, 寅申, 寅巳申 and 寅巳, in the
 * order of this table.
 */
const ofBranches = {
  寅卯辰: '三会木局',
  巳午未: '三会火局',
  申酉戌: '三会金局',
  亥子丑: '三会水局',
  申子辰: '三合水局',
  亥卯未: '三合木局',
  寅午戌: '三合火局',
  巳酉丑: '三合金局',
  子丑: '六合化土',
  寅亥: '六合化木',
  卯戌: '六合化火',
  辰酉: '六合化金',
  巳申: '六合化水',
  午未: '六合化土',
  子午: '相冲',
  丑未: '相冲',
  寅申: '相冲',
  卯酉: '相冲',
  辰戌: '相冲',
  巳亥: '相冲',
  子卯: '相刑',
  寅巳申: '三刑',
  丑戌未: '三刑',
  辰辰: '自刑',
  午午: '自刑',
  酉酉: '自刑',
  亥亥: '自刑',
  子未: '相害',
  丑午: '相害',
  寅巳: '相害',
  卯辰: '相害',
  申亥: '相害',
  酉戌: '相害',
};

/**
 * A group counts when each of its signs occurs in the chart at least as often as in the group.
 * Splitting 辰辰 at 辰 gives three pieces, so two are needed and a single 辰 is not enough. Neither
 * the order nor the distance of the signs matters.
 */
function notes(table: Record<string, string>, signs: string[], none: string) {
  const isThere = (group: string) =>
    [...new Set(group)].every(
      (sign) => signs.filter((each) => each === sign).length >= group.split(sign).length - 1,
    );
  const found = Object.entries(table).filter(([group]) => isThere(group));
  return found.map(([group, effect]) => group + effect).join('，') || none;
}

export const stemNotes = (stems: string[]) => notes(ofStems, stems, '四干之间没有合冲');
export const branchNotes = (branches: string[]) =>
  notes(ofBranches, branches, '四支之间没有合冲刑害');
