/*
 * Turns the number of messages in a memory into the stage that the person has reached, the
 * progress within it and the words that go with it. `stageOf` gives one position, by which both
 * `stages` and `texts` are read, so the two must keep the same order and length.
 */
import type { HealingLevel, LevelDetails } from '#/api/healing';
import { stages } from '#/features/conversation/healing/stages';
import { type Memory, MOMENTS_A_STAGE, stageOf } from './memory';

/** One entry a stage. */
const texts = [
  {
    encourage: '愿意开口，就已经是很勇敢的一步',
    describe: '从最想说的那件事说起。不用组织语言，也不用说得完整，聊愈师会安静地听。',
    goal: '在这里感到安全，把压在心里的话放下来一些。',
  },
  {
    encourage: '每一种情绪，都值得被好好看见',
    describe: '事情的背后是感受。我们一起给它起个名字，看看它什么时候来，想告诉你什么。',
    goal: '认出自己的情绪，允许它存在，不再急着赶走它。',
  },
  {
    encourage: '你正在看清，自己是怎样一路走来的',
    describe: '情绪来的时候，你通常会怎么做？把那些习惯的反应放慢，一步一步地看。',
    goal: '发现反复出现的模式，找到一个可以试着改变的小地方。',
  },
  {
    encourage: '向内走的每一步，都离自己更近',
    describe: '习惯的下面，藏着你在意的东西。我们聊聊你真正的需要，和你想成为的样子。',
    goal: '听见自己的需要，像对待好朋友那样对待自己。',
  },
  {
    encourage: '你已经有了照亮自己的力量',
    describe: '回头看同一件事，你也许有了新的角度。把这一路的发现，带回每天的生活里。',
    goal: '形成属于自己的应对方式，下一次也能稳稳地接住自己。',
  },
];

export function levelOf(memory: Memory): HealingLevel {
  const { talkMoment } = memory;
  const place = stageOf(memory);
  const { name, key } = stages[place]!;
  // Undefined in the last stage, which switches both remarks to their closing words.
  const next = stages[place + 1];
  // Counts from the start of the stage. After 23 messages the place is 2 and `done` is 3, so 7 are
  // still to go; in the last stage, which has no end, the count stops at 10.
  const done = Math.min(talkMoment - place * MOMENTS_A_STAGE, MOMENTS_A_STAGE);
  return {
    levelName: name,
    progressRangeStart: done,
    progressRangeEnd: MOMENTS_A_STAGE,
    badgeUrl: `/pictures/healing/badge/${key}.svg`,
    encourageContent: texts[place]!.encourage,
    prefixLevelRemark: next ? `再聊 ${MOMENTS_A_STAGE - done} 句` : '五个阶段都已点亮',
    suffixLevelRemark: next ? `就能走进「${next.name}」` : '想聊的时候，我一直都在',
    talkMoment,
  };
}

/**
 * `lock` is true for the stages already reached: after 23 messages for the first three, and false
 * for the rest.
 */
export const levelDetailsOf = (memory: Memory): LevelDetails => ({
  prefixLanguage:
    '聊愈像一段慢慢向上的台阶。随着你说得越来越多，我们会一起走过五个阶段。走得快或慢都没有关系，按你自己的节奏来。',
  userLevelsConfigs: stages.map((_, place) => ({ lock: place <= stageOf(memory) })),
  userLevelsConfigDetails: texts.map(({ describe, goal }) => ({
    levelDescribe: describe,
    stageGoals: '阶段目标',
    stageGoalsDesc: goal,
  })),
});
