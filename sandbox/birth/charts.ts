/*
 * Turns a birth and the reckoning settings into two chart shapes, a basic one and a detailed one.
 * Both start from the same step, which computes the natal pillars and then the facts of each
 * pillar as measured against the whole chart. The basic chart spreads those facts by kind, the
 * detailed one keeps them together by pillar and adds notes on relations and the luck periods.
 * Without a birth time the hour is left out of both.
 */
import type { BaziChart, BaziDetailChart, SizhuPillar } from '#/api/birthCalendar';
import type { Birth } from './clock';
import { luckOf } from './luck';
import { byPillar, factsOf, listed, type PillarFacts, pillarsOf, type Reckoning } from './pillars';
import { branchNotes, stemNotes } from './relations';

/**
 * The facts are taken from the very objects in natal, because factsOf recognises the day pillar by
 * identity to call it 日主.
 */
const natalOf = (birth: Birth, reckoning: Reckoning) => {
  const natal = pillarsOf(birth, reckoning);
  return { natal, facts: byPillar(natal, (pillar) => factsOf(pillar, natal)) };
};

export function basicChart(birth: Birth, reckoning: Reckoning): BaziChart {
  const { facts } = natalOf(birth, reckoning);
  // Three entries without a birth time, otherwise four; the day is at index 2 in both cases.
  const all = listed(facts);
  return {
    bazi_info: {
      tg_cg_god: all.map(({ god }) => god),
      dz_cg: all.map(({ hidden }) => hidden.join('|')),
      dz_cg_god: all.map(({ hiddenGods }) => hiddenGods.join('|')),
      na_yin: all.map(({ sound }) => sound),
    },
    detail_info: {
      sizhu: byPillar(facts, ({ stem, branch }) => ({ tg: stem, dz: branch })),
      kongwang: byPillar(facts, ({ empty }) => empty),
      xingyun: byPillar(facts, ({ phase }) => phase),
      zizuo: byPillar(facts, ({ ownPhase }) => ownPhase),
      shensha: byPillar(facts, ({ stars }) => stars),
    },
  };
}

export function detailedChart(
  birth: Birth,
  reckoning: Reckoning,
): { data: BaziDetailChart; qiYunTime: string } {
  const { natal, facts } = natalOf(birth, reckoning);
  const { qiYunTime, born, periods } = luckOf(birth, natal);
  const all = listed(facts);
  return {
    qiYunTime,
    data: {
      base_info: {
        tiangan_liuyi: stemNotes(all.map(({ stem }) => stem)),
        dizhi_liuyi: branchNotes(all.map(({ branch }) => branch)),
      },
      detail_info: {
        sizhu_info: byPillar(facts, natalFields),
        dayun_born_info: born,
        dayun_info: periods,
      },
    },
  };
}

/**
 * Hidden stems and their gods stay arrays here, where basicChart joins them with a bar.
 */
const natalFields = (facts: PillarFacts): SizhuPillar => ({
  tg: facts.stem,
  dz: facts.branch,
  tg_god: facts.god,
  cg: facts.hidden,
  dz_god: facts.hiddenGods,
  dz_star_cs: facts.phase,
  dz_self_cs: facts.ownPhase,
  kw: facts.empty,
  ny: facts.sound,
  shensha: facts.stars,
});
