// @vitest-environment node
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { startBackend } from './testBackend';

let server: Awaited<ReturnType<typeof startBackend>>;
const load = async () => ({
  ...(await import('./coins')),
  ...(await import('./home')),
  ...(await import('./live')),
  ...(await import('./masters')),
  ...(await import('./moderation')),
  ...(await import('./orders')),
  ...(await import('./profiles')),
  ...(await import('./users')),
});
let api: Awaited<ReturnType<typeof load>>;

beforeAll(async () => {
  server = await startBackend();
  api = await load();
});
afterAll(() => server.stop());

const answer = (content: unknown, success = true) => {
  server.respond = (call) => call.answer({ success, content, errorMsg: '稍后再试', code: 7 });
};
const lost = () => {
  server.respond = (call) => call.drop();
};
beforeEach(() => answer(null));

describe('what is sent', () => {
  test.each<[string, () => Promise<unknown>, string, object?]>([
    ['a list without a price', () => api.coinListApi(), '/lumi-server/lumi/coin/list'],
    ['a price of 0', () => api.coinListApi(0), '/lumi-server/lumi/coin/list?goodsPrice=0'],
    ['no source', () => api.postChannelSource({}), '/lumi-server/origin/save?origin=', {}],
    [
      'only the ids that are there',
      () => api.delMiniMyTalk({ sessionId: '', masterId: 3 }),
      '/lumi-server/mini/myTalk/del?masterId=3',
    ],
    [
      'a filter over the defaults',
      () => api.liveIndexList(2, { size: 10, gender: 1 }),
      '/lumi-live/live/index/list',
      { page: 2, size: 10, gender: 1 },
    ],
    [
      'a limit that came as text',
      () => api.liveTop50Random('3'),
      '/lumi-live/live/index/top50/random',
      { page: 1, size: 50, limitType: 3 },
    ],
    [
      'a limit that is no number',
      () => api.liveTop50Random('all'),
      '/lumi-live/live/index/top50/random',
      { page: 1, size: 50, limitType: null },
    ],
    [
      'a bare text',
      () => api.checkTextNew('你好'),
      '/lumi-server/text/msgSecCheckHaveRisky',
      { content: '你好' },
    ],
    [
      'a record of texts',
      () => api.checkTextNew({ title: '你好' }),
      '/lumi-server/text/msgSecCheckHaveRisky',
      { title: '你好' },
    ],
    [
      'a change of nothing',
      () => api.getProfileChange(),
      '/lumi-server/astrolabe/profile/change',
      { changeType: 2, profileIdList: [] },
    ],
  ])('%s', async (_name, call, url, body) => {
    await call();
    const sent = server.calls.at(-1);
    expect(sent?.url).toBe(url);
    expect(sent?.body && JSON.parse(sent.body)).toEqual(body ?? '');
  });
});

describe('what stands in for a missing answer', () => {
  test('only for a missing one', async () => {
    expect(await api.getVoiceLength()).toBe(6000);
    expect(await api.getSessionRecored({ masterId: 1 })).toBe(0);
    expect(await api.chargeList()).toEqual([]);
    expect(await api.getUserInterestTagStatus()).toBe(false);
    answer(0);
    expect(await api.getVoiceLength()).toBe(0);
    answer(false);
    expect(await api.getSessionRecored({ masterId: 1 })).toBe(false);
  });

  test('some calls never fail, others do', async () => {
    lost();
    expect(await api.getVoiceLength()).toBe(6000);
    expect(await api.getUserInterestTagStatus()).toBe(false);
    expect(await api.userFeedback({} as never)).toEqual({});
    await expect(api.getSessionRecored({ masterId: 1 })).rejects.toThrow('Network Error');
  });

  test('an order that is no order fails', async () => {
    await expect(api.createV3Order({})).rejects.toThrow('稍后再试');
    answer('<html>');
    await expect(api.createV3Order({})).rejects.toThrow(SyntaxError);
    answer('{"id":5}');
    expect(await api.createV3Order({})).toEqual({ id: 5 });
  });
});

test('a text that the server would not check does not pass', async () => {
  answer(null, false);
  await expect(api.checkText({ content: '你好' })).rejects.toThrow('稍后再试');
});

test('chosen profiles get the id by which lists know them', async () => {
  answer({ single: { profileId: 5 }, composite: [{ profileId: 6, id: 1 }], paidState: 1 });
  const { content } = await api.queryUserSelectProfile();
  expect(content).toEqual({
    single: { profileId: 5, id: 5 },
    composite: [{ profileId: 6, id: 6 }],
    paidState: 1,
  });
  answer(null, false);
  expect((await api.queryUserSelectProfile()).content).toBeNull();
});

describe('what is remembered of people', () => {
  test('an IM account is asked for once', async () => {
    answer({ yxUserId: 'yx1', userId: 11 }, false);
    await expect(api.userConvertYx('yx1')).rejects.toMatchObject({ message: '稍后再试', code: 7 });
    answer({ yxUserId: 'yx1', userId: 11 });
    await api.userConvertYx('yx1');
    lost();
    expect(await api.userConvertYx('yx1')).toEqual({ yxUserId: 'yx1', userId: 11 });
  });

  test("a card brings the counsellor's own name for the user, but not to the next login", async () => {
    const { counselorUserInfo } = await import('./counsellors');
    const { cacheManager } = await import('#/session/cacheManager');
    const name = () => cacheManager.getNickname({ yxUserId: 'yx1', nickname: '小雨' });

    answer({ userId: 11, remark: '周二的客人' }, false);
    await expect(counselorUserInfo(11)).rejects.toMatchObject({ code: 7 });
    expect(name()).toBe('小雨');

    answer({ userId: 11, remark: '周二的客人' });
    await counselorUserInfo(11);
    expect(name()).toBe('周二的客人');
    expect(cacheManager.getNickname({ userId: 11, nickname: '匿名用户' })).toBe('匿名用户');

    const late = counselorUserInfo(11);
    cacheManager.userUserInfo = {};
    await late;
    expect(name()).toBe('小雨');
  });
});

test('the CAID is asked for three times, and any answer of the server ends that', async () => {
  const getCAIDParams = vi.fn().mockRejectedValue(new Error('not allowed'));
  vi.doMock('#/shell/nativeBridge', () => ({ default: { getCAIDParams } }));
  vi.doMock('#/shell/logger', () => ({ logger: { uploadAppLog: vi.fn() } }));
  vi.doMock('#/lib/timing', () => ({ waitFor: async () => {} }));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { syncGetCAIDParameters } = await import('./device');
  const before = server.calls.length;

  expect(await syncGetCAIDParameters()).toBe('""');
  expect(getCAIDParams).toHaveBeenCalledTimes(3);
  expect(server.calls).toHaveLength(before);

  getCAIDParams.mockResolvedValue({ idfv: 'x' });
  answer(null, false);
  expect(JSON.parse(await syncGetCAIDParameters())).toMatchObject({ success: false });
  expect(server.calls).toHaveLength(before + 1);
});
