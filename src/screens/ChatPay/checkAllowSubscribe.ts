import type { PlaceOrderResult } from '#/api/orders';
import { hideLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { DialogUtils } from '#/ui/Dialog';

/** How a subscription in the App Store changes the one that runs. */
export const IAP_subscribeType = {
  IAP_FIRST: 0,
  IAP_UPGRADE: 1,
  IAP_DEMOTE: 2,
  IAP_SAMELEVEL: 3,
};

const impossible = [IAP_subscribeType.IAP_DEMOTE, IAP_subscribeType.IAP_SAMELEVEL];

/** Whether the purchase may go on; asks the user where it changes what they have. */
export async function checkAllowSubscribe({
  subscribeContent,
  subscribeType,
}: Partial<PlaceOrderResult>) {
  if (!subscribeContent) {
    logger.info('[聊愈会员]无需确认订阅');
    return true;
  }
  hideLoading();
  return new Promise<boolean>((resolve) => {
    const answer = (mayGoOn: boolean) => () => resolve(mayGoOn);
    DialogUtils.showDialog({
      description: subscribeContent,
      ...(impossible.includes(subscribeType ?? IAP_subscribeType.IAP_FIRST)
        ? { onConfirm: answer(false) }
        : { onCancel: answer(false), onConfirm: answer(true) }),
    });
  });
}
