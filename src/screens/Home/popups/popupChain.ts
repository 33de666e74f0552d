import {
  getChannelSource,
  getOrderPopupApi,
  getUserInterestTagStatus,
  type OngoingOrder,
  popNewUserGiftPack,
} from '#/api/home';
import { liveQuestionPopApi, PopType } from '#/api/matching';
import { getMatchPopupStatus } from '#/features/matching/popupStatus';
import {
  requestNotificationPermission,
  shouldCheckPermissionAgain,
} from '#/features/permissions/push';
import { timeout } from '#/lib/timing';
import {
  FUNCTION_KEY_COUPON_PROMOTION,
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW,
  FunctionUtils,
  USER_INTEREST_TAG_SELECTION_POPUP,
} from '#/navigation/functionUtils';
import { logger } from '#/shell/logger';

export interface Popups {
  /** Until a run has ended on the order popup or on an empty gift pack. */
  isChainPending: boolean;
  showsPermissionModal: boolean;
  showsPoll: boolean;
  showsOrder: boolean;
  /** These two stay when their popups close, which are still seen on their way out. */
  pollOptions?: string[];
  order?: OngoingOrder;
}

export const noPopups: Popups = {
  isChainPending: true,
  showsPermissionModal: false,
  showsPoll: false,
  showsOrder: false,
};

/** The counsellor guide waits until nothing else asks for attention. */
export const allowsGuide = (popups: Popups) =>
  !popups.showsPoll && !popups.showsPermissionModal && !popups.isChainPending;

interface Host {
  change(popups: Partial<Popups>): void;
  hidesFate(): boolean;
  /** Called when a step begins; its answer says later whether page and user are still there. */
  watch(): () => boolean;
  /** Popups over all pages wait for this: they would cover another tab, or a payment. */
  whenInFront(show: () => void): void;
}

const POLL_DELAY = 400;

/** Decides which popup the home tab shows, and which one comes after it. */
export class PopupChain {
  private needsTags = false;

  constructor(private host: Host) {}

  /** Once for a page: the questions to a new user. */
  async onboard() {
    const isCurrent = this.host.watch();
    try {
      this.needsTags = await getUserInterestTagStatus();
      if (!isCurrent()) return;
      const poll = await getChannelSource();
      if (!isCurrent()) return;
      if (poll?.needPop && poll.data?.length) {
        await timeout(POLL_DELAY);
        if (isCurrent()) this.host.change({ pollOptions: poll.data, showsPoll: true });
        return;
      }
      this.askForTags();
      if (!this.needsTags) await this.checkAndRequestPermission();
    } catch (error) {
      logger.error('[home onboarding]', error);
    }
  }

  closePoll() {
    this.host.change({ showsPoll: false });
    FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_REFRESH);
    this.askForTags();
  }

  /** At every focus. The server decides whether a popup is due again. */
  async checkAndRequestPermission() {
    const isCurrent = this.host.watch();
    if (!(await shouldCheckPermissionAgain())) return this.run(isCurrent);
    await requestNotificationPermission((isOff) => {
      if (!isCurrent()) return;
      if (!isOff) return void this.run(isCurrent);
      this.host.change({ showsPermissionModal: true });
      FunctionUtils.invoke(FUNCTION_KEY_MODAL_NOTIFICATION_PERMISSION_SHOW, true);
    });
  }

  closePermissionModal() {
    this.host.change({ showsPermissionModal: false });
    return this.run(this.host.watch());
  }

  /** The tags' popup looks for a waiting question itself when it closes. */
  private askForTags() {
    if (this.needsTags)
      this.host.whenInFront(() => FunctionUtils.invoke(USER_INTEREST_TAG_SELECTION_POPUP, true));
    else void getMatchPopupStatus();
  }

  /** A request of the next user would use up what the server gives only once, hence every check. */
  private async run(isCurrent: () => boolean) {
    try {
      const { popType } = await liveQuestionPopApi();
      if (!isCurrent() || popType !== PopType.NO_POPUP) return;

      const { content: order } = await getOrderPopupApi();
      if (!isCurrent()) return;
      if (order) this.host.change({ order, showsOrder: true, isChainPending: false });
      if (this.host.hidesFate()) return;

      const gifts = await popNewUserGiftPack();
      if (!isCurrent() || order) return;
      if (gifts)
        this.host.whenInFront(() => FunctionUtils.invoke(FUNCTION_KEY_COUPON_PROMOTION, gifts));
      else this.host.change({ isChainPending: false });
    } catch {
      // The client has told the user, and the next focus runs the chain again.
    }
  }
}
