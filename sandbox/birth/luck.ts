/*
 * Works out when a person's luck periods begin and fills in the years and months inside them. The
 * start comes from the birth moment in China's time and the gender; each period's pillar is then
 * reached by stepping from the natal month pillar. Every period, year and month goes through
 * factsOf with the natal pillars, so all are judged from the same day stem, and small mapping
 * functions rename the facts for each level.
 */
import { ChildLimit, Gender, SixtyCycleYear, SolarTerm } from 'tyme4ts';
import type { DayunEntry, JieqiEntry, LiunianEntry, LiuyueEntry } from '#/api/birthCalendar';
import { type Birth, clocksOf, hasTime } from './clock';
import { factsOf, type PillarFacts, type Pillars } from './pillars';

const periods = 10;
/** 立春 in the library's list of a year, which starts with the 冬至 before it. */
const firstTerm = 3;

/**
 * span(3, 4) gives 3, 4, 5, 6, and a length of 0 gives an empty list.
 */
const span = (from: number, length: number) => Array.from({ length }, (_, step) => from + step);

/** The luck periods, ten years each, and the years between birth and the first of them. */
export function luckOf(birth: Birth, natal: Pillars) {
  // The solar time switch affects only the local clock, so false changes nothing for the one used
  // here.
  const { china } = clocksOf(birth, false);
  // Any gender value other than 1 is reckoned as a woman, which can turn the direction of the
  // periods.
  const limit = ChildLimit.fromSolarTime(china, birth.gender === 1 ? Gender.MAN : Gender.WOMAN);
  const start = limit.getEndTime();
  const bornIn = Number(birth.birthdayStr.slice(0, 4));
  // Around New Year the clock in China may still show the year before the written one; the maximum
  // keeps the first period from starting before the birth year.
  const startsIn = Math.max(start.getYear(), bornIn);

  // Index 0 is the month pillar itself, later ones lie that many steps forwards or backwards. Ages
  // count the birth year as 1: born in 1990, a period from 1997 with length 10 covers 1997 to 2006
  // and ages 8 to 17.
  const entry = (index: number, firstYear: number, length: number): DayunEntry => {
    // Until the first period begins the month's own pillar holds.
    const pillar = natal.month.next(limit.isForward() ? index : -index);
    const years = span(firstYear, length);
    return {
      dayun_start_year: firstYear,
      dayun_end_year: firstYear + length - 1,
      dayun_start_age: firstYear - bornIn + 1,
      dayun_end_age: firstYear - bornIn + length,
      ...periodFields(factsOf(pillar, natal)),
      liunian_info: years.map((year) => yearEntry(year, year - bornIn + 1, natal)),
    };
  };

  const parts = [
    [limit.getYearCount(), '年'],
    [limit.getMonthCount(), '个月'],
    [limit.getDayCount(), '天'],
  ] as const;
  // Parts that are zero drop out: 7, 0 and 12 become 7年12天. If all are zero the text falls back to
  // 当天.
  const after = parts.flatMap(([count, unit]) => (count ? `${count}${unit}` : [])).join('');
  const date = `${start.getYear()}年${start.getMonth()}月${start.getDay()}日`;
  // For a birth in 1990 and a start in 1997, the entry from birth covers 1990 to 1996 and the ten
  // periods run from 1997 to 2096.
  return {
    qiYunTime: `出生后${after || '当天'}起运，${date}交运${hasTime(birth) ? '' : '（出生时间未知，按正午推算）'}`,
    // A period that begins in the year of birth leaves that year to both.
    born: entry(0, bornIn, Math.max(startsIn - bornIn, 1)),
    periods: span(0, periods).map((index) => entry(index + 1, startsIn + index * 10, 10)),
  };
}

function yearEntry(year: number, age: number, natal: Pillars): LiunianEntry {
  const cycle = SixtyCycleYear.fromYear(year);
  const facts = factsOf(cycle.getSixtyCycle(), natal);
  const months = cycle.getMonths().map((month) => factsOf(month.getSixtyCycle(), natal));
  return {
    liunian_year: year,
    liunian_age: age,
    liunian_year_tg: facts.stem,
    liunian_tg_god: facts.god,
    liunian_year_dz: facts.branch,
    liunian_dz_god: facts.hiddenGods,
    liunian_year_cg: facts.hidden,
    liunian_dz_star_cs: facts.phase,
    liunian_dz_self_cs: facts.ownPhase,
    liunian_kongwang: facts.empty,
    liunian_nayin: facts.sound,
    liunian_shensha: facts.stars,
    liunian_jieqi: termsOf(year),
    liuyue_info: months.map(monthFields),
  };
}

/** The terms that open the twelve months, and the one that ends the last. */
const termsOf = (year: number): JieqiEntry[] =>
  span(0, 13).map((month) => {
    // Every second term opens a month, so the index runs 3, 5 and on to 27. Those above 23 carry
    // over into the next year, and 27 is its 立春.
    const term = SolarTerm.fromIndex(year, firstTerm + month * 2);
    return { jieqi_name: term.getName(), jieqi_solar_ymdhms: timeText(term) };
  });

function timeText(term: SolarTerm) {
  const time = term.getJulianDay().getSolarTime();
  const two = (part: number) => String(part).padStart(2, '0');
  const date = [time.getYear(), two(time.getMonth()), two(time.getDay())].join('-');
  return `${date} ${[time.getHour(), time.getMinute(), time.getSecond()].map(two).join(':')}`;
}

const periodFields = (facts: PillarFacts) => ({
  dayun_year_tg: facts.stem,
  dayun_year_tg_god: facts.god,
  dayun_year_dz: facts.branch,
  dayun_year_dz_god: facts.hiddenGods,
  dayun_year_cg: facts.hidden,
  dayun_dz_star_cs: facts.phase,
  dayun_dz_self_cs: facts.ownPhase,
  dayun_kongwang: facts.empty,
  dayun_nayin: facts.sound,
  dayun_shensha: facts.stars,
});

const monthFields = (facts: PillarFacts): LiuyueEntry => ({
  liuyue_month_tg: facts.stem,
  liuyue_month_tg_god: facts.god,
  liuyue_month_dz: facts.branch,
  liuyue_month_dz_god: facts.hiddenGods,
  liuyue_month_cg: facts.hidden,
  liuyue_dz_star_cs: facts.phase,
  liuyue_dz_self_cs: facts.ownPhase,
  liuyue_kongwang: facts.empty,
  liuyue_nayin: facts.sound,
  liuyue_shensha: facts.stars,
});
