/*
 * Builds made-up orders and moves them through five delivery steps described by a table. A step
 * sets the status, stamps some time fields and empties others, so repeating an earlier step also
 * clears what it lists as later. `atStep` applies a row to an order, and `statusText` puts the
 * result into words using the same table.
 */
import type { MicroProduct } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';

/**
 * The avatar is left out because `order` fills it in itself.
 */
type Holder = Omit<MicroProduct['userInfo'], 'avatar'>;

/**
 * The time is part of the id, so orders created at different moments differ: "test_question_" and
 * 1000 give "test_question_1000".
 */
const order = (name: string, now: number, holder: Holder): MicroProduct => ({
  questionId: `${name}${now}`,
  userInfo: { ...holder, avatar: '' },
  status: 1,
  answerStartTime: now,
});

/** A counsellor gets a customer's order; anybody else holds it themselves. */
export function testOrder(now = Date.now()) {
  // Without a user, or with empty ids, the fixed test ids below are used.
  const { userId, yxUserId } = roomManager.user ?? {};
  const stranger = `test_order_user_${now}`;
  return order(
    'test_question_',
    now,
    roomManager.identityIsTeacher()
      ? { userId: stranger, yxUserId: stranger, nickname: '测试用户' }
      : {
          userId: userId || 'test_user_id',
          yxUserId: yxUserId || 'test_yx_user_id',
          nickname: '当前用户',
        },
  );
}

/**
 * The holder is made up whatever the current user's role is.
 */
export const othersTestOrder = (now = Date.now()) =>
  order('test_question_others_', now, {
    userId: `test_other_user_${now}`,
    yxUserId: `test_other_yx_user_${now}`,
    nickname: '其他测试用户',
  });

/**
 * The order of these keys matters: step 1 removes all but the first of them, and the status text
 * lists them in this sequence.
 */
export const times = {
  answerStartTime: '解答开始',
  answerEndTime: '解答结束',
  appendAskStartTime: '追问开始',
  appendAskEndTime: '追问结束',
  appendAnswerStartTime: '追问解答开始',
  appendAnswerEndTime: '追问解答结束',
};

export type Time = keyof typeof times;

export interface Step {
  status: number;
  name: string;
  label: string;
  /** In place of the label, when the button is pressed. */
  toast?: string;
  /**
   * A field should not be in both lists: removing comes last and would win.
   */
  sets: Time[];
  removes: Time[];
}

// biome-ignore format: a table
export const steps: Step[] = [
  { status: 1, name: '咨询师解答', label: '咨询师开始解答 (正计时)', sets: ['answerStartTime'], removes: Object.keys(times).slice(1) as Time[] },
  { status: 2, name: '解答完成', label: '咨询师完成解答 (隐藏计时器)', sets: ['answerEndTime'], removes: [] },
  { status: 3, name: '用户追问', label: '用户开始追问 (倒计时1分30秒)', sets: ['appendAskStartTime'], removes: ['appendAskEndTime'] },
  { status: 4, name: '追问解答', label: '咨询师解答追问 (正计时)', sets: ['appendAskEndTime', 'appendAnswerStartTime'], removes: ['appendAnswerEndTime'] },
  { status: 5, name: '交付完成', label: '订单交付完成 (隐藏计时器)', toast: '订单交付完成 (将触发下麦和组件隐藏)', sets: ['appendAnswerEndTime'], removes: [] },
];

export function atStep(before: MicroProduct, { status, sets, removes }: Step, now = Date.now()) {
  // A shallow copy: the status and times are the new order's own, but `userInfo` is shared with
  // the old one.
  const after = { ...before, status };
  // Step 3 at time 1000 sets `appendAskStartTime` to 1000 and empties `appendAskEndTime`, while an
  // earlier `answerEndTime` stays.
  for (const time of sets) after[time] = now;
  for (const time of removes) after[time] = undefined;
  return after;
}

export function statusText(held: MicroProduct) {
  // A status outside the table, which a real order might have, gets a general label.
  const label = steps.find(({ status }) => status === held.status)?.label ?? '未知状态';
  const lines = Object.entries(times).map(([field, name]) => {
    const time = held[field as Time];
    // A removed time is undefined and reads as not set.
    return `${name}: ${time ? new Date(time).toLocaleTimeString() : '未设置'}`;
  });
  return [`当前状态: ${held.status} - ${label}`, ...lines].join('\n');
}
