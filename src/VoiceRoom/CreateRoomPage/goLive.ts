import { volcengineCertNeedCert } from '#/api/counsellors';
import type { RoomSettings } from '#/api/live';
import { Permission } from '#/features/permissions/permission';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { hideLoading, showLoading } from '#/shell/loading';
import { showToast } from '#/shell/toast';
import { DialogUtils } from '#/ui/Dialog';
import { checkFace } from './faceCheck';
import { isRisky, RISKY_ANNOUNCEMENT } from './isRisky';

/** Verdicts of the face check that another attempt would not change. */
const finalVerdicts: Record<string, string> = {
  210713: '当前设备环境存在风险，请稍后再试',
  210207: '身份信息不匹配，请联系客服进行身份信息更改',
};

/** The way from the page's button to an open room, or to saved settings. One at a time. */
export class GoLive {
  private isBusy = false;

  /** `isPageOpen`: a counsellor who has left the page meanwhile must not find themselves on the air. */
  constructor(private isPageOpen: () => boolean) {}

  async create(settings: RoomSettings, onlySaveConfig = false) {
    if (this.isBusy || !this.isPageOpen()) return;
    if (roomManager.roomData.isShowFloat) return showToast('当前正在直播中');
    if (!settings.title) return showToast('请输入直播间标题');
    if (!settings.labelOfLive) return showToast('请选择直播标签');

    await this.run(() => this.submit({ ...settings, liveTitle: settings.title }, onlySaveConfig));
  }

  private async run(step: () => Promise<void>) {
    this.isBusy = true;
    try {
      await step();
    } catch (error) {
      RoomUtils.showToast(error);
    } finally {
      this.isBusy = false;
      hideLoading();
    }
  }

  private async submit(body: RoomSettings, onlySaveConfig: boolean) {
    if (await isRisky(body.title)) return showToast('标题包含违规词汇，请修改后再开始直播');
    if (await isRisky(body.announcementText)) return showToast(RISKY_ANNOUNCEMENT);
    if (!this.isPageOpen()) return;

    if (onlySaveConfig) {
      showLoading('正在保存直播间');
      await roomManager.saveLiveConfig(body);
      return showToast('保存成功');
    }
    if (!(await volcengineCertNeedCert())) return this.realCreat(body);
    this.ask('直播前需进行人脸识别认证', '暂不认证', '开始认证', () => this.createByFace(body));
  }

  private async createByFace(body: RoomSettings): Promise<void> {
    showLoading('正在进行人脸识别');
    const { passed, statusCode, isCameraBlocked, errorMsg } = await checkFace();
    hideLoading();
    if (passed) {
      showToast('认证成功');
      return this.realCreat(body);
    }

    const verdict = finalVerdicts[statusCode];
    if (verdict) return showToast(verdict);
    if (isCameraBlocked) {
      Permission.showCustomPermissionAlert('camera');
      if (errorMsg) showToast(errorMsg);
    } else this.ask('您的人脸识别未通过', '取消', '重试', () => this.createByFace(body));
  }

  private async realCreat(body: RoomSettings) {
    const mayOpen = this.isPageOpen() && (await roomManager.checkMicrophone());
    if (!mayOpen || !this.isPageOpen()) return;
    showLoading('正在创建直播间');
    const liveId = await roomManager.createLive(body).catch((error) => {
      // An earlier room may still be open, or this one, when only the reply was lost.
      void roomManager.checkLive();
      throw error;
    });
    if (!roomManager.isMe(body.hostUserId)) return;
    // The room is open now and needs its counsellor, but only this page gives up its place for it.
    // Its own page waits for a slow kit: a loading overlay would cover the way out.
    void roomManager.goRoom(liveId, body.backgroundUrl, this.isPageOpen());
  }

  /**
   * Nobody waits for the answer: another dialog may take this one's place, and then none ever
   * comes. The button must work again after that.
   */
  private ask(title: string, cancelText: string, confirmText: string, goOn: () => Promise<void>) {
    if (!this.isPageOpen()) return;
    DialogUtils.showDialog({
      title,
      cancelText,
      confirmText,
      onCancel: () => {},
      onConfirm: () => void this.run(goOn),
    });
  }
}
