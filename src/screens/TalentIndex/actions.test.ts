/*
 * Runs `goChat` for a human counsellor against a fake server, with analytics and the room manager
 * stubbed out, and checks for whom the chat opens and whether a greeting is sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { server } from '#/api/testClient';
import { goChat } from './actions';

vi.mock('#/api/client', () => import('#/api/testClient'));
vi.mock('#/analytics', () => ({ reportBuryingPoint() {} }));
vi.mock('#/features/room/roomManager', () => ({ roomManager: {} }));

const live = { liveStatus: 0, microphoneStatus: 0, yxUserId: 'im8' };
/**
 * Has no `live`, which makes `goChat` call the loader it is given.
 */
const talent = { masterUserId: 8, detail: { aiState: 0 } };

// The cases share one server, and each counts its requests from zero.
beforeEach(() => server.reset());

test.each([
  ['opens with a greeting', live, true, 1],
  ['greets nobody when it may not open', live, false, 0],
  ['greets nobody whose account is not known', null, true, 0],
])(
  'a chat whose record was lost asks for it again, and %s',
  async (_, found, mayOpen, greetings) => {
    const open = vi.fn(async () => mayOpen);
    await goChat(talent, async () => found, open);
    expect(open.mock.calls).toEqual(found ? [['im8']] : []);
    expect(server.paths()).toHaveLength(greetings);
  },
);
