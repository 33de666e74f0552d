/*
 * Brings the server's differently named records into one column shape, so that a table can treat
 * birth pillars and luck pillars alike. Four of the converters each map a single record. The one
 * for the basic chart gathers each column from two parts of the reply and may leave gaps. Stems
 * inside a branch are paired with their ten-gods by place in both lists.
 */
import type {
  BaziChart,
  DayunEntry,
  LiunianEntry,
  LiuyueEntry,
  SizhuPillar,
} from '#/api/birthCalendar';

/** A column of a birth chart, whichever of the server's records it comes from. */
export interface Pillar {
  stem: string;
  branch: string;
  /** The ten-god of the stem. */
  god: string;
  /** The stems inside the branch, with their ten-gods. */
  hidden: { stem: string; god: string }[];
  xingyun: string;
  zizuo: string;
  kongwang: string;
  nayin: string;
  shensha: string[];
}

/**
 * Splitting an empty text yields one empty piece; the filter removes it, so that no text and empty
 * text both give an empty list.
 */
const parts = (text: string | null | undefined, separator: string) =>
  text?.split(separator).filter(Boolean) ?? [];

/**
 * The stems set the length: a stem without a god gets an empty one, and gods beyond the last stem
 * are dropped.
 */
const withGods = (stems?: string[] | null, gods?: string[] | null) =>
  (stems ?? []).map((stem, index) => ({ stem, god: gods?.[index] ?? '' }));

/** Year, month, day and hour; one that is not known is missing. */
export const basicPillars = ({ bazi_info, detail_info }: BaziChart) =>
  (['year', 'month', 'day', 'hour'] as const).map((name, index): Pillar | undefined => {
    // One half of the reply is keyed by name, the other by place, so the order of the four names
    // above must match the lists of bazi_info. The hour, for example, reads sizhu.hour and
    // tg_cg_god[3].
    const signs = detail_info.sizhu[name];
    // The gap stays in the list as undefined, which keeps the other pillars at their places.
    if (!signs) return undefined;
    return {
      stem: signs.tg,
      branch: signs.dz,
      god: bazi_info.tg_cg_god[index] ?? '',
      hidden: withGods(parts(bazi_info.dz_cg[index], '|'), parts(bazi_info.dz_cg_god[index], '|')),
      xingyun: detail_info.xingyun[name] ?? '',
      zizuo: detail_info.zizuo[name] ?? '',
      kongwang: detail_info.kongwang[name] ?? '',
      nayin: bazi_info.na_yin[index] ?? '',
      shensha: parts(detail_info.shensha[name], ' '),
    };
  });

/**
 * Here the hidden stems and their gods come as lists already; only shensha is a text to split at
 * spaces.
 */
export const natalPillar = (natal: SizhuPillar): Pillar => ({
  stem: natal.tg,
  branch: natal.dz,
  god: natal.tg_god,
  hidden: withGods(natal.cg, natal.dz_god),
  xingyun: natal.dz_star_cs,
  zizuo: natal.dz_self_cs,
  kongwang: natal.kw,
  nayin: natal.ny,
  shensha: parts(natal.shensha, ' '),
});

export const dayunPillar = (period: DayunEntry): Pillar => ({
  stem: period.dayun_year_tg,
  branch: period.dayun_year_dz,
  god: period.dayun_year_tg_god,
  hidden: withGods(period.dayun_year_cg, period.dayun_year_dz_god),
  xingyun: period.dayun_dz_star_cs,
  zizuo: period.dayun_dz_self_cs,
  kongwang: period.dayun_kongwang,
  nayin: period.dayun_nayin,
  shensha: parts(period.dayun_shensha, ' '),
});

export const liunianPillar = (year: LiunianEntry): Pillar => ({
  stem: year.liunian_year_tg,
  branch: year.liunian_year_dz,
  god: year.liunian_tg_god,
  hidden: withGods(year.liunian_year_cg, year.liunian_dz_god),
  xingyun: year.liunian_dz_star_cs,
  zizuo: year.liunian_dz_self_cs,
  kongwang: year.liunian_kongwang,
  nayin: year.liunian_nayin,
  shensha: parts(year.liunian_shensha, ' '),
});

export const liuyuePillar = (month: LiuyueEntry): Pillar => ({
  stem: month.liuyue_month_tg,
  branch: month.liuyue_month_dz,
  god: month.liuyue_month_tg_god,
  hidden: withGods(month.liuyue_month_cg, month.liuyue_month_dz_god),
  xingyun: month.liuyue_dz_star_cs,
  zizuo: month.liuyue_dz_self_cs,
  kongwang: month.liuyue_kongwang,
  nayin: month.liuyue_nayin,
  shensha: parts(month.liuyue_shensha, ' '),
});
