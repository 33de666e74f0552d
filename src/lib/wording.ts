/** The words that name the application's readings, in full. */
export const fullWording = {
  comment: {
    tarot: '卡牌',
    birthday: '生辰',
    sizhuBirthday: '生辰',
    ziwei: '紫微',
    astrology: '星图',
    compatibility: '缘分',
  },
  home: {
    tab_day: '日运',
    tab_week: '周运',
    tab_month: '月运',
    tarot_select: '塔罗抽牌',
    effect_luck: '的运势',
  },
  explore: { luck: '塔罗牌', ask: '测过' },
};

export type Wording = typeof fullWording;

/** The same without fortune-telling, for devices and reviewers that must not see any. */
export const neutralWording: Wording = {
  comment: fullWording.comment,
  home: { tab_day: '日', tab_week: '周', tab_month: '月', tarot_select: '卡牌', effect_luck: '' },
  explore: { luck: '卡牌', ask: '问过' },
};
