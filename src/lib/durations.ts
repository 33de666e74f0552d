const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Countdowns hand in missing and negative durations too; both are 0. */
function split(duration: number | null | undefined) {
  const total = Math.max(0, Math.floor(duration || 0));
  return {
    hours: Math.floor(total / 3600),
    minutes: Math.floor((total % 3600) / 60),
    seconds: total % 60,
  };
}

/** A clock text: 125 seconds are "02:05" with "MM:SS" and "0:02:05" with "H:MM:SS". */
export function formatTime(duration: number | null | undefined, pattern: string) {
  const { hours, minutes, seconds } = split(duration);
  const values = { H: hours, M: minutes, S: seconds };
  return pattern.replace(/HH|MM|SS|H|M|S/g, (field) => {
    const value = values[field[0] as keyof typeof values];
    return field.length === 2 ? twoDigits(value) : String(value);
  });
}

/** A duration in words, its smallest unit dropped when there are hours: "1小时01分", "1分05秒". */
export function formatTimeLink(duration: number | null | undefined) {
  const { hours, minutes, seconds } = split(duration);
  if (hours > 0) return `${hours}小时${minutes > 0 ? `${twoDigits(minutes)}分` : ''}`;
  if (minutes > 0) return `${minutes}分${seconds > 0 ? `${twoDigits(seconds)}秒` : ''}`;
  return `${seconds}秒`;
}
