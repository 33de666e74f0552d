import { liveMicroStatus } from '#/api/live';
import { logger } from '#/shell/logger';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import {
  answerImRequests,
  commonHandlers,
  deletionTexts,
  type ImFetchInfoRequest,
  respond,
} from './imRequests';

type Request = ImFetchInfoRequest<never>;

const handlers = new Map<string, (message: Request) => unknown>(
  Object.entries({
    ...commonHandlers,

    // The counsellor's views read the content of a refusal too.
    'initial-status': async (message: ImFetchInfoRequest<object>) => {
      const { requestId, requestMethod, requestParams } = message;
      const { content } = await liveMicroStatus(requestParams);
      await respond({ content, requestId, requestMethod, requestParams });
    },

    // The shell deletes by itself, and waits for nothing but a yes.
    showDialog: ({ requestId, requestMethod, requestParams }: ImFetchInfoRequest<DialogOptions>) =>
      DialogUtils.showDialog({
        ...deletionTexts(requestParams),
        onCancel: () => {},
        onConfirm: () => void respond({ requestId, requestMethod, selected: 'confirm' }),
      }),
  }),
);

async function answer(message: Request) {
  const { requestId, requestMethod } = message;
  try {
    await handlers.get(requestMethod)?.(message);
  } catch (error) {
    logger.debug(`[im]111 ${requestMethod} error:`, error);
    await respond({ error, requestId, requestMethod });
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
