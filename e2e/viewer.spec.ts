/*
 * Checks the full-screen picture viewer under real touches, the mouse and the wheel.
 * `openPictures` brings it up at the third of five pictures and waits until that one has its full
 * width, since the tests measure from there. `line` makes the path of a finger and `touch` plays
 * it, leaving the finger down until the returned function is called. Positions and widths come
 * from the image's box on the screen and are mostly polled, because the pictures move on after the
 * finger.
 */
import type { CDPSession, Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import type { Phone } from './phone';

type Point = [x: number, y: number];

/** Real fingers: each is a list of points, and all move at once. */
async function touch(page: Page, ...fingers: Point[][]) {
  // The result lifts all fingers. A test can keep it to look at the picture while they are down,
  // or call it at once, as in `await (await touch(...))()`.
  const session: CDPSession = await page.context().newCDPSession(page);
  const steps = Math.max(...fingers.map((path) => path.length));
  for (let step = 0; step < steps; step++) {
    await session.send('Input.dispatchTouchEvent', {
      type: step ? 'touchMove' : 'touchStart',
      touchPoints: fingers.map((path, id) => {
        // A finger with a shorter path rests at its last point until the longest path is done.
        const [x, y] = path[Math.min(step, path.length - 1)]!;
        return { x, y, id };
      }),
    });
    // About one frame at 60 Hz. Without the pause all moves would come almost at once, and the
    // gesture would have no sensible speed.
    await page.waitForTimeout(16);
  }
  return () => session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/**
 * Both ends are included, so 12 steps give 13 points. From x 300 to x 200 they lie a little over 8
 * px apart.
 */
const line = ([x, y]: Point, [toX, toY]: Point, steps = 12): Point[] =>
  Array.from({ length: steps + 1 }, (_, step) => [
    x + ((toX - x) * step) / steps,
    y + ((toY - y) * step) / steps,
  ]);

const names = ['一', '二', '三', '四', '五'];
/**
 * Counts from 1 like the label on the screen: picture 3 is 三. The name is encoded because the
 * address in `src` is.
 */
const picture = (page: Page, number: number) =>
  page.locator(`img[src*="${encodeURI(names[number - 1]!)}"]`);
const box = async (image: Locator) => (await image.boundingBox())!;

async function openPictures(phone: Phone, more: object = {}) {
  const { page } = phone;
  await phone.login('13800000001');
  const host = new URL(page.url()).origin;
  const images = names.map((name) => `${host}/pictures/banner/${encodeURI(name)}.svg`);
  await phone.invoke('function_key_iv', {
    images,
    initialIndex: 2,
    enableLongPress: true,
    ...more,
  });
  await expect(page.getByText('3/5')).toBeVisible();
  // The index counts from 0, so 2 shows as 3/5. A width within half a pixel of 375 means that the
  // picture fills the screen and has stopped growing.
  await expect.poll(async () => (await box(picture(page, 3))).width).toBeCloseTo(375, 0);
  return images;
}

test('the pictures turn with the finger and spring back', async ({ phone }) => {
  const { page } = phone;
  // On a busy machine the finger rests for so long at its start that it would count as a long press.
  await openPictures(phone, { enableLongPress: false });
  const start = await box(picture(page, 3));

  const lift = await touch(page, line([300, 400], [200, 400]));
  const way = async () => start.x - (await box(picture(page, 3))).x;
  await expect.poll(way, 'follows the finger').toBeGreaterThan(80);
  // The finger has gone 100 px, so the picture may lag a little behind it but not run ahead.
  expect(await way()).toBeLessThanOrEqual(100);
  // Resting before the lift takes away the speed. The 100 px alone are then too few to turn the
  // page, and the picture goes back.
  await page.waitForTimeout(200);
  await lift();
  await expect.poll(async () => (await box(picture(page, 3))).x).toBeCloseTo(0, 0);
  await expect(page.getByText('3/5')).toBeVisible();

  await (await touch(page, line([350, 400], [40, 400])))();
  await expect(page.getByText('4/5')).toBeVisible();
  await expect.poll(async () => (await box(picture(page, 4))).x).toBeCloseTo(0, 0);

  // A mouse drags in the same way.
  await page.mouse.move(20, 400);
  await page.mouse.down();
  await page.mouse.move(350, 400, { steps: 12 });
  await page.mouse.up();
  await expect(page.getByText('3/5')).toBeVisible();
});

test('fingers, a double tap and the wheel enlarge around their place', async ({ phone }) => {
  const { page } = phone;
  await openPictures(phone);
  const width = async () => (await box(picture(page, 3))).width;

  await (await touch(page, line([170, 406], [90, 406]), line([210, 406], [290, 406])))();
  await expect.poll(width).toBeGreaterThan(700);
  // The fingers go from 40 px apart to 200, five times as far, which would make 1875 px. The
  // picture has to settle at no more than three times its width, 1125 px, with one pixel to spare.
  await expect.poll(width).toBeLessThanOrEqual(1126);

  // Enlarged, it moves under the finger instead of turning the page.
  const before = await box(picture(page, 3));
  const lift = await touch(page, line([200, 406], [260, 406]));
  expect((await box(picture(page, 3))).x - before.x).toBeGreaterThan(40);
  await lift();
  await expect(page.getByText('3/5')).toBeVisible();

  // Sent together: an answer to the first may take longer than a double tap.
  await Promise.all([1, 2].map(() => page.touchscreen.tap(190, 406)));
  await expect.poll(width).toBeCloseTo(375, 0);

  // How far the point at x 100 lies inside the picture. At full width that is 100 / 375, about
  // 0.27. Enlarged to 750 px, the left edge must be at -100 to keep it: 200 / 750.
  const left = async () => 100 - (await box(picture(page, 3))).x;
  const share = (await left()) / (await width());
  // The wheel acts where the pointer is, so the pointer has to be placed first.
  await page.mouse.move(100, 406);
  await page.mouse.wheel(0, -300);
  await expect.poll(width).toBeGreaterThan(600);
  expect((await left()) / (await width()), 'the same point under the pointer').toBeCloseTo(
    share,
    2,
  );
});

test('a long press saves a picture, and back closes one thing at a time', async ({ phone }) => {
  const { page } = phone;
  await openPictures(phone);
  const save = page.getByRole('button', { name: '保存图片' });
  // A path of one point is a finger that does not move. The menu must be gone beforehand, or one
  // left from an earlier press would pass for the new one, and the finger is lifted only when the
  // menu is there.
  const hold = async () => {
    await expect(save).toBeHidden();
    const lift = await touch(page, [[190, 406]]);
    await expect(save).toBeVisible();
    await lift();
  };

  await hold();
  await save.click();
  await expect(page.getByText('已保存至相册～')).toBeVisible();
  await expect(save).toBeHidden();
  expect(await phone.calls('saveImg')).toHaveLength(1);

  await phone.answer('saveImg', { error: 'disk full' });
  await hold();
  await save.click();
  await expect(page.getByText('保存失败，请重试')).toBeVisible();

  await hold();
  // Escape acts as the back key: the first press closes the menu and leaves the picture, the
  // second closes the viewer.
  await page.keyboard.press('Escape');
  await expect(save).toBeHidden();
  await expect(page.getByText('3/5')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('3/5')).toBeHidden();
});

test('the actions of a post redraw in place, and a comment leaves the pictures', async ({
  phone,
}) => {
  const { page } = phone;
  const images = await openPictures(phone);
  const pressed: string[] = [];
  // Handlers cannot be passed into the page, so they are made there and report through this
  // function, which runs in the test.
  await page.exposeFunction('note', (action: string) => pressed.push(action));
  const show = (likes: number) =>
    page.evaluate(
      ([images, likes]) => {
        const { note } = window as unknown as { note: (action: string) => void };
        return window.phone.invoke('function_key_iv', {
          images,
          showFooter: true,
          footerProps: {
            favorites: 3,
            comments: 12_345,
            likes,
            isFavorite: false,
            isLiked: false,
            onFavoritePress: () => note('favorite'),
            onCommentPress: () => note('comment'),
            onLikePress: () => note('like'),
          },
        });
      },
      [images, likes] as const,
    );
  await show(7);
  await (await touch(page, line([350, 400], [40, 400])))();
  await expect(page.getByText('4/5')).toBeVisible();
  await page.getByRole('button', { name: '点赞 7' }).click();
  // The viewer is invoked again while it is open. It must take the new count and stay at the
  // fourth picture, although the call names no index.
  await show(8);
  await expect(page.getByRole('button', { name: '点赞 8' })).toBeVisible();
  await expect(page.getByText('4/5')).toBeVisible();

  // Counts from ten thousand up are shortened: 12,345 reads 1.2万. Unlike the like, this button
  // also closes the viewer.
  await page.getByRole('button', { name: '评论 1.2万' }).click();
  await expect(page.getByText('4/5')).toBeHidden();
  expect(pressed).toEqual(['like', 'comment']);
});
