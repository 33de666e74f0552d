import { liveMicroStatus } from '#/api/live';
import { fetchMiniImHideApi, fetchMiniImTopApi, fetchMyTalkAiHistoryApi } from '#/api/masters';
import { checkText } from '#/api/moderation';
import { request } from '#/api/request';
import type { ApiEnvelope, RequestOptions } from '#/api/types';
import { type ImFetchInfoResponse, ImManager } from '#/features/contact/imManager';
import { Permission } from '#/features/permissions/permission';
import { defaultConfig } from '#/session/defaultConfig';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import nativeBridge from '#/shell/nativeBridge';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';

/** Something that the shell's message views need from us. Its parameters differ by kind. */
export interface ImFetchInfoRequest<Params = unknown> {
  requestId: string;
  requestMethod: string;
  requestParams: Params;
}

type Selected = 'cancel' | 'alert' | 'confirm';

export type DeleteSession = (
  requestId: string,
  requestMethod: string,
  selected: Selected,
  sessionId?: string,
) => Promise<void>;

interface SessionDialog extends DialogOptions {
  businessInfo?: { type?: string; sessionId?: string };
}

/** The shell may have given up waiting; then nobody misses the answer. */
export const respond = (answer: ImFetchInfoResponse) =>
  ImManager.imFetchInfoRespose(answer).catch((error) =>
    logger.debug('[im]Failed to answer:', answer.requestMethod, error),
  );

/** The server's refusal must not look like an answer: a text that it did not check is not a clean one. */
export async function contentOf(call: Promise<ApiEnvelope>) {
  const reply = await call;
  if (!reply.success) throw new Error(reply.errorMsg);
  return reply.content;
}

async function answerWith(
  { requestId, requestMethod, requestParams }: ImFetchInfoRequest,
  call: Promise<ApiEnvelope>,
  onFailure: object = {},
) {
  const answer = await contentOf(call).then(
    (content) => ({ content, requestParams }),
    (error) => ({ error, ...onFailure }),
  );
  await respond({ ...answer, requestId, requestMethod });
}

/** The same for a change that the user waits for. */
async function change(
  message: ImFetchInfoRequest,
  text: string | undefined,
  call: () => Promise<ApiEnvelope>,
) {
  showLoading(text);
  await answerWith(message, call().finally(hideLoading), { content: false });
}

function asText(content: unknown) {
  if (typeof content === 'string') return content;
  return content === undefined || content === null ? '' : JSON.stringify(content);
}

/** A path goes behind our server's address; anything else could lead the user's requests elsewhere. */
function checkPath(path: unknown) {
  if (typeof path !== 'string' || !/^\/(?![/\\])/.test(path)) throw new Error(`No path: ${path}`);
}

/** Runs a request of the shell's with our headers and our queue. */
export async function reqNetworkHandler(
  requestId: string,
  requestMethod: string,
  requestParams: RequestOptions & { isNew?: boolean },
) {
  const answer = { requestId, requestMethod };
  try {
    const { isNew, ...options } = requestParams;
    checkPath(options.path);
    const reply = await request(options);
    const content = isNew ? JSON.stringify(reply) : asText(reply.content);
    await respond({ ...answer, content });
  } catch (error) {
    await respond({ ...answer, error });
  }
}

/** Never fails. With `showDialog` the user is only sent to the settings, and nobody waits for that. */
export async function requestPermissionHandler(
  requestId: string,
  requestParams: { permission: string; showDialog?: boolean },
): Promise<{ requestId: string; content?: boolean; error?: unknown }> {
  try {
    const { permission, showDialog } = requestParams;
    if (!showDialog) {
      return { requestId, content: await Permission.requestPermissionAsync(permission) };
    }
    Permission.showCustomPermissionAlert(permission);
    return { requestId, content: true };
  } catch (error) {
    return { requestId, error };
  }
}

/** A button is there when it has a text. */
export function showDialogHandler(
  requestId: string,
  requestMethod: string,
  requestParams: DialogOptions,
) {
  const { cancelText, alertText, confirmText } = requestParams;
  const button = (text: string | undefined, selected: Selected) =>
    text ? () => void respond({ requestId, requestMethod, selected }) : undefined;
  DialogUtils.showDialog({
    ...requestParams,
    onCancel: button(cancelText, 'cancel'),
    onAlert: button(alertText, 'alert'),
    onConfirm: button(confirmText, 'confirm'),
  });
}

/** The texts of a question before a deletion, where the shell brings none of its own. */
export const deletionTexts = (given: DialogOptions): DialogOptions => ({
  title: given.title ?? '确定要删除吗?',
  cancelText: given.cancelText ?? '取消',
  confirmText: given.confirmText ?? '删除',
  confirmButtonColor: given.confirmButtonColor ?? '#E34D59',
  description: given.description ?? '',
});

function askToDelete(message: ImFetchInfoRequest<SessionDialog>, deleteSession: DeleteSession) {
  const { requestId, requestMethod, requestParams } = message;
  DialogUtils.showDialog({
    ...deletionTexts(requestParams),
    notAutoClose: true,
    onCancel: DialogUtils.closeDialog,
    onConfirm: () => {
      const { sessionId } = requestParams.businessInfo ?? {};
      deleteSession(requestId, requestMethod, 'confirm', sessionId).catch((error) =>
        logger.debug('[im]Failed to answer:', requestMethod, error),
      );
    },
  });
}

function ask(message: ImFetchInfoRequest<SessionDialog>) {
  const { title, cancelText, confirmText, confirmButtonColor, description } = message.requestParams;
  DialogUtils.showDialog({
    title,
    cancelText,
    confirmText,
    confirmButtonColor: confirmButtonColor ?? '#E34D59',
    description: description ?? '',
    notAutoClose: true,
    onCancel: () => {
      DialogUtils.closeDialog();
      void respond({ ...message, selected: 'cancel' });
    },
    onConfirm: () => {
      void respond({ ...message, selected: 'confirm' });
      DialogUtils.closeDialog();
    },
  });
}

async function updateAiSessions({ requestId, requestMethod }: ImFetchInfoRequest) {
  logger.debug('[im-ai] update start');
  if (defaultConfig.hideFate || defaultConfig.hideTarot) return;
  const answer = await contentOf(fetchMyTalkAiHistoryApi()).then(
    (talks) => ({ content: JSON.stringify(talks ?? []) }),
    (error) => ({ error }),
  );
  logger.debug('[im-ai] update end');
  await respond({ ...answer, requestId, requestMethod });
}

type Handler = (message: ImFetchInfoRequest<never>, deleteSession: DeleteSession) => unknown;

const handlers = new Map<string, Handler>(
  Object.entries({
    'initial-status': (message: ImFetchInfoRequest<object>) =>
      answerWith(message, liveMicroStatus(message.requestParams)),

    msgSecCheckHaveRisky: (message: ImFetchInfoRequest<{ content: string }>) =>
      answerWith(message, checkText({ content: message.requestParams.content })),

    reqNetwork: ({ requestId, requestMethod, requestParams }: ImFetchInfoRequest<RequestOptions>) =>
      reqNetworkHandler(requestId, requestMethod, requestParams),

    requestPermission: async (message: ImFetchInfoRequest<{ permission: string }>) => {
      const { requestId, requestMethod, requestParams } = message;
      const answer = await requestPermissionHandler(requestId, requestParams);
      await respond({ ...answer, requestMethod });
    },

    showDialogNew: ({
      requestId,
      requestMethod,
      requestParams,
    }: ImFetchInfoRequest<DialogOptions>) =>
      showDialogHandler(requestId, requestMethod, requestParams),

    showDialog: (message: ImFetchInfoRequest<SessionDialog>, deleteSession: DeleteSession) => {
      const { businessInfo } = message.requestParams;
      if (businessInfo?.type === 'deleteSession') askToDelete(message, deleteSession);
      else if (businessInfo) ask(message);
    },

    miniImTop: (message: ImFetchInfoRequest<{ masterId: string; isTop: string | number }>) => {
      const { masterId, isTop } = message.requestParams;
      const text = String(isTop) === '1' ? '置顶中...' : '取消置顶中...';
      return change(message, text, () => fetchMiniImTopApi(masterId, isTop));
    },

    miniImHide: (message: ImFetchInfoRequest<{ masterId: string }>) => {
      const { masterId } = message.requestParams;
      return change(message, undefined, () => fetchMiniImHideApi(masterId));
    },

    updateAiSessions,
  }),
);

let stopAnswering = () => {};

/**
 * Answers the shell's message views with this listener alone: a request is answered once, whatever
 * tabs were open before. Returns what ends it.
 */
export function answerImRequests(listener: (text: string) => void) {
  stopAnswering();
  stopAnswering = nativeBridge.addListener('imFetchInfo', listener);
  return stopAnswering;
}

/** Answers as an ordinary user's application does; kinds that others answer are left to them. */
export const ImFetchInfoListener = (deleteSession: DeleteSession) =>
  answerImRequests(async (text) => {
    try {
      const message = (JSON.parse(text) || {}) as ImFetchInfoRequest<never>;
      await handlers.get(message.requestMethod)?.(message, deleteSession);
    } catch (error) {
      // Half a request has nobody to answer to.
      logger.debug('[im]Failed to handle a request:', error);
    }
  });
