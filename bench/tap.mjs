/**
 * Runs in a page from its very start: taps the button with this label again and again until a tap
 * changes what is seen. Gives the milliseconds since navigation began, and the bytes of script
 * that had travelled by then.
 */
export function tapUntilAnswered(labels) {
  const isButton = ({ childElementCount, textContent }) =>
    !childElementCount && labels.includes(textContent);
  const aMoment = () => new Promise((resolve) => setTimeout(resolve, 4));

  // biome-ignore lint/performance/useDomNodeTextContent: a hidden text is not seen.
  const whatIsSeen = () => document.body.innerText;

  async function answered() {
    for (;;) {
      await aMoment();
      const button = [...document.querySelectorAll('#root div, #root span')].find(isButton);
      if (!button) continue;
      const seen = whatIsSeen();
      button.click();
      await aMoment();
      if (whatIsSeen() === seen) continue;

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
