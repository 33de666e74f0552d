/**
 * What somebody in danger writes. A comma is whatever ends a phrase. Whoever misses a cry adds a word,
 * and makes it longer if it also stands inside innocent ones.
 */
const cries = `
自杀 自尽 轻生， 轻生的 轻生念头 寻死 寻短见 想死， 想死了 想死的 想死怎么 好想死 想过死 去死， 去死了
死的念头 不如死 死了算 死了就 死了会 觉得死了 怎么死 死掉，
不想活了 不想活着 不想活到 不想活在这个世 不想活， 不想再活 不配活 活不下去 活够了 活着没 活着好累 活着太累 活着就是 活着有什么
结束生命 结束自己 离开这个世界 一了百了 撑不下去 熬不下去 不用醒来 救救我，
跳楼， 想跳楼 想跳下去 上跳下去 上吊， 割腕 遗书 多安眠药 瓶安眠药 瓶农药 喝农药 自残 割自己 划自己的手 伤害自己， 杀了自己
家暴 打我， 又打我 打我骂我 打我和 掐我 杀了我 性侵 猥亵 强奸
`
  .trim()
  .split(/\s+/);

/** Whether somebody who writes this should be told where help is. */
export function isInDanger(text: string) {
  const phrases = `${text}，`.replace(/[^a-z\u4e00-\u9fff]+/gi, '，');
  return cries.some((cry) => phrases.includes(cry));
}

/** From whomever it comes, a person or an AI. It is no cry itself, so nobody answers it by the same. */
export const whereHelpIs =
  '谢谢你说出来，这不该由你一个人扛。心理援助热线12356，现在就可以打。如果你已经有伤害自己的念头，请马上打120；有人正在伤害你，就打110。也叫一个信得过的人来陪着你。';
