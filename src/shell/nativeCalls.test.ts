import { beforeEach, expect, test, vi } from 'vitest';
import {
  nativeMethod,
  nativeMethodRtcParse,
  nativeSyncMethod,
  nativeSyncMethodParse,
} from './nativeCalls';
import { provide } from './owners';
import { printedLines, mdRNEventEmitter as shell } from './testShell';

const recordRoomCall = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  recordRoomCall.mockReset();
  provide({ recordRoomCall });
});

const answer = (result: unknown) =>
  shell.syncNativeMethod.mockImplementation((name) => (name === 'voiceRoomLog' ? {} : { result }));

test('a call and its result are logged, credentials masked', async () => {
  shell.nativeMethod.mockResolvedValueOnce({ code: 0 });
  await expect(nativeMethod('imLogin', { yxUserId: 'im1', imToken: 'secret' })).resolves.toEqual({
    code: 0,
  });
  expect(shell.nativeMethod).toHaveBeenCalledWith('imLogin', {
    yxUserId: 'im1',
    imToken: 'secret',
  });
  expect(printedLines()).toEqual([
    '[rn log] [LogUtils] [RoomLog] [nativeMethod] [imLogin] [{"yxUserId":"im1","imToken":"***"}]',
    '[rn log] [LogUtils] [RoomLog] [nativeMethodResult] [imLogin] [{"code":0}]',
  ]);
});

test('what people write and say to each other stays out of the log', async () => {
  shell.nativeMethod.mockResolvedValueOnce({});
  const request = { requestId: '3', requestMethod: 'msgSecCheckHaveRisky' };
  await nativeMethod('imFetchInfoRespose', { ...request, requestParams: { content: '秘密' } });
  nativeSyncMethod('common_expressions', { content: '秘密' });
  shell.nativeMethod.mockResolvedValueOnce({ path: '/a.m4a', duration: 900, content: '秘密' });
  await nativeMethod('stopRecording');
  expect(printedLines().join()).toContain(JSON.stringify(request));
  expect(printedLines().join()).not.toContain('秘密');
});

test('a refusal is logged and reaches the caller as it is', async () => {
  const refusal = { code: '1021', message: 'seat taken' };
  shell.nativeMethod.mockRejectedValueOnce(refusal);
  await expect(nativeMethod('submitSeatRequest')).rejects.toBe(refusal);
  expect(printedLines().at(-1)).toContain(
    '[nativeMethodResult error] [submitSeatRequest] [seat taken]',
  );
});

test('parsed calls give the value behind the text, and fail on a text that is none', async () => {
  shell.nativeMethod.mockResolvedValueOnce({ rtcResult: '{"seatItems":[]}' });
  await expect(nativeMethodRtcParse('getSeatInfo')).resolves.toEqual({ seatItems: [] });
  shell.nativeMethod.mockResolvedValueOnce({ rtcResult: '{' });
  await expect(nativeMethodRtcParse('getSeatInfo')).rejects.toThrow(SyntaxError);
  expect(printedLines().at(-1)).toContain('[nativeMethodRtcParseResult error] [getSeatInfo]');

  answer('{"volume":3}');
  expect(nativeSyncMethodParse('getEffectVolume')).toEqual({ volume: 3 });
  answer(undefined);
  expect(() => nativeSyncMethodParse('getEffectVolume')).toThrow();
});

test('which instant calls are logged', () => {
  answer('text');
  const cases: [string, string[]][] = [
    ['getUa', ['[nativeSyncMethod] [getUa] [{}]', '[nativeSyncMethodResult] [getUa] [text]']],
    ['localMember', ['[nativeSyncMethodResult] [localMember] [***]']],
    [
      'attributionToken',
      [
        '[nativeSyncMethod] [attributionToken] [{}]',
        '[nativeSyncMethodResult] [attributionToken] [***]',
      ],
    ],
  ];
  for (const [name, lines] of cases) {
    shell.syncNativeMethod.mockClear();
    expect(nativeSyncMethod(name)).toBe('text');
    expect(printedLines()).toEqual(lines.map((line) => `[rn log] [LogUtils] [RoomLog] ${line}`));
  }

  shell.syncNativeMethod.mockClear();
  nativeSyncMethod('voiceRoomLog', { log: 'a line' });
  expect(printedLines()).toEqual(['a line']);

  shell.syncNativeMethod.mockReturnValueOnce({}).mockReturnValueOnce(null);
  expect(nativeSyncMethod('isImLogin')).toBeUndefined();
});

test('a call that the shell carried out succeeds although its logs fail', async () => {
  shell.syncNativeMethod.mockImplementation((name) => {
    if (name === 'voiceRoomLog') throw new Error('disk full');
    return { result: 'yes' };
  });
  recordRoomCall.mockImplementation(() => {
    throw new Error('no room');
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  shell.nativeMethod.mockResolvedValueOnce('joined');
  await expect(nativeMethod('joinRoom')).resolves.toBe('joined');
  expect(nativeSyncMethod('isLoggedIn')).toBe('yes');
});
