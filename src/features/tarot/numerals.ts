const digits = ['〇零', '一壹', '二两贰', '三叁', '四肆', '五伍', '六陆', '七柒', '八捌', '九玖'];
const units = { 十拾: 10, 百佰: 100, 千仟: 1000, 万: 10_000, 亿: 100_000_000 };

const values = new Map(
  [...digits.map((signs, value) => [signs, value] as const), ...Object.entries(units)].flatMap(
    ([signs, value]) => [...signs].map((sign) => [sign, value] as const),
  ),
);
const runs = new RegExp(`[${[...values.keys()].join('')}]+`, 'g');

/** From the last sign to the first: 一百零五 is 5, no tens, 1 hundred. */
function numberIn(run: string) {
  let total = 0;
  let unit = 1;
  /** A unit that no digit stands before counts by itself: 十二. */
  let waiting = 0;
  for (const sign of [...run].reverse()) {
    const value = values.get(sign)!;
    if (value < 10) {
      total += value * unit;
      waiting = 0;
    } else {
      // 十万 is ten times ten thousand.
      unit = waiting ? waiting * value : value;
      waiting = unit;
    }
  }
  return total + waiting;
}

/** Writes every Chinese number in a text with digits: the server knows 圣杯二 as 圣杯2. */
export const convertChineseNumbersToArabic = (text: string) =>
  text.replace(runs, (run) => String(numberIn(run)));
