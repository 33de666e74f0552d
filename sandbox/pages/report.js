/** Writes out the report that the address names. Everything of it goes into the page as text. */
const question = new URL('/lumi-server/annual-report/detail/query', location.href);
// The service listens one port below the pages: a page on port 3001 asks port 3000.
question.port = Number(question.port) - 1;
question.searchParams.set('uuid', new URLSearchParams(location.search).get('uuid') ?? '');

const state = document.querySelector('#state');

/**
 * `append` turns strings and numbers into text nodes, which is what keeps markup in a report from
 * being read as HTML. Children may be elements or plain values, in any mix.
 */
function tag(name, ...children) {
  const element = document.createElement(name);
  element.append(...children);
  return element;
}

const themeCard = ({ title, note, paragraphs }) =>
  tag('section', tag('h3', title, tag('small', note)), ...paragraphs.map((text) => tag('p', text)));

const influenceBox = ({ title, aspect, text }) =>
  tag('blockquote', tag('strong', title), tag('small', aspect), text);

/**
 * `influence` may be missing; the empty string then adds nothing visible.
 */
const monthCard = ({ month, score, summary, influence, favorableFor, unfavorableFor }) =>
  tag(
    'section',
    tag('h3', `${month}月`, tag('b', score), tag('small', '分')),
    tag('p', summary),
    influence ? influenceBox(influence) : '',
    tag('small', `宜：${favorableFor.join('、')}`),
    tag('small', `忌：${unfavorableFor.join('、')}`),
  );

/** A column of the year's chart, which leads to its month. */
function column({ month, score }, card) {
  const bar = tag('i');
  // Heights start from a score of 35, which makes the differences easier to see: 60 gives 40px and
  // 85 gives 80px.
  bar.style.height = `${(score - 35) * 1.6}px`;
  const button = tag('button', score, bar, `${month}月`);
  button.onclick = () => card.scrollIntoView({ behavior: 'smooth' });
  return button;
}

function show({ title, year, nickname, overview, themes, months }) {
  document.title = title;
  document.querySelector('h1').textContent = `${nickname}的${title}`;
  state.remove();
  // The cards are made before the chart because each column keeps hold of its month's card to
  // scroll to. The same elements go into the page below, so they must not be built twice.
  const cards = months.map(monthCard);
  const chart = tag('nav', ...months.map((month, place) => column(month, cards[place])));
  const whole = tag('section', tag('h3', `${year}年总览`), tag('p', overview), chart);
  whole.className = 'year';
  document
    .querySelector('main')
    .append(
      whole,
      tag('h2', '分项解析'),
      ...themes.map(themeCard),
      tag('h2', '逐月解读'),
      ...cards,
      tag('small', '星图说的是倾向，不是结论。内容仅供参考。'),
    );
}

try {
  const { success, content, errorMsg } = await (await fetch(question)).json();
  // Content decides first. A successful reply without any means that the report is still being
  // written; otherwise the service's own message is shown.
  if (content) show(content);
  else state.textContent = success ? '报告还在生成中，请稍后再来查看。' : errorMsg;
} catch {
  // Reached when the request fails or the reply is not JSON.
  state.textContent = '网络异常，请返回重试。';
}
