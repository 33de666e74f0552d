import { onLogout } from '#/session/logout';
import LogUtils from '#/shell/logUtils';
import { Listeners } from './listeners';

export interface MatchResult {
  liveId: string;
  hostInfo: { nickname?: string | null; avatar?: string | null };
}

/** Where a match waits for the popup that takes its customer into the room. */
class MatchingManager extends Listeners {
  private showMatchSuccessModal = false;
  private matchResult?: MatchResult;

  isShowingMatchSuccessModal = () => this.showMatchSuccessModal;
  getMatchResult = () => this.matchResult;

  /** Every match is published here, real ones too. */
  showMatchSuccessModalForTest(liveId: string, hostInfo: MatchResult['hostInfo']) {
    LogUtils.print('MatchingManager', '测试模式：直接显示匹配成功弹窗', { liveId, hostInfo });
    this.matchResult = { liveId, hostInfo };
    this.showMatchSuccessModal = true;
    this.notifyListeners();
  }

  hideMatchSuccessModal() {
    this.showMatchSuccessModal = false;
    this.notifyListeners();
  }

  forgetUser() {
    this.matchResult = undefined;
    this.showMatchSuccessModal = false;
  }
}

export const matchingManager = new MatchingManager();
onLogout(() => matchingManager.forgetUser());
