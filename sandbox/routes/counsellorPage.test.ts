// @vitest-environment node
import { expect, it } from 'vitest';
import type { EvaluationPage } from '#/api/counsellorPage';
import type { LinkRecords } from '#/api/userQueries';
import { share } from '../pages/share';
import { goLive, runHub, state, TestPhone } from '../rooms/testHub';
import { who } from '../world/people';

runHub({ played: false });

/**
 * Paths are given by their last part, such as `/detailByUserId` for
 * `/lumi-master/counselor/detailByUserId`. The customer asks unless another phone is named.
 */
const ask = <Content>(path: string, query: Record<string, unknown>, phone: string = who.customer) =>
  new TestPhone(phone).http<Content>(path, query);

it('shows no page of a customer, of nobody, or of a counsellor who is leaving', () => {
  // Set directly in the state. The three ids then cover each way to the logout answer: a person
  // who is no counsellor, an id that nobody has, and a counsellor who is leaving.
  state.byId('200026')!.leaving = true;
  for (const userId of ['100002', 'ai999', '200026'])
    expect(ask('/detailByUserId', { userId })).toEqual({ logout: true });
});

it('counts the reviews that it lists, newest first, and gives no anonymous author away', () => {
  // Three pages of 20 have room for 60 rows, so the 45 reviews fit as 20, 20 and 5.
  const pages = [1, 2, 3].map((pageNum) =>
    ask<EvaluationPage>('/evaluateList', { consultantUserId: '200004', pageNum, pageSize: 20 }),
  );
  const reviews = pages.flatMap(({ evaluateList }) => evaluateList ?? []);
  expect(reviews).toHaveLength(45);
  expect(ask('/detailByUserId', { userId: '200004' })).toMatchObject({ evaluateCount: 45 });
  expect(ask('/detailByUserId', { userId: '200003' })).toMatchObject({ evaluateCount: 0 });
  const times = reviews.map(({ createdAt }) => createdAt);
  // ISO times in UTC sort as text in the order of time, so a sorted and reversed copy must equal
  // the list.
  expect(times).toEqual(times.toSorted().reverse());
  const faces = reviews
    .filter(({ nickname }) => nickname === '匿名用户')
    .map(({ avatar }) => avatar);
  // The set reduces the avatars to the different ones. Exactly one default picture also proves
  // that at least one anonymous review was listed.
  expect([...new Set(faces)]).toEqual([expect.stringContaining('default_avatar')]);
});

it('keeps an anonymous guest off the public page and out of their own history', () => {
  const { enter, seat, host } = goLive();
  seat(enter(who.customer), { anonymous: true });
  const consult = ask('/user/consult', { userId: '200004' }, who.newcomer);
  // Others may learn that the seat is taken and that the talk is anonymous, but the avatar would
  // show who sits there, so its key must be absent.
  expect(consult).toMatchObject({ liveStatus: 1, microphoneStatus: 1, microphoneType: 2 });
  expect(consult).not.toHaveProperty('microAvatar');
  const query = { userId: '100001', pageSize: 50 };
  // A page of 50 holds the whole history, so 12 is its full length and the anonymous sitting must
  // not add a row.
  expect(host.http<LinkRecords>('/microphoneInfo', query).microphoneList).toHaveLength(12);
});

it('tells a customer’s history to the counsellor of it alone', () => {
  const query = { userId: '100001' };
  for (const path of ['/microphoneInfo', '/user/questionInfo'])
    expect(() => ask(path, query, who.newcomer)).toThrow('仅咨询师');
  // Another counsellor may ask, but gets an empty list instead of the links that the customer had
  // with somebody else.
  expect(ask('/microphoneInfo', query, '13800000027')).toMatchObject({ microphoneList: [] });
});

// The first two links lose their host and keep the path. A foreign host, a path that climbs with
// `..` and one with a quote that would end the `src` attribute must give no image at all.
it.each([
  ['http://localhost:1/files/a-1.png', '/files/a-1.png'],
  ['http://localhost:1/pictures/share/live.png', '/pictures/share/live.png'],
  ['https://elsewhere.example/a.png', undefined],
  ['/files/../_sandbox/state', undefined],
  ['/files/a.png" onerror="alert(1)', undefined],
])('a shared link to %s shows %s, and its title as text', (shareImg, shown) => {
  const html = share({ shareImg, title: '<script>alert(1)</script>' });
  expect(/<img src="([^"]*)"/.exec(html)?.[1]).toBe(shown);
  expect(html).not.toContain('alert(1)</script>');
});
