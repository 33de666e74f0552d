import type { ArchiveProfile } from '#/api/profiles';
import { escaped } from '../pictures/kit';
import { birthOfProfile } from '../sky/birth';
import { pairReading } from './pair';

/** In the order of the scores: what each is about, said for a high one and for a low one. */
const chapters = [
  [
    '方向',
    '你们想去的地方差不多远，商量大事不费力。',
    '你们想要的生活不太一样，先各自说清楚再谈一起。',
  ],
  ['沟通', '一个人说半句，另一个人就懂了。', '同一句话常听成两个意思，重要的事多确认一遍。'],
  ['成长', '在一起时，彼此都愿意试一试新的东西。', '一个想快，一个想稳，轮流带路会轻松些。'],
  ['依靠', '累的时候，对方在就安心。', '需要照顾时别等对方猜，直接说出来。'],
  ['亲密', '靠近是自然的事，不用特别安排。', '表达喜欢的方式不同，留意对方已经在做的。'],
  ['合作', '分工清楚，做事有默契。', '做决定前先说好谁拿主意，少一半争执。'],
] as const;

const heading = (title: string) => `<div class="normalTitle">${escaped(title)}</div>`;
const subheading = (title: string) => `<p class="smallTitle">${title}</p>`;
const paragraph = (text?: string | null) =>
  `<p class="content">${escaped(text ?? '').replaceAll('\n', '<br>')}</p>`;
const RULE = '<div class="cutline"></div>';

const HIGH = 72;

function readingOf(pair: ArchiveProfile[]) {
  const [one, other] = pair.map((profile) => {
    const birth = birthOfProfile(profile);
    return birth && { nickname: profile.nickname, birth };
  });
  return one && other && pairReading(one, other);
}

/** The report about two people, as HTML in the classes that the application styles. */
export function pairReport(pair: ArchiveProfile[]) {
  const reading = readingOf(pair);
  const scored = chapters.flatMap(([title, high, low], index) => {
    const score = reading?.score[index] ?? HIGH;
    return [
      subheading(title),
      `<p><span class="keyword">契合度：</span><span class="keywordContent">${score}分</span></p>`,
      paragraph(score >= HIGH ? high : low),
    ];
  });
  const inDepth = reading && [
    RULE,
    heading('幸运点与困难点'),
    subheading('幸运点'),
    paragraph(reading.stand),
    subheading('困难点'),
    paragraph(reading.contra),
    RULE,
    heading('你们各自的样子'),
    ...(reading.interpretList ?? []).flatMap(({ title, content }) => [
      subheading(title),
      paragraph(content),
    ]),
  ];
  return [
    heading(`${pair.map(({ nickname }) => nickname).join('与')}的相处`),
    paragraph(reading?.overall),
    ...scored,
    ...(inDepth ?? []),
    RULE,
    heading('给你们的话'),
    paragraph('星盘说的是倾向，不是结论。\n真正决定关系的，是你们每天怎么对待彼此。'),
  ].join('\n');
}
