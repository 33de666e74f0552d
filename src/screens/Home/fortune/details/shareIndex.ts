/*
 * Reports the tap, then either opens the share panel with the poster of the current theme or asks
 * for the missing posters and says so.
 */
import { reportBuryingPoint } from '#/analytics';
import { onSharePlane, PopupType } from '#/features/sharing/Share';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { shareUserFate } from '#/store/userInfo';
import { THEME_MODE } from '#/store/userSetting';
import { askForPosters } from '../fateLoader';

/** Offers the fortune's poster; sending it unlocks the details. `place` tells the report from where. */
export function shareIndex(place: string) {
  reportBuryingPoint('share_click', { name: place });
  // Read at the moment of the tap, since this runs outside a component and can't subscribe.
  const { userInfo, userSetting } = store.getState();
  const isDay = userSetting.theme === THEME_MODE.DAY;
  const posterUrl = isDay ? userInfo.fateShareImgUrlLight : userInfo.fateShareImgUrl;
  if (!posterUrl) {
    askForPosters();
    return showToast('分享图片生成中，请稍后再试');
  }
  onSharePlane({
    type: PopupType.IMAGE,
    posterUrl,
    onShare: () => store.dispatch(shareUserFate()),
  });
}
