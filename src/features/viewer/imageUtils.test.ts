/*
 * Drives the picture viewer's entry point and the album pick without drawing anything. A recorder
 * registered under the viewer's key collects each request in `shown`, so the tests read what would
 * be displayed, first the opening and then the updates that follow a like. The file picker is
 * replaced by a mock whose results each test queues.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FUNCTION_KEY_IV, FunctionUtils } from '#/navigation/functionUtils';
import type { ImageViewerRequest } from './FullScreenImageViewer';
import { ImageUtils } from './imageUtils';

/**
 * Hoisted because the mock factory below is moved above the imports and needs this function to
 * exist by then.
 */
const pickFile = vi.hoisted(() => vi.fn());
vi.mock('#/platform/filePicker', () => ({ pickFile }));

const shown: ImageViewerRequest[] = [];
const last = () => shown.at(-1)!;
beforeEach(() => {
  // Emptied in place: the registered recorder pushes into this same array.
  shown.length = 0;
  FunctionUtils.register(FUNCTION_KEY_IV, (request: ImageViewerRequest) => shown.push(request));
});

const footer = (onLikePress: () => unknown = () => {}) => ({
  likes: 7,
  isLiked: false,
  favorites: 0,
  isFavorite: false,
  comments: 0,
  onLikePress,
  onFavoritePress() {},
  onCommentPress() {},
});
/**
 * The cast lets a footer through that the types would refuse.
 */
const incomplete = { ...footer(), onCommentPress: undefined } as never;

// Two pictures make 0 and 1 the valid places, so 2 and -1 are refused; an empty list fails the
// same check, as it lacks even place 0. The footer's actions count only when it is to be shown.
test.each<[string, Partial<ImageViewerRequest>, boolean]>([
  ['no list', { images: undefined }, false],
  ['an empty list', { images: [] }, false],
  ['a place behind the last picture', { initialIndex: 2 }, false],
  ['a place before the first', { initialIndex: -1 }, false],
  ['a footer without all actions', { showFooter: true, footerProps: incomplete }, false],
  ['the same without showing it', { footerProps: incomplete }, true],
  ['nothing but pictures', {}, true],
])('with %s', (_, change, opens) => {
  ImageUtils.bigImage({ images: ['a.png', 'b.png'], ...change } as ImageViewerRequest);
  expect(shown).toHaveLength(opens ? 1 : 0);
});

test('a like shows when it has been done, and a failed one never', async () => {
  const like = vi.fn(async () => {});
  const request = { images: ['a.png'], showFooter: true, footerProps: footer(like) };
  ImageUtils.bigImage(request);
  // One handler serves for both presses, since it reads the current state when its action is done:
  // 7 becomes 8, then 7 again.
  const press = last().footerProps!.onLikePress;
  await press();
  expect(last()).toMatchObject({ isUpdate: true, footerProps: { likes: 8, isLiked: true } });
  await press();
  expect(last().footerProps).toMatchObject({ likes: 7, isLiked: false });

  like.mockRejectedValueOnce(new Error('refused'));
  await expect(press()).rejects.toThrow('refused');
  // The opening and two updates; the refused like added no fourth.
  expect(shown).toHaveLength(3);
  // The counts change in copies, so the caller's object keeps its 7.
  expect(request.footerProps.likes).toBe(7);
});

test('a closed album fails the pick, and only a chosen photo is announced', async () => {
  const onPicked = vi.fn();
  pickFile.mockResolvedValueOnce(undefined).mockResolvedValueOnce({ uri: 'file:///a.jpg' });
  await expect(ImageUtils.chooseImgFromPick(onPicked)).rejects.toThrow('cancelled');
  expect(onPicked).not.toHaveBeenCalled();
  expect(await ImageUtils.chooseImgFromPick(onPicked)).toBe('file:///a.jpg');
  expect(onPicked).toHaveBeenCalledOnce();
});
