/*
 * Draws the psychology tests: the list of all tests, the questions of one, and the pages that show
 * only an outcome. The three pages for a single test share `examPage`, which finds the test by its
 * package id and adds the result and the offer, both hidden. From there psychology.js takes over:
 * it sends the answers or asks for the result, and fills in one of the two sections. The ids and
 * tags in the markup are what that script looks for, so they have to change together.
 */
import { examChoices, examQuestions } from '../data/examQuestions';
import { exams } from '../data/exams';
import { escaped } from '../pictures/kit';
import { page } from './frame';

type Query = Record<string, string>;
type Exam = (typeof exams)[number];

/**
 * The rule for `[hidden]` has to stay after `.card`: both weigh the same, and the `display: block`
 * of a card would otherwise show the hidden sections. The body gets room at the top only where a
 * back button exists.
 */
const style = `<style>
  body:has(#back) { padding-top: 56px; }
  button { border: 0; font: inherit; cursor: pointer; }
  #back { position: absolute; top: 4px; left: 8px; height: 44px; padding: 0 12px; background: none; color: inherit; }
  .card { display: block; margin: 0 0 12px; padding: 16px; border: 0; border-radius: 16px; background: #fff; color: inherit; text-decoration: none; }
  .test { display: flex; gap: 12px; padding: 12px; line-height: 1.5; }
  .test img { width: 88px; height: 88px; border-radius: 12px; }
  .test span { display: grid; align-content: space-between; }
  small { color: #7b7b8c; font-size: 12px; }
  em { color: #7642eb; font-style: normal; font-weight: 600; }
  .choices { display: flex; gap: 8px; margin-top: 10px; }
  label { position: relative; flex: 1; border-radius: 22px; background: #f4f3f9; line-height: 44px; text-align: center; }
  label input { position: absolute; inset: 0; width: 100%; height: 100%; margin: 0; opacity: 0; cursor: pointer; }
  label:has(:checked) { color: #fff; background: #7642eb; }
  label:has(:focus-visible) { outline: 2px solid #c9b6ff; }
  .strong { width: 100%; height: 48px; margin-top: 12px; border-radius: 24px; color: #fff; background: #7642eb; font-size: 16px; font-weight: 600; }
  .strong:disabled { opacity: .5; }
  #result, #offer { padding: 28px 20px; text-align: center; }
  #result h2, #offer h2 { margin: 8px 0; font-size: 20px; }
  .figure { color: #7642eb; font: 700 44px/1.2 system-ui, sans-serif; }
  meter { width: 70%; border-radius: 4px; overflow: hidden; appearance: none; }
  meter, meter::-webkit-meter-bar { height: 8px; border: 0; background: #f4f3f9; }
  meter::-webkit-meter-optimum-value { background: #7642eb; }
  meter::-moz-meter-bar { background: #7642eb; }
  dl { margin: 0 0 16px; text-align: left; }
  dt { padding-top: 14px; color: #7642eb; font-weight: 600; }
  dd { margin: 4px 0 0; }
  #state { margin-top: 12px; color: #7b7b8c; text-align: center; }
  [hidden] { display: none; }
</style>`;

/** For a page that the application opens without a bar. */
const back = '<button id="back">‹ 返回</button>';

/**
 * The script comes last, since it looks up the form and the back button as soon as it runs.
 */
const testsPage = (title: string, ...content: string[]) =>
  page(title, [style, ...content, '<script src="/psychology.js"></script>'].join('\n'));

/**
 * Hands `userId` and `sid` on to each test's link. No `from` is added, so a test opened from this
 * list gets the back button.
 */
export function psychologyTests({ sid = '', userId = '' }: Query) {
  const card = ({ packageId, short, examName, examSynoptic, price }: Exam) => {
    const query = new URLSearchParams({ packageId: String(packageId), userId, sid });
    // The address is relative to the list's own path and resolves to
    // /exercise-tool/psychology/evaluationDescription/toC. The query is escaped because its &
    // signs stand inside an attribute.
    return `<a class="card test" href="evaluationDescription/toC?${escaped(String(query))}">
      <img src="/pictures/report/${short}.svg" alt="">
      <span><b>${examName}</b><small>${examSynoptic}</small><em>${price ? `￥${price}` : '免费'}</em></span>
    </a>`;
  };
  const note = '<p class="note">了解自我与探索。每个测试五道题，一分钟就能做完。</p>';
  return testsPage('心理测试', back, note, ...exams.map(card));
}

/** The script fills and shows one of the two. */
const outcome = `
  <section id="result" class="card" hidden>
    <div><span id="score" class="figure"></span> <small id="top"></small></div>
    <meter></meter><h2></h2><p></p><dl></dl><small>结果只是一面镜子，不是诊断。</small>
  </section>
  <section id="offer" class="card" hidden>
    <div id="price" class="figure"></div>
    <h2>你的结果已经生成</h2><small>支付后查看得分与解读，再测不再收费。</small>
    <button id="pay" class="strong">支付并查看结果</button>
  </section>
  <p id="state" role="status"></p>`;

/**
 * `content` draws what stands between the note and the outcome. Without it the page has no form,
 * and that is the script's sign to ask for the result once loaded.
 */
function examPage({ packageId }: Query, hasBar: boolean, content?: (exam: Exam) => string) {
  // The id in the query is text, so the test's own id is turned into text before comparing.
  const exam = exams.find((each) => String(each.packageId) === packageId);
  const top = hasBar ? '' : back;
  // Leaves out the outcome sections as well; without `#result` the script sends no request.
  if (!exam) return testsPage('心理测试', top, '<p>没有找到这个测试。</p>');
  const note = `<p class="note">${exam.examSynoptic}</p>`;
  return testsPage(exam.examName, top, note, content?.(exam) ?? '', outcome);
}

/**
 * Draws the form, one card for each statement. Every test in `exams` needs its statements in
 * `examQuestions` under the same package id.
 */
function questions({ packageId, price }: Exam) {
  const cards = examQuestions[packageId]!.statements.map((statement, place) => {
    // The statement's place names the radio group, so one choice per question can be picked, and
    // `required` holds back a form with gaps. The second choice of the first question is name 0,
    // value 1.
    const choices = examChoices.map(
      (choice, value) =>
        `<label><input type="radio" name="${place}" value="${value}" required>${choice}</label>`,
    );
    return `<div class="card" role="radiogroup" aria-label="${statement}">
      <b>${place + 1}. ${statement}</b><div class="choices">${choices.join('')}</div>
    </div>`;
  });
  // A price of 0 leaves the sentence out, just as the list then shows 免费.
  const cost = price ? `答题免费，查看结果需支付 <em>￥${price}</em>。` : '';
  return `<form><p>按最近两周的感受作答，没有对错。${cost}</p>${cards.join('')}<button class="strong">提交</button></form>`;
}

/** Under a bar when a recommended test opens it, and without one after the list of all tests. */
export const testDescription = (query: Query) => examPage(query, Boolean(query.from), questions);

/**
 * Opens under the application's bar, so it has no back button of its own.
 */
export const testReport = (query: Query) => examPage(query, true);

/**
 * The same outcome page without a bar, hence with the back button.
 */
export const testOnSale = (query: Query) => examPage(query, false);
