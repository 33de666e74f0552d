/**
 * Runs in a page from its very start: taps the button with this label again and again until a tap
 * changes what is seen, be it a text or the button itself that dims. Gives the milliseconds since
 * navigation began and the bytes of script that had travelled by then; nothing after a minute.
 */
export function tapUntilAnswered(label) {
  const isLabel = ({ childElementCount, textContent }) =>
    !childElementCount && textContent === label;
  const aMoment = () => new Promise((resolve) => setTimeout(resolve, 4));
  const whatIsSeen = (button) =>
    // biome-ignore lint/performance/useDomNodeTextContent: a hidden text is not seen.
    document.body.innerText + getComputedStyle(button).opacity;

  async function answersTap(text) {
    const button = text.closest('[role]') ?? text;
    const before = whatIsSeen(button);
    for (const steps of [['mousedown'], ['mouseup', 'click']]) {
      for (const step of steps) {
        const buttons = step === 'mousedown' ? 1 : 0;
        text.dispatchEvent(new MouseEvent(step, { bubbles: true, cancelable: true, buttons }));
      }
      await aMoment();
      if (whatIsSeen(button) !== before) return true;
    }
    return false;
  }

  async function answered() {
    while (performance.now() < 60_000) {
      await aMoment();
      const text = [...document.querySelectorAll('#root div, #root span')].find(isLabel);
      if (!text || !(await answersTap(text))) continue;

      const time = performance.now();
      const scripts = performance
        .getEntriesByType('resource')
        .filter(({ name }) => new URL(name).pathname.endsWith('.js'));
      return {
        time,
        bytes: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
      };
    }
  }
  globalThis.answered = answered();
}
