/*
 * Drives the share sheet and its popup through taps, as a user would, and checks what reaches the
 * native bridge, the clipboard and the toasts. Share, SharePopup and the sharing hook run as they
 * are; the bridge's methods are spied on and the clipboard, toast and invitation modules are
 * replaced. Timing matters throughout: a channel acts 600 ms after the last tap, so a test has to
 * wait that long before it looks at results.
 */
import { act, createRef } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { copyToClipboard } from '#/platform/clipboard';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { DialogProvider } from '#/ui/Dialog';
import { buttons, press, setUpDrawing, shown, wait } from '#/ui/testing';
import type { ShareOptions } from './options';
import { Share } from './Share';
import { SharePopup, type SharePopupHandle } from './SharePopup';

// Under "test" the toolkit's movements jump to their end.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

// The package as published loads the phone's toolkit here.
vi.mock('react-native-safe-area-context', async () => {
  // Mock factories are hoisted above the imports, so createContext has to be fetched in here.
  const { createContext } = await import('react');
  return { SafeAreaInsetsContext: createContext(null), initialWindowMetrics: null };
});
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('#/shell/toast', () => ({ showToast: vi.fn() }));
vi.mock('#/platform/clipboard', () => ({ copyToClipboard: vi.fn(async () => true) }));
// It has to return a promise, because the hook chains a catch onto it for every counted share.
vi.mock('#/api/invitations', () => ({ firstShare: async () => ({}) }));

const draw = setUpDrawing();
const share = vi.spyOn(nativeBridge, 'share');
const save = vi.spyOn(nativeBridge, 'saveImgToAlbum');

beforeEach(() => {
  // This empties the call records but keeps set return values. The never-ending share and the
  // failing save set below would leak into later tests if the next two lines did not replace them.
  vi.clearAllMocks();
  share.mockResolvedValue({});
  save.mockResolvedValue({ code: 0 });
});

const tap = async (channel: string) => {
  press(channel);
  // As long as the hook's quiet time, so the channel's action has begun when this returns.
  await wait(600);
};
/**
 * The close button is a button too, and would spoil the counts.
 */
const channels = () => buttons().filter((name) => name !== '关闭');

it('sends what was tapped last, once, and stays open', async () => {
  const onShare = vi.fn();
  draw(<Share onShare={onShare} />);
  expect(channels()).toHaveLength(7);
  press('QQ');
  await wait(500);
  press('微信');
  await wait(500);
  // 1000 ms have passed since the first tap but 500 since the second, which restarted the wait.
  // The 100 ms below complete its 600, and 'wx' goes out without 'QQ' ever being sent.
  expect(share).not.toHaveBeenCalled();
  await wait(100);
  const link = { title: '', webpageUrl: undefined, desc: '', imageUrl: '' };
  expect(share.mock.calls).toEqual([[{ shareType: 1, type: 'wx', ...link }]]);
  expect(onShare).toHaveBeenCalledWith('wx');
  expect(shown()).toContain('分享到');
});

it.each([
  [true, '复制成功'],
  [false, '复制失败，请重试'],
])('tells whether the link was copied: %s', async (isCopied, toast) => {
  // Share content is given, so the hook copies it and the toast depends on this answer.
  vi.mocked(copyToClipboard).mockResolvedValueOnce(isCopied);
  draw(<Share shareContent="一起来看" />);
  await tap('复制链接');
  expect(vi.mocked(showToast).mock.calls).toEqual([[toast]]);
});

it('stops waiting for a share that never answers', async () => {
  // Neither resolves nor rejects, so the 2000 ms timer is what has to take the loading text away.
  share.mockReturnValue(new Promise(() => {}));
  draw(<Share type="image" />);
  expect(shown()).toContain('Oops！生成图片失败');
  await tap('微博');
  expect(shown()).toContain('分享中...');
  await wait(2000);
  expect(shown()).not.toContain('分享中...');
});

it.each([
  ['No permission', '检测到您未开启相册权限', []],
  ['disk full', '', [['保存至相册失败']]],
])('shares no poster that could not be saved: %s', async (error, dialog, toasts) => {
  // The poster is saved before it is shared, so a rejected save must end the whole run before the
  // bridge's share is reached.
  save.mockRejectedValue(new Error(error));
  draw(
    <DialogProvider>
      <Share type="image" />
    </DialogProvider>,
  );
  await tap('微信');
  expect(shown()).toContain(dialog);
  expect(vi.mocked(showToast).mock.calls).toEqual(toasts);
  expect(share).not.toHaveBeenCalled();
});

it('a popup goes back from the poster to the link it came from', async () => {
  const popup = createRef<SharePopupHandle>();
  const onClose = vi.fn();
  const show = async (options: ShareOptions) => {
    act(() => popup.current?.show(options));
    await wait(400);
  };
  draw(<SharePopup ref={popup} />);
  await show({ type: 'link', shareContent: '一起来看', onClose });
  press('微信');
  // This tap falls within the quiet time of the one before and replaces it: the poster view opens
  // and nothing is sent to WeChat.
  await tap('分享图片');
  expect(shown()).toContain('分享海报');
  expect(share).not.toHaveBeenCalled();
  press('关闭');
  expect(shown()).toContain('分享到');
  expect(onClose).toHaveBeenCalledTimes(1);
  press('关闭');
  await wait(400);
  expect(buttons()).toEqual([]);
  // Still one call: closing the link view after the return from the poster adds none.
  expect(onClose).toHaveBeenCalledTimes(1);

  // Five of the seven channels are hidden, which leaves two. The onClose spy now serves as
  // onShare, so its next call carries the channel.
  await show({ hideTypes: ['weibo', 'qq', 'xiaohongshu', 'share_img', 'link'], onShare: onClose });
  expect(channels()).toEqual(['微信', '朋友圈']);
  await tap('微信');
  // This second show passes no shareContent, so the text given to the first one is still in force.
  expect(copyToClipboard).toHaveBeenLastCalledWith('一起来看');
  expect(onClose).toHaveBeenLastCalledWith('wx');
  await wait(400);
  expect(buttons()).toEqual([]);
});
