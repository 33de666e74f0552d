/*
 * Checks that a like survives a lost answer, against a small server that keeps its own state.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { commentLike } from '#/api/comments';
import { buttons, press, setUpDrawing } from '#/ui/testing';
import { Like } from './Like';

vi.mock('#/api/comments', () => ({ commentLike: vi.fn() }));
vi.mock('../params', () => ({ useDetailParams: () => ({ postId: 7 }) }));

const draw = setUpDrawing();

it('stays when its reply was lost and it is tapped again', async () => {
  let isLiked = false;
  const server = vi.mocked(commentLike).mockImplementation(async ({ likeType }) => {
    // With a likeType the server sets the state, without one it flips it, so a bare toggle would
    // fail here.
    isLiked = likeType ? likeType === 1 : !isLiked;
    // Thrown after the change: the like is stored, but its answer is lost.
    if (server.mock.calls.length === 1) throw new Error('Network Error');
    return { success: true, content: { likeType: isLiked ? 1 : 2 } };
  });
  draw(<Like commentId={1} count={3} isLike={0} />);
  for (const after of ['点赞 3', '点赞 4', '点赞 3']) {
    press(buttons()[0]!);
    await act(async () => {});
    expect(buttons()).toEqual([after]);
  }
});
