/*
 * Draws the empty shell of a horoscope report: a line of state and a `main` element. The module
 * report.js fetches the report named by `uuid` in the address, removes the state line and fills
 * `main`.
 */
import { page } from './frame';

/**
 * Styles elements that only the script creates, so its tags and the class `year` have to match.
 * `align-items: end` in `nav` lets the columns of the chart grow upwards from a common base.
 */
const style = `
  h2 { font: 700 20px/1.5 "Songti SC", "Noto Serif CJK SC", serif; }
  h3 { display: flex; align-items: baseline; gap: 8px; margin: 0 0 6px; font-size: 17px; }
  h3 b { margin-left: auto; color: #7642eb; font-size: 22px; }
  small { color: #7b7b8c; font-size: 12px; font-weight: 400; }
  section { margin-bottom: 12px; padding: 16px; border-radius: 16px; background: #fff; }
  section > :last-child { margin-bottom: 0; }
  blockquote { margin: 0 0 10px; padding: 10px 12px; border-radius: 12px; background: #f4f3f9; font-size: 14px; }
  section > small, blockquote small, blockquote strong { display: block; }
  .year { margin-top: 16px; color: #f4f3f9; background: radial-gradient(120% 100% at 80% 0, #462693, #191822); }
  nav { display: flex; align-items: end; margin: 16px -8px 0; }
  nav button { flex: 1; white-space: nowrap; padding: 0; border: 0; color: #bbc2e3; background: none; font: min(10px, 2.7vw)/2 system-ui, sans-serif; cursor: pointer; }
  nav i { display: block; width: 10px; margin: auto; border-radius: 5px; background: linear-gradient(#f7e9c9, #ecbe5e); }
  #state { margin-top: 16px; color: #7b7b8c; }
`;

/** A report about one profile; its script asks for it and writes it out. */
export const report = () =>
  page(
    '报告详情',
    `<style>${style}</style>
    <p id="state" role="status">加载中...</p>
    <main></main>
    <script type="module" src="/report.js"></script>`,
  );
