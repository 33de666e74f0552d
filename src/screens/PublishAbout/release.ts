import type { Id } from '#/api/calls';
import { type PostReleaseRequest, publishPostRelease } from '#/api/community';
import type { ConsultTool } from '#/api/consultTools';
import { checkTextNewV2 } from '#/api/moderation';
import type { ApiError } from '#/api/types';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { RoomUtils } from '#/navigation/roomUtils';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { clearDraft } from './draft';
import { type Editor, limits, type PublishEditorState, shownReading } from './record';

const { TREE_HOLE, ASK, UPDATES } = NAVIGATION_TYPES;
const THROTTLE = 1000;
const GONE = 'The editor has gone';

export interface PublishResult {
  postId: Id;
  type: number;
  /** Of a question: the help page shows that tool's tab. */
  tool?: ConsultTool;
}

export const actionText = (type: number) => ({ [ASK]: '提问', [UPDATES]: '发布' })[type] ?? '投递';

export const isReady = ({ textTitle, textContent, listImg }: PublishEditorState, type: number) =>
  Boolean(type === ASK ? textTitle : textContent || listImg?.length);

/** What a post carries beside its texts and pictures. */
function extrasOf(state: PublishEditorState, type: number): Partial<PostReleaseRequest> {
  const { topic, voteData, anonymousUser, selectedVisibility } = state;
  const reading = shownReading(state);
  return {
    topicId: topic?.topicId,
    topicTitle: topic?.title,
    vote: voteData,
    ...(type === TREE_HOLE && {
      anonymousName: anonymousUser?.anonymousName,
      anonymousAvatar: anonymousUser?.anonymousAvatar,
    }),
    ...(type === ASK &&
      reading && { tool: JSON.stringify(reading), consultType: reading.selectTool?.type }),
    ...(type === UPDATES && { visibility: selectedVisibility }),
  };
}

/** The server's own sentence; none when there was no reply. */
function refusalIn(error: unknown) {
  const { code, errorMsg } = error as Partial<ApiError>;
  return code === -1 ? undefined : errorMsg;
}

interface Releasing {
  type: number;
  draftKey: string;
  /** Leads on from the editor, unless that has gone already. */
  onReleased(result: PublishResult): void;
}

/** Releases the record as it stands at the press. */
async function release(
  { latest, updateState }: Omit<Editor, 'state'>,
  { type, draftKey, onReleased }: Releasing,
) {
  const state = latest();
  const reading = shownReading(state);
  const isSameUser = rememberUser();
  const isOpen = () => isSameUser() && !latest().isClose;
  if (state.textContent.length > limits.content) return showToast('最多只能输入1000个字哦');

  /** The text to send in its place; nothing ends the release. */
  async function checked(text: string, refusal: string) {
    if (!isOpen()) throw new Error(GONE);
    const { success, content } = await checkTextNewV2(text);
    if (!isOpen()) throw new Error(GONE);
    if (success) return content ?? text;
    showToast(refusal);
  }

  let isSent = false;
  try {
    const uploads = await UploadManager.upload(state.listImg ?? [], FileBizType.COMMUNITY);
    const content = await checked(state.textContent, '内容包含违规词汇，请修改后再提交');
    if (content === undefined) return;
    const title = await checked(state.textTitle, '标题包含违规词汇，请修改后再提交');
    if (title === undefined) return;

    // Taken out or exchanged meanwhile: what the page shows now waits for another press.
    if (shownReading(latest()) !== reading) return;

    updateState({ isSending: true });
    isSent = true;
    const imageUrls = uploads.map(({ url }) => url);
    const post = { type, title, content, imageUrls, ...extrasOf(state, type) };
    const { postId } = await publishPostRelease(post);
    clearDraft(draftKey);
    if (!isOpen()) return;

    updateState({ isClose: true, isSending: false });
    const tool = reading?.selectTool ?? state.tools[0];
    onReleased({ postId, type, ...(type === ASK && { tool }) });
  } catch (error) {
    // Whoever was led away, or left while the post was on its way, would take it for published.
    if (isSameUser() && (isSent || !latest().isDropped))
      RoomUtils.showToast(refusalIn(error) || '网络请求失败，请重试');
    updateState({ isSending: false });
  }
}

/** The press of the action button: one release at a time, and at most one a second. */
export function createRelease(...args: Parameters<typeof release>) {
  let isRunning = false;
  let startedAt = Number.NEGATIVE_INFINITY;
  return async () => {
    if (isRunning || Math.abs(Date.now() - startedAt) < THROTTLE) return;
    isRunning = true;
    startedAt = Date.now();
    await release(...args);
    isRunning = false;
  };
}
