export const ReportType = { YEAR: 1, CAREER: 2, LOVE: 3, WEALTH: 4, PAIR: 5 } as const;

export const BuyState = { BOUGHT: 1, NOT_BOUGHT: 2 } as const;

export const ReportState = { READY: 1, GENERATING: 2 } as const;

/** The place of our lists among those that the server fills with reports. */
export const LIST_SCENE = 2;
