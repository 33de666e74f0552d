/** The kinds of AI master; any other number reads cards. */
export const MasterType = {
  juniorTarot: 1,
  seniorTarot: 2,
  healer: 3,
  /** Reads the chart of one person only. */
  singleChart: 5,
  chart: 27,
  birth: 28,
  seniorBirth: 40,
} as const;
