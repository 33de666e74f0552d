/*
 * Holds the wording and the source of reasons for the two kinds of form, keyed by the PopupType
 * numbers, and decides which reasons call for a text besides.
 */
import { queryBlackListReason, queryFeedbackReason } from '#/api/userActions';

export const FEEDBACK = 1;
export const BLACKLIST = 2;
export type PopupType = typeof FEEDBACK | typeof BLACKLIST;

/** One form serves for reporting somebody and for blocking them. */
export const forms = {
  [FEEDBACK]: {
    header: '反馈',
    reasonTitle: '反馈内容',
    reasonPlaceholder: '请选择您的反馈类内容',
    detailPlaceholder: '请输入您的反馈内容',
    nothingPicked: '请选择您的反馈内容',
    queryReasons: queryFeedbackReason,
  },
  [BLACKLIST]: {
    header: '加入黑名单',
    reasonTitle: '拉黑原因',
    reasonPlaceholder: '请选择您的拉黑原因',
    detailPlaceholder: '请输入您的拉黑原因',
    nothingPicked: '请选择您的拉黑原因',
    queryReasons: queryBlackListReason,
  },
};

/**
 * Compares the whole text, so a reason worded even slightly differently counts as needing no
 * detail.
 */
export const needsDetail = (reason: string) => reason === '其他内容' || reason === '其他原因';
