const cards = 3;
/** What a display shows each frame for. */
const frame = 1000 / 60;

/** Runs in the page: notes when each frame came until `stop()`, which gives the gaps in between. */
function watchFrames() {
  const times = [];
  let running = true;
  const next = (time) => {
    times.push(time);
    if (running) requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
  globalThis.stopFrames = () => {
    running = false;
    return times.slice(1).map((time, index) => time - times[index]);
  };
}

/** Runs in the page: how many frames after a tap something begins to fly. */
function watchTaps() {
  const flying = () =>
    document.getAnimations().filter(({ effect }) => effect?.getTiming().duration === 2200).length;
  globalThis.answers = [];
  document.addEventListener(
    'click',
    () => {
      const before = flying();
      let frames = 0;
      const look = () => {
        frames += 1;
        if (flying() > before) globalThis.answers.push(frames);
        else if (frames < 60) requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    },
    { capture: true },
  );
}

async function turnWheel(page, devTools) {
  const touch = (type, x) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y: 740 }],
    });
  for (const way of [-1, 1]) {
    const start = 187 - way * 160;
    await touch('touchStart', start);
    for (let step = 1; step <= 60; step++) {
      await touch('touchMove', start + (way * 320 * step) / 60);
      await page.waitForTimeout(8);
    }
    await touch('touchEnd');
  }
}

/** Turns the wheel of a tarot draw, picks three cards, and tells how evenly the frames came. */
export async function measureDraw(page, devTools) {
  await page.evaluate(() => window.phone.open('Card', { masterId: undefined }));
  await page.getByRole('button', { name: '61', exact: true }).waitFor();
  await page.waitForTimeout(1500);

  await page.evaluate(watchTaps);
  await page.evaluate(watchFrames);
  await turnWheel(page, devTools);
  const turning = await page.evaluate(() => globalThis.stopFrames());
  await page.evaluate(watchFrames);
  for (let card = 0; card < cards; card++) {
    await page.touchscreen.tap(60 + 110 * card, 740);
    await page.waitForTimeout(1400);
  }
  await page.getByText('开始解牌').waitFor();
  const flying = await page.evaluate(() => globalThis.stopFrames());
  const answers = await page.evaluate(() => globalThis.answers);
  const summary = (gaps) => ({
    frames: gaps.length,
    // Clocks of browsers are a little off.
    late: gaps.filter((gap) => gap > frame + 1).length / gaps.length,
    longest: Math.max(...gaps),
  });
  return { turning: summary(turning), flying: summary(flying), answers };
}
