import { beforeEach, expect, it, vi } from 'vitest';
import { uploadImgSimple } from './uploads';

vi.mock('./uploads', () => ({ uploadImgSimple: vi.fn() }));
const store = vi.hoisted(() => new Map<string, string>());
vi.mock('#/shell/storage', () => ({
  getDataSync: (key: string) => store.get(key) ?? '',
  setDataSync: (key: string, value: string) => store.set(key, value),
}));

const uploaded = () => vi.mocked(uploadImgSimple).mock.calls.map(([path]) => path);

/** As after a start of the application: only what is stored is left. */
async function freshManager() {
  vi.resetModules();
  return (await import('./uploadManager')).UploadManager;
}

beforeEach(() => {
  store.clear();
  vi.mocked(uploadImgSimple).mockReset();
  vi.mocked(uploadImgSimple).mockImplementation(async (path) =>
    path === 'bad.png'
      ? { success: false, errorMsg: '图片违规' }
      : { success: true, content: `https://files/${path}` },
  );
});

it('uploads a picture once, whoever asks and however often', async () => {
  const manager = await freshManager();
  const result = { path: 'a.png', url: 'https://files/a.png' };
  const both = [manager.uploadSingle('a.png', 8), manager.uploadSingle('a.png', 8)];
  expect(await Promise.all(both)).toEqual([result, result]);
  expect(await (await freshManager()).uploadSingle('a.png', 9)).toEqual(result);
  expect(uploaded()).toEqual(['a.png']);
});

it('goes one by one, ends at the first failure and remembers no failure', async () => {
  const manager = await freshManager();
  await expect(manager.upload(['a.png', 'bad.png', 'c.png'], 8)).rejects.toThrow('图片违规');
  expect(uploaded()).toEqual(['a.png', 'bad.png']);
  await expect(manager.uploadSingle('bad.png', 8)).rejects.toThrow('图片违规');
  expect(uploaded()).toEqual(['a.png', 'bad.png', 'bad.png']);
  expect(await manager.upload([], 8)).toEqual([]);
});
