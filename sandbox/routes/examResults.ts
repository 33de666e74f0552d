import { examChoices, examQuestions } from '../data/examQuestions';
import { exams } from '../data/exams';
import { examSku } from '../goods/exams';
import { DAY } from '../readings/transits';
import { type Area, post, refuse } from '../server/area';
import type { Person } from '../server/state';
import { who } from '../world/people';

interface TestResult {
  score: number;
  /** To each statement. Results from before they were kept have none. */
  answers?: number[];
  time: number;
  /** It stays so when the test is taken again. */
  isPaid?: boolean;
}

declare module '../server/state' {
  interface Person {
    /** The last result of each psychology test, by its `packageId`. */
    testResults: Record<string, TestResult>;
  }
}

const TOP_SCORE = 10;

function examFor(person: Person, packageId: unknown) {
  if (!person.showEvaluation) refuse('暂未开放');
  const exam = exams.find((each) => each.packageId === Number(packageId));
  if (!exam) return refuse('没有找到这个测试。');
  return { ...exam, ...examQuestions[exam.packageId]! };
}

const isOwed = (price: number, result?: TestResult) => price > 0 && !result?.isPaid;

/** What the pages show: the score with its meaning and some advice, or what they cost. */
function outcome(person: Person, id: unknown) {
  const { packageId, price, statements, meanings, advice } = examFor(person, id);
  const result = person.testResults[packageId] ?? refuse('你还没有做过这个测试。');
  if (isOwed(price, result)) return { price, skuId: examSku(packageId) };
  const { score, answers = [] } = result;
  const [title, text] = meanings[score < 4 ? 0 : score < 7 ? 1 : 2]!;
  return {
    score,
    topScore: TOP_SCORE,
    title,
    text,
    advice: statements.flatMap((statement, place) =>
      advice && answers[place] ? { statement, text: advice[place]! } : [],
    ),
  };
}

const firstResults = () => ({
  301: { score: 5, time: Date.now() - 3 * DAY },
  302: { score: 4, answers: [2, 1, 0, 1, 0], time: Date.now() - 9 * DAY },
});

export const examResults: Area = {
  person: ({ account }) => ({ testResults: account === who.customer ? firstResults() : {} }),
  routes: [
    post('/evaluation/getSkuByPackageId', ({ person, body }) => {
      const { packageId, price } = examFor(person, body.packageId);
      return { payStatus: isOwed(price, person.testResults[packageId]) ? 0 : 1 };
    }),

    // The next two are asked by the tests' web pages, through the application.
    post('/evaluation/submit', ({ person, body: { packageId: id, answers } }) => {
      const { packageId, statements } = examFor(person, id);
      const isChoice = (answer: unknown) => typeof answer === 'number' && answer in examChoices;
      if (!Array.isArray(answers) || answers.length !== statements.length) refuse('请答完所有题目');
      if (!answers.every(isChoice)) refuse('请答完所有题目');
      const score = answers.reduce((sum, answer) => sum + answer, 0);
      const result = { score, answers, time: Date.now() };
      person.testResults[packageId] = { ...person.testResults[packageId], ...result };
      return outcome(person, packageId);
    }),
    post('/evaluation/result', ({ person, body }) => outcome(person, body.packageId)),
  ],
};
