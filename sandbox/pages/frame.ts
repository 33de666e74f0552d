/**
 * Gives the sandbox's pages their common HTML shell and look. `chapters` turns headings and their
 * content into HTML, which a caller can pass on to `page` as its content. Both insert their
 * strings as they are, so text from an address has to be escaped before it gets here. In the
 * shell, the title stands before inApp.js, because that script looks for the title element as soon
 * as it runs.
 */
const style = `
  :root { color: #212036; background: #f5f5fa; font: 15px/1.8 system-ui, "PingFang SC", "Noto Sans CJK SC", sans-serif; }
  * { box-sizing: border-box; scrollbar-width: none; }
  body { max-width: 640px; margin: 0 auto; padding: 24px 20px calc(40px + max(env(safe-area-inset-bottom), var(--lumi-inset-bottom, 0px))); overflow-wrap: anywhere; }
  h1 { margin: 0 0 4px; font: 700 24px/1.5 "Songti SC", "Noto Serif CJK SC", serif; }
  h2 { margin: 28px 0 8px; font-size: 17px; }
  p, ul { margin: 0 0 10px; }
  ul { padding-left: 20px; }
  li::marker { color: #7642eb; }
  .note { margin-bottom: 20px; color: #7b7b8c; font-size: 13px; }
`;

/** A page of the application's own, set for a phone. `content` is HTML. */
export const page = (title: string, content: string) => `<!doctype html>
<html lang="zh-CN">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
    <title>${title}</title>
    <style>${style}</style>
    <script src="/inApp.js"></script>
  </head>
  <body>
    <h1>${title}</h1>
    ${content}
  </body>
</html>`;

/** Numbered chapters, each a heading and its paragraphs; a list stands for a bulleted one. */
export const chapters = (all: [heading: string, ...content: (string | string[])[]][]) =>
  all
    .map(([heading, ...content], index) => {
      // A string becomes a paragraph and an array a list, in the order given, so a paragraph can
      // introduce the list after it.
      const blocks = content.map((block) =>
        typeof block === 'string'
          ? `<p>${block}</p>`
          : `<ul>${block.map((item) => `<li>${item}</li>`).join('')}</ul>`,
      );
      // Numbers come from the position: the first chapter gets "1. " and moving a chapter
      // renumbers the rest.
      return `<h2>${index + 1}. ${heading}</h2>${blocks.join('')}`;
    })
    .join('\n');
