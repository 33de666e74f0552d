import { liveMicroStatus } from '#/api/live';
import { checkText } from '#/api/moderation';
import { ImManager } from '#/features/contact/imManager';
import { logger } from '#/shell/logger';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import {
  answerImRequests,
  contentOf,
  deletionTexts,
  type ImFetchInfoRequest as Request,
  reqNetworkHandler,
  requestPermissionHandler,
  showDialogHandler,
} from './imRequests';

async function passOn({ requestId, requestMethod, requestParams }: Request, content: unknown) {
  await ImManager.imFetchInfoRespose({ content, requestId, requestMethod, requestParams });
  logger.debug('[im]imFetchInfoRespose successfully');
}

/** The shell deletes by itself, and waits for nothing but a yes. */
const realDeleteItem = ({ requestId, requestMethod }: Request) =>
  ImManager.imFetchInfoRespose({ requestId, requestMethod, selected: 'confirm' }).then(
    () => logger.debug('[im]realDeleteItem successfully'),
    () => {}, // Written down by the call itself.
  );

/** Whatever one of these throws is answered as an error, also an answer that the shell refused. */
const handlers = new Map<string, (message: Request<never>) => unknown>(
  Object.entries({
    // The counsellor's views read the content of a refusal too.
    'initial-status': async (message: Request<object>) =>
      passOn(message, (await liveMicroStatus(message.requestParams)).content),

    msgSecCheckHaveRisky: async (message: Request<{ content: string }>) =>
      passOn(message, await contentOf(checkText({ content: message.requestParams.content }))),

    showDialog: (message: Request<DialogOptions>) =>
      DialogUtils.showDialog({
        ...deletionTexts(message.requestParams),
        onCancel: () => {},
        onConfirm: () => realDeleteItem(message),
      }),

    showDialogNew: ({ requestId, requestMethod, requestParams }: Request<DialogOptions>) =>
      showDialogHandler(requestId, requestMethod, requestParams),

    reqNetwork: ({ requestId, requestMethod, requestParams }: Request<never>) =>
      reqNetworkHandler(requestId, requestMethod, requestParams),

    requestPermission: async ({ requestId, requestMethod, requestParams }: Request<never>) => {
      const answer = await requestPermissionHandler(requestId, requestParams);
      await ImManager.imFetchInfoRespose({ ...answer, requestMethod });
    },
  }),
);

async function answer(message: Request<never>) {
  const { requestId, requestMethod } = message;
  try {
    await handlers.get(requestMethod)?.(message);
  } catch (error) {
    logger.debug(`[im]111 ${requestMethod} error:`, error);
    await ImManager.imFetchInfoRespose({ error, requestId, requestMethod }).then(
      () => logger.debug('[im]imFetchInfoRespose error: ', error),
      (failure) => logger.debug('[im]imFetchInfoRespose error response: ', failure),
    );
  }
}

/** Answers the shell's message views for a counsellor. Returns what ends it. */
export const handleImTeacherFetchInfo = () =>
  answerImRequests((text) => {
    try {
      void answer(JSON.parse(text) || {});
    } catch (error) {
      // Half a request has nobody to answer to.
      logger.debug('[im]Failed to read a request:', error);
    }
  });
