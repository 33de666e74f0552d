import { writeFileSync } from 'node:fs';
import { Run } from './badLuck/run';
import { expect, test } from './fixtures';

/**
 * LUCK_SEEDS=1,2,3 LUCK_STEPS=1000 npm run journeys -- badLuck
 *
 * In the short walk most seeds pay once at best, and this one two or three times.
 */
const seeds = (process.env.LUCK_SEEDS ?? '1313').split(',').map(Number);
const steps = Number(process.env.LUCK_STEPS ?? 120);

// A second try may go another way and miss the fault.
test.describe.configure({ retries: 0 });

for (const seed of seeds) {
  test(`under bad luck, seed ${seed}`, async ({ page, sandbox, uncaught }) => {
    test.setTimeout(180_000 + 4 * steps * 3000);
    const run = new Run(page, sandbox, uncaught, { seed, steps });
    await run.play();
    writeFileSync(test.info().outputPath('steps.txt'), run.witness.diary.join('\n'));
    console.log(`Seed ${seed}, ${await run.coverage()}`);
    expect(run.witness.faults, `LUCK_SEEDS=${seed} LUCK_STEPS=${steps}`).toEqual([]);
  });
}
