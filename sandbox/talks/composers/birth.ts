/*
 * Writes a reading of the four pillars of birth as a list of Chinese paragraphs. readPillars takes
 * the first profile, gathers its pillars, element shares, luck periods and summary, and lets the
 * subject of the question decide which paragraphs are certain and which take turns. The charts and
 * the summary share `reckoning`, so that they follow the same rule for the late hour.
 */
import { SolarDay } from 'tyme4ts';
import type { BaziHomePage } from '#/api/birthCalendar';
import type { ArchiveProfile } from '#/api/profiles';
import { basicChart, detailedChart } from '../../birth/charts';
import { hasDate } from '../../birth/clock';
import { summaryOf } from '../../birth/summary';
import { subjectNameOf, subjectOf } from '../subjects';
import { type Asked, freshest, quoted } from './asked';

/** As the conversation shows the pillars. */
const reckoning = { trueSolarTime: true, lateZiHour: true };

/** What a stretch of time is about, by the ten-god of its stem. */
const themes: Record<string, string> = {
  比肩: '靠自己站稳，也会遇到同路的人',
  劫财: '合作与竞争都多，账目和分工要说在前面',
  食神: '把喜欢的事做出样子，日子可以从容一些',
  伤官: '想表达、想突破，才华要用，话要留三分',
  偏财: '机会和来往变多，先定底线再出手',
  正财: '踏实经营，付出多少就收回多少',
  七杀: '压力与机会同来，扛过去就是台阶',
  正官: '责任和认可一起增加，守规矩反而走得快',
  偏印: '向内钻研，适合学一门别人不会的本事',
  正印: '有人扶持，适合读书、休整、打根基',
};

function aboutPillars(profile: ArchiveProfile) {
  const { year, month, day, hour } = basicChart(profile, reckoning).detail_info.sizhu;
  // An unknown hour leaves its pillar out. The place picks the character: 0 gives 年, 3 gives 时.
  const named = [year, month, day, hour].flatMap((pillar, place) =>
    pillar ? `${pillar.tg}${pillar.dz}${'年月日时'[place]}` : [],
  );
  return `${named.join('、')}${hour ? '' : '。出生时间不确定，时柱先不论'}`;
}

function aboutElements({ mu, huo, tu, jin, shui, yongShen }: BaziHomePage) {
  // A missing share counts as 0. Equal shares keep the order written here, so a tie names the
  // earlier element as the most and the later one as the least.
  const shares = Object.entries({ 木: mu, 火: huo, 土: tu, 金: jin, 水: shui })
    .map(([name, { proportion }]) => ({ name, proportion }))
    .sort((one, other) => (other.proportion ?? 0) - (one.proportion ?? 0));
  const [most, least] = [shares[0]!, shares.at(-1)!];
  return `五行里${most.name}最旺，占${most.proportion}%；${least.name}最少，占${least.proportion}%。${yongShen.detailExplain}`;
}

/** A year begins with its first term, in February. */
function thisYear() {
  const now = new Date();
  const today = SolarDay.fromYmd(now.getFullYear(), now.getMonth() + 1, now.getDate());
  // On 20 January 2025 this still gives 2024.
  return today.getSixtyCycleDay().getSixtyCycleMonth().getSixtyCycleYear().getYear();
}

function aboutLuck(profile: ArchiveProfile) {
  const year = thisYear();
  const periods = detailedChart(profile, reckoning).data.detail_info.dayun_info;
  // Finds the first period that has not ended, so the periods have to run from old to new. Before
  // the first one starts it is found as well; if its years do not hold this year, the empty list
  // below leaves the paragraph out.
  const period = periods.find(({ dayun_end_year }) => year <= Number(dayun_end_year));
  const flowing = period?.liunian_info.find(({ liunian_year }) => liunian_year === year);
  if (!period || !flowing) return [];
  const { dayun_year_tg_god: god, dayun_start_year: from, dayun_end_year: to } = period;
  const { liunian_year_tg, liunian_year_dz, liunian_tg_god } = flowing;
  return `${from}年到${to}年，你走${period.dayun_year_tg}${period.dayun_year_dz}大运，${god}当头，这十年的主题：${themes[god]}。${year}年是${liunian_year_tg}${liunian_year_dz}年，逢${liunian_tg_god}：${themes[liunian_tg_god]}。`;
}

export function readPillars({
  question,
  master,
  profiles: [profile],
  before,
}: Pick<Asked, 'question' | 'master' | 'profiles' | 'before'>) {
  if (!profile || !hasDate(profile))
    return ['排四柱需要出生日期。请先选一份填好生日的档案，再来问我。'];
  const summary = summaryOf(profile, reckoning.lateZiHour);
  const { title, content, geJu, qiHePartner, qiangRuo, yinYang } = summary;
  const { xingYunColor, xingYunDirection } = summary;
  const subject = subjectNameOf(question);
  const { patience, onward } = subjectOf(question, before);
  // A result without 弱, a balanced one too, gets the active advice.
  const advice = /弱/.test(qiangRuo.result)
    ? `你的日主${qiangRuo.result}，宜先蓄力再出发。${patience}`
    : `你的日主${qiangRuo.result}，担得起事，可以主动一些。${onward}`;
  const luck = subject === 'times' || master.masterType === 40 ? [aboutLuck(profile)].flat() : [];
  const pattern = `再看格局，你是${geJu.result}：${geJu.detailExplain}`;
  const match = `再看缘分。${qiHePartner.baseExplain}${qiHePartner.detailExplain}`;
  const isOfLove = ['love', 'romance', 'reunion'].includes(subject);
  // The last two are for whoever asks on about the same pillars.
  const others = [
    content,
    aboutElements(summary),
    ...(subject === 'times' ? [pattern] : luck),
    `再看阴阳，你是${yinYang.result}。${yinYang.detailExplain}`,
    `你的用神在身边也找得到。${xingYunColor.baseExplain}方位是${xingYunDirection.result}。`,
  ];
  // Luck and pattern trade places: asked about times, luck is certain and the pattern takes its
  // turn among the others; else it is the reverse, with the match instead of the pattern for love.
  // Five others yield three paragraphs, four without luck yield two.
  return [
    `关于${quoted(question)}，先看${profile.nickname}的四柱：${aboutPillars(profile)}。若打个比方，这是「${title}」。`,
    ...freshest(others, others.length - 2, before),
    ...(subject === 'times' ? luck : [isOfLove ? match : pattern]),
    `回到你的问题：${advice}命盘说的是底色，日子怎么画，还在你自己。`,
  ];
}
