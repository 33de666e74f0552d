import { request } from '#/api/request';

const reply = JSON.stringify({ success: true, content: { coins: 128.5 }, errorMsg: '' });

/** Answers at once, so that what is left is the time that the calls themselves take. */
globalThis.fetch = async () => new Response(reply);

const bare = async (query: string) => {
  const answer = await fetch(`/lumi-server/coin/balance?${query}`);
  return JSON.parse(await answer.text()) as unknown;
};
const ours = (query: string) => request({ path: '/coin/balance', params: { query } });

interface Load {
  atOnce: number;
  times: number;
}

/** Milliseconds that a call takes. Every call is another one, or they would share replies. */
async function time(call: (query: string) => Promise<unknown>, { atOnce, times }: Load) {
  const began = performance.now();
  for (let time = 0; time < times; time++)
    await Promise.all(Array.from({ length: atOnce }, (_, place) => call(`${time}-${place}`)));
  return (performance.now() - began) / atOnce / times;
}

/** What `request()` adds to each bare `fetch`. */
async function added(load: Load) {
  const rounds: number[] = [];
  for (let round = 0; round < 15; round++) {
    const plain = await time(bare, load);
    rounds.push((await time(ours, load)) - plain);
  }
  return rounds.sort((a, b) => a - b)[7]!;
}

const measure = async () => ({
  alone: await added({ atOnce: 1, times: 500 }),
  queued: await added({ atOnce: 1000, times: 1 }),
});

declare global {
  var measured: ReturnType<typeof measure>;
}
globalThis.measured = measure();
