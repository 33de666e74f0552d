/** From a day on in days, of which a begun one counts. */
export const convertRecoveryHours = (hours: number) =>
  hours < 24 ? `${hours} 小时` : `${Math.ceil(hours / 24)} 天`;
