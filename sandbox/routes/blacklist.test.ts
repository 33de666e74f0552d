// @vitest-environment node
import { expect, test } from 'vitest';
import { talkService } from '../talks/testService';

test('a counsellor blocks ten people a week, also when she takes it back', async () => {
  const { person } = await talkService();
  const counsellor = await person('200004');
  const target = { blockedUserId: '100002' };
  // Each round blocks and takes back, so the list is empty at the end and only the count of past
  // blocks can use up the limit.
  for (let count = 0; count < 10; count++) {
    expect(await counsellor.ask('/lumi-user/user/blacklist/limit')).toBe(true);
    await counsellor.ask('/lumi-user/user/blacklist', target);
    await counsellor.ask('/lumi-user/user/blacklist/delete', target);
  }
  expect(await counsellor.ask('/lumi-user/user/blacklist/limit')).toBe(false);
  // `reply` is used here because the refusal itself is looked at, through `success`.
  expect((await counsellor.reply('/lumi-user/user/blacklist', target)).success).toBe(false);
});
