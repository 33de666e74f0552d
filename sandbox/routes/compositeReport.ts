import { type Area, get, post } from '../area';
import { birthOfProfile } from '../sky/birth';
import type { Person } from '../state';
import { relationshipScores } from '../synastry';
import { pairOf, selected } from './profiles';

declare module '../state' {
  interface Person {
    /** How often each report about two people was asked for, by its id. */
    reportAsks: Record<string, number>;
  }
}

/** Writing takes as long as these first questions. */
const ASKS_WHILE_WRITING = 2;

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

function write(person: Person) {
  const pair = pairOf(person);
  const [mine, theirs] = pair.map(birthOfProfile);
  const scores =
    mine && theirs ? relationshipScores(mine.time, theirs.time) : chapters.map(() => 72);
  const names = pair.map(({ nickname }) => nickname).join('与');
  const parts = chapters.map(([title, high, low], index) => {
    const score = scores[index] ?? 0;
    return [
      `<p class="${index ? 'smallTitle' : 'smallTitleFirst'}">${title}</p>`,
      `<p><span class="keyword">契合度：</span><span class="keywordContent">${score}分</span></p>`,
      `<p class="content">${score >= 72 ? high : low}</p>`,
    ].join('');
  });
  return [
    `<div class="normalTitle">${names || '两个人'}的相处</div>`,
    ...parts,
    '<div class="cutline"></div><div class="normalTitle">给你们的话</div>',
    '<p class="content">星盘说的是倾向，不是结论。<br>真正决定关系的，是你们每天怎么对待彼此。</p>',
  ].join('\n');
}

export const compositeReport: Area = {
  person: () => ({ reportAsks: {} }),
  routes: [
    post<{ compositeDetailId: number }>(
      '/astrolabe/composite/detail',
      ({ person, body: { compositeDetailId } }) => {
        const asked = person.reportAsks[compositeDetailId] ?? 0;
        person.reportAsks[compositeDetailId] = asked + 1;
        return {
          compositeReport: asked < ASKS_WHILE_WRITING ? '' : write(person),
          defaultCompositeProfileList: pairOf(person).map(selected),
        };
      },
    ),
    get('/astrolabe/composite/reportCreateFinishNotice', ({ person }) => Boolean(person)),
  ],
};
