/** The journeys of a Playwright report that failed at first and passed then, each with that failure. */
export const secondTriesOf = (suites = []) =>
  suites.flatMap(({ specs, suites }) => [
    ...specs.flatMap(({ file, line, title, tests }) =>
      tests
        .filter(({ status }) => status === 'flaky')
        .map(({ results }) => `e2e/${file}:${line} ${title}\n${results[0].error?.message ?? ''}`),
    ),
    ...secondTriesOf(suites),
  ]);
