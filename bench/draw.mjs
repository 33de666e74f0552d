const frame = 1000 / 60;
/** Where the wheel's cards lie on a screen 812 high. */
const y = 740;

/** In the page: notes when each frame comes, until `stopFrames()` tells the gaps between them. */
function watchFrames() {
  const times = [];
  let isRunning = true;
  requestAnimationFrame(function next(time) {
    times.push(time);
    if (isRunning) requestAnimationFrame(next);
  });
  globalThis.stopFrames = () => {
    isRunning = false;
    return times.slice(1).map((time, index) => time - times[index]);
  };
}

/** In the page: counts the frames from each tap until something more is moving. */
function watchTaps() {
  const moving = () => document.getAnimations().length;
  globalThis.answers = [];
  const hear = () => {
    const before = moving();
    let frames = 0;
    requestAnimationFrame(function look() {
      frames += 1;
      if (moving() > before) globalThis.answers.push(frames);
      else requestAnimationFrame(look);
    });
  };
  document.addEventListener('click', hear, { capture: true });
}

async function turnWheel(page, devTools) {
  const touch = (type, x) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y }] : [] });
  for (const [from, to] of [
    [350, 30],
    [30, 350],
  ]) {
    await touch('touchStart', from);
    for (let step = 1; step <= 60; step++) {
      await touch('touchMove', from + ((to - from) * step) / 60);
      await page.waitForTimeout(8);
    }
    await touch('touchEnd');
  }
}

async function pickCards(page) {
  // The browser takes a tap that follows a drag at once for a part of it.
  await page.waitForTimeout(300);
  for (const x of [60, 170, 280]) {
    await page.touchscreen.tap(x, y);
    await page.waitForTimeout(1800);
  }
  await page.getByText('开始解牌').waitFor();
}

const evenness = (gaps) => {
  // Frames are never exactly as long as they should be.
  const late = gaps.filter((gap) => gap > frame + 1).length / gaps.length;
  return `${(late * 100).toFixed(1)} % late, longest ${Math.round(Math.max(...gaps))} ms`;
};

const mean = (gaps) => gaps.reduce((sum, gap) => sum + gap) / gaps.length;

/** The same wheel in the drawer of a follow-up, over a question's answers. */
async function openSuggestionWheel(page) {
  await page.evaluate(() => {
    window.phone.back();
    window.phone.open('QuestionAndAnswerDetail', { questionId: '101' });
  });
  const followUp = page.getByRole('button', { name: '追问建议' });
  await followUp.waitFor();
  await page.waitForTimeout(3000);
  await followUp.click();
  await page.getByText('61', { exact: true }).waitFor();
  await page.waitForTimeout(4000);
}

/** Turns the wheel of a tarot draw and picks three cards; answers lines to print. */
export async function measureDraw(browser, { address, phone, storageState, slowdown }) {
  const context = await browser.newContext({ ...phone, hasTouch: true, storageState });
  const page = await context.newPage();
  await page.goto(address);
  await page.getByText('我的', { exact: true }).waitFor();
  await page.evaluate(() => window.phone.open('Card'));
  await page.getByText('61', { exact: true }).waitFor();
  await page.waitForTimeout(1500);

  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const gapsDuring = async (action) => {
    await page.evaluate(watchFrames);
    await action(page, devTools);
    return page.evaluate(() => globalThis.stopFrames());
  };
  const turning = await gapsDuring(turnWheel);
  await page.evaluate(watchTaps);
  const flying = await gapsDuring(pickCards);
  const answers = await page.evaluate(() => globalThis.answers);
  await openSuggestionWheel(page);
  const suggesting = await gapsDuring(turnWheel);
  await context.close();
  return [
    ["Turning the draw's wheel", evenness(turning), '(aim none over 33 ms)'],
    [
      '  the suggestion wheel',
      `${(mean(suggesting) / mean(turning)).toFixed(2)} × its frame time`,
      '(aim 1.2)',
    ],
    ['Flying three cards', evenness(flying), '(aim none over 33 ms)'],
    ['  a card starts to move', `${Math.max(...answers)} frame(s) after the tap`, '(aim 1)'],
  ];
}
