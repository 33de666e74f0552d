import { formatTime } from '#/lib/durations';

/** An order's `questionStatus`. */
export const ENUM_ORDER_STATUS = Object.freeze({
  PENDING: 1,
  IN_PROGRESS: 2,
  COMPLETED: 3,
  CANCELLED: 4,
  WAITING: 5,
  CLOSED: 6,
  TO_BE_ROBBED: 7,
  /** The customer has deleted the account. */
  CANCEL: 10,
});

export const PAY_TYPE = Object.freeze({ LUMI_COIN: '4', OTHER: '1' });

export const statusTexts: Partial<Record<number, string>> = {
  [ENUM_ORDER_STATUS.PENDING]: '待服务',
  [ENUM_ORDER_STATUS.IN_PROGRESS]: '服务中',
  [ENUM_ORDER_STATUS.COMPLETED]: '已完成',
  [ENUM_ORDER_STATUS.CANCELLED]: '已取消',
  [ENUM_ORDER_STATUS.WAITING]: '待回复追问',
  [ENUM_ORDER_STATUS.CLOSED]: '已完成',
  [ENUM_ORDER_STATUS.TO_BE_ROBBED]: '待抢单',
  [ENUM_ORDER_STATUS.CANCEL]: '已取消',
};

/** Not answered yet: it closes when its time runs out. */
export const isOpen = (status: number) => status <= ENUM_ORDER_STATUS.IN_PROGRESS;

export const isCancelled = (status: unknown) =>
  Number(status) === ENUM_ORDER_STATUS.CANCELLED || Number(status) === ENUM_ORDER_STATUS.CANCEL;

const QUICK_QUESTION = 3;

/** The time until an order closes; that of a quick question has no hours. */
export function closingText(ms: number, questionType?: number | null) {
  if (ms <= 0) return '00:00:00';
  return formatTime(ms / 1000, questionType === QUICK_QUESTION ? 'MM:SS' : 'HH:MM:SS');
}
