import { exams } from '../data/exams';
import { page } from './frame';

const style = `<style>
  body { padding-top: 56px; }
  button { position: absolute; top: 4px; left: 8px; height: 44px; padding: 0 12px; border: 0; background: none; color: inherit; font: inherit; cursor: pointer; }
  details { margin-bottom: 12px; padding: 14px 16px; border-radius: 16px; background: #fff; }
  summary { font-weight: 600; cursor: pointer; }
  summary::marker { color: #7642eb; }
  details ul { margin: 8px 0; }
  details .note { margin: 0; }
</style>`;

const tests: [title: string, signs: string[], advice: string][] = [
  [
    '你最近累了吗',
    ['睡醒以后还是觉得困', '喜欢的事也提不起劲', '一点小事就想发火'],
    '说中两条以上，这周给自己留一个什么都不安排的晚上。',
  ],
  [
    '你在关系里有安全感吗',
    ['对方回得慢，就开始猜', '不敢说出自己的不高兴', '总想确认自己还被喜欢'],
    '说中两条以上，试着把“你怎么不理我”换成“我有点想你”。',
  ],
  [
    '你对自己太严格了吗',
    ['被夸奖时觉得只是运气', '一个小错会想很多天', '休息时心里不踏实'],
    '说中两条以上，睡前写下今天做得还不错的一件事。',
  ],
];

const goBack = `window.ReactNativeWebView?.postMessage(JSON.stringify({ type: 'webGoBack' }))`;

/** The application opens it without a bar, so it brings its own way back. */
export const psychologyTests = () =>
  page(
    '心理测试',
    [
      style,
      `<button onclick="${goBack}">‹ 返回</button>`,
      '<p class="note">了解自我与探索。点开一题，数一数说中了几条；结果不是诊断。</p>',
      ...tests.map(
        ([title, signs, advice]) =>
          `<details><summary>${title}</summary><ul>${signs.map((sign) => `<li>${sign}</li>`).join('')}</ul><p class="note">${advice}</p></details>`,
      ),
    ].join('\n'),
  );

export function testDescription({ packageId }: Record<string, string>) {
  const exam = exams.find((each) => String(each.packageId) === packageId);
  return exam
    ? page(exam.examName, `<p>${exam.examSynoptic}</p><p class="note">结果不是诊断。</p>`)
    : page('测评说明', '<p>没有找到这个测试。</p>');
}
