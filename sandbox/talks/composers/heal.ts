/*
 * Composes a listening reply of two paragraphs: an answer to the feeling in the last message, then
 * one open question. The feeling picks the list for the first, and how far the memory with this
 * master has come picks the list for the second. Text said before goes into both choices. Whoever
 * asks whether a human is there gets one fixed answer instead. Nothing is stored here, and no
 * stage is set.
 */
import { type Emotion, emotionOf } from '../../healing/emotions';
import { memoryOf, stageOf } from '../../healing/memory';
import type { Composed } from '../frames';
import { type Asked, freshest, quoted } from './asked';

/** What a listener says to a feeling before asking anything. */
const toFeeling: Record<Emotion, string[]> = {
  焦虑: [
    '心一直悬着，是很耗人的。会焦虑，往往是因为你很在乎。先和我一起慢慢呼一口气。',
    '焦虑会把还没发生的事都搬到眼前。此刻你不用解决它们，只要说出来就好。',
  ],
  委屈: [
    '明明用了心，却没有被看见，换了谁都会委屈。',
    '这份委屈你大概忍了一阵子了。在这里，你不用先替别人着想。',
  ],
  难过: [
    '听得出你很难过。不用急着好起来，我在这里陪你一会儿。',
    '会这么难过，说明它对你真的很重要。想哭也没有关系。',
  ],
  生气: [
    '会生气，常常是因为有一条对你很重要的线被踩到了。',
    '生气不是你的错，它在替你说“这样不行”。我们先听听它。',
  ],
  害怕: [
    '能把害怕说出口，已经很勇敢了。',
    '害怕是在保护你，只是有时它的声音太大。我们慢一点，一起看看它。',
  ],
  孤独: [
    '没有人可以说话的时候，是很孤独的。谢谢你来找我。',
    '觉得孤独，是因为你心里有想和人分享的东西。我想听。',
  ],
  疲惫: [
    '你撑了很久，真的很疲惫了。累了不是因为你不够好。',
    '疲惫的时候，连说话都要力气。说多少都可以，不用完整。',
  ],
  迷茫: [
    '看不清方向的时候，迷茫是很自然的。不必今天就有答案。',
    '迷茫有时说明，旧的答案已经装不下现在的你了。',
  ],
  平静: [
    '能有这样平静的一刻，真好，这是你自己走到的。',
    '我也替你松了一口气。让这份平静多留一会儿。',
  ],
  开心: ['真替你开心，这样的时刻值得好好记住。', '隔着屏幕也能感到你的开心，谢谢你分给我一份。'],
};

/**
 * For messages in which no feeling is found, so these lines must not name one.
 */
const toAnything = [
  '我在认真听，你可以按自己的节奏来。',
  '谢谢你愿意告诉我这些。',
  '你会提起它，它在你心里一定有些分量。',
];

/**
 * Matches three ways of asking: whether "you" are a person or a machine, a wish for a 真人, and talk
 * of chatting with an AI. The gap after 你 lets no other pronoun in: 你是机器吗 matches, 你觉得他是机器吗 does
 * not. 真人秀 after 找 is let go too.
 */
const asksForHuman =
  /(你|对面|那头)[^，。我他她]{0,5}是(不是)?一?个?(真?的?人([吗么类？?]|还是|$)|真人|活人|机器|AI|人工智能|程序)|[是有和跟找换转]个?真人(?![秀版])|[和跟](AI|机器人?)[聊说]/i;

/** One list a stage. */
const questions = [
  [
    '愿意和我说说，这是从什么时候开始的吗？',
    '这件事里，最让你放不下的是哪一部分？',
    '那天还发生了什么？',
    '这些话，你之前和别人说过吗？',
  ],
  [
    '这种感觉来的时候，身体的哪个地方最先知道？',
    '如果给此刻的心情起个名字，你会叫它什么？',
    '它通常在什么时候最强烈？',
    '如果这份感受会说话，它最想对你说什么？',
  ],
  [
    '每到这种时候，你通常会先做什么？',
    '那样做了以后，你是轻松了一些，还是更沉了？',
    '回想最近的一次，在那之前的一刻发生了什么？',
    '下一次，你愿意试着改变哪一个小小的环节？',
  ],
  [
    '在这件事里，你真正需要的是什么？',
    '如果是你最好的朋友这样说，你会怎么回答TA？',
    '先不管别人的期待，你自己想要怎样？',
    '这让你看见了自己很在意的哪样东西？',
  ],
  [
    '和刚开始聊的时候比，你现在会怎么看这件事？',
    '一年后的你回头看，会想对今天的自己说什么？',
    '这一路的发现里，你最想带走哪一个？',
    '明天，你想为自己做的第一件小事是什么？',
  ],
];

/** Takes up the person's last words and their feeling, and asks one thing. */
export function listen({ person, master, question, before }: Asked): Composed {
  // The first line is taken unchecked, so no list that is passed in may be empty.
  const fresh = (lines: string[]) => freshest(lines, 1, before)[0]!;
  // Comes before the feeling is looked for, so that this question is neither echoed nor met with
  // another one.
  if (asksForHuman.test(question))
    return {
      paragraphs: [
        '我是AI，不是真人。你写下的每一句，我都会认真听；想要有人在身边的时候，也去找一个信得过的人。刚才的话，可以接着说。',
      ],
    };
  const emotion = emotionOf(question);
  // "嗯" and "你好" are not worth repeating.
  const echo = [...question].length > 3 ? `你说${quoted(question, 30)}。` : '';
  // 有点累 has three characters and is not echoed, 最近有点累 has five and is. `stageOf` must stay within
  // 0 to 4, the places of the five lists.
  return {
    paragraphs: [
      echo + fresh(emotion ? toFeeling[emotion] : toAnything),
      fresh(questions[stageOf(memoryOf(person, master.masterId))]!),
    ],
  };
}
