/*
 * Holds the six steps of a written answer and the notices for the counsellor who writes it.
 * shortStepOf measures an answer against the steps and returns the first that falls short, or
 * undefined when all are long enough, while notice turns plain rules into numbered HTML lines.
 */
import type { AnswerStepConfig } from '#/api/questionRecords';
import type { Piece } from '../world/questions';

/**
 * The position is the step's number: an item's data.type counts from 0 and points into this list,
 * so moving an entry reassigns existing answers.
 */
export const steps: AnswerStepConfig[] = [
  {
    title: '确认问题',
    promptText: '让对方知道你听懂了',
    requirement: '用自己的话复述问题，并回应对方此刻的感受。',
    example: '示例：你想知道这段关系还要不要继续。犹豫了这么久，一定不好受。',
    minWords: 20,
    minSeconds: 3,
  },
  {
    title: '整体印象',
    promptText: '先说第一眼看到的',
    requirement: '概括牌面或命盘的整体基调，点出最值得留意的地方。',
    example: '示例：三张牌里有两张圣杯，真正牵动你的是感受，而不是对错。',
    minWords: 20,
    minSeconds: 3,
  },
  {
    title: '详细解读',
    promptText: '一项一项说清楚',
    requirement: '逐张或逐项解读，并联系对方描述的处境，少用术语。',
    example: '示例：过去的位置是正位恋人，说明你们的开始是认真的，也是彼此选择的。',
    minWords: 40,
    minSeconds: 5,
  },
  {
    title: '给出结论',
    promptText: '正面回答问题',
    requirement: '回到问题本身，给出明确的倾向，不作绝对的断言。',
    example: '示例：照现在的趋势，关系有缓和的余地，只是时机还差一点。',
    minWords: 20,
    minSeconds: 3,
  },
  {
    title: '行动建议',
    promptText: '具体到可以去做',
    requirement: '给出一两条近期做得到的建议，把选择留给对方。',
    example: '示例：这周找一个都不累的晚上，只说自己的感受，不翻旧账。',
    minWords: 30,
    minSeconds: 4,
  },
  {
    title: '总结寄语',
    promptText: '温和地收尾',
    requirement: '用一两句话总结，并告诉对方可以追问。',
    example: '示例：慢一点没有关系。还有不清楚的地方，可以再追问我一次。',
    minWords: 20,
    minSeconds: 3,
  },
];

/** The first step that has neither its characters nor its seconds; the two never add up. */
export const shortStepOf = (answer: Piece[]) =>
  steps.find(({ minWords, minSeconds }, step) => {
    let [words, seconds] = [0, 0];
    for (const { data } of answer.map(({ item }) => item)) {
      // An item without a type belongs to step 0. One with a url counts by its seconds, not its
      // characters.
      if ((data.type ?? 0) !== step) continue;
      if (data.url) seconds += data.totalSeconds ?? 0;
      else words += data.content.length;
    }
    // Reaching either minimum is enough. In step 2, 39 characters and 4 seconds are short, while
    // 40 characters with no sound pass.
    return words < minWords && seconds < minSeconds;
  });

const notice = (...rules: string[]) =>
  rules
    .map(
      (rule, place) =>
        `<div class="noticeItem"><span class="label">${place + 1}.</span><span class="contentText">${rule.replace(/\*(.+?)\*/g, '<span class="highlight">$1</span>')}</span></div>`,
    )
    .join('');

/**
 * These come after the rules of each kind, so they are numbered 2 to 4 in directed and 3 to 5 in
 * grabbed.
 */
const always = [
  '解答分*六个步骤*，每一步达到字数或语音时长即可进入下一步。',
  '提交后不能修改，用户可以*免费追问1次*。',
  '不作绝对的断言，不提供医疗、法律和投资建议，不留私人联系方式。',
];

export const notices = {
  directed: notice('请在*24小时内*提交解答，超时订单将取消并退款。', ...always),
  grabbed: notice(
    '抢答后请在*30分钟内*提交，超时订单将被释放。',
    '近7天内释放*3次*，将暂停答题权限。',
    ...always,
  ),
};
