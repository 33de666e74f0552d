/*
 * Loads the invitation page and its poster, and opens the share sheet with a link made for the
 * user. Newcomers and older users have separate queries for the page. The poster is kept in a ref
 * because it is read at the moment of sharing and its arrival need not draw anything.
 */
import { useRef, useState } from 'react';
import { reportBuryingPoint } from '#/analytics';
import {
  checkInviteActive,
  getInvitePic,
  getUserInfoCodeApi,
  type InvitePage,
  queryInvitePage,
  queryOldUserInvitePageApi,
} from '#/api/invitations';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { PopupType, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { rememberPage } from '#/navigation/rememberPage';
import { NUXT_H5_BASE_URL } from '#/shell/environment';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';
import { retrying, useOnSight } from '#/ui/hooks/useOnSight';

const card = {
  linkType: 'h5',
  title: '这个app太准太治愈了，速来领星图大礼包！',
  desc: '来澄观璐米，和我一起玩转星图、智慧卡牌、畅聊心事',
  poster: `${settings.PICTURE_HOST}/share/gift.png`,
};

/** The client has told the user, and the page stays as it was. */
const told = () => undefined;

export function useInvitation(isNewbie: boolean) {
  const { onEvaluateInit } = useEvaluate();
  const sheet = useRef<SharePopupHandle>(null);
  const [page, setPage] = useState<InvitePage>({});
  const posterUrl = useRef('');

  // For newcomers the activity check comes first, and if it fails the page is not asked for. The
  // content is returned so that `loadInitialData` can tell whether there is a page; without one it
  // does not ask for a poster.
  async function loadPage() {
    if (isNewbie) await checkInviteActive();
    const { content } = await (isNewbie ? queryInvitePage() : queryOldUserInvitePageApi());
    if (content) setPage(content);
    return content;
  }
  async function loadInitialData() {
    if (await loadPage()) posterUrl.current = (await getInvitePic()).content?.pic ?? '';
  }
  // A poster that has been found ends this at once. Until then, another call loads the page and
  // the poster again.
  useOnSight(() => posterUrl.current || loadInitialData().catch(told));

  // The sheet calls this; a newcomer's tasks are loaded anew, since sharing may have changed them.
  function onShare() {
    if (isNewbie) loadPage().catch(told);
    onEvaluateInit(EvaluateType.NewUserShare);
  }

  async function handleShareCircle() {
    reportBuryingPoint('share_click', { name: 'share分享' });
    const isSamePage = rememberPage();
    const reply = await getUserInfoCodeApi({ scene: 'H5XDX' }).catch(told);
    // `told` turns a failed request into undefined, so it stops here without a second message. A
    // reply without content goes on to the toast below.
    if (!reply || !isSamePage()) return;
    if (!reply.content) return showToast(reply.errorMsg || '网络请求失败，请稍后再试。');
    const url = `${NUXT_H5_BASE_URL}/m_invite?userInfo=${reply.content}`;
    sheet.current?.show({
      type: PopupType.LINK,
      targetPage: { ...card, url },
      posterUrl: posterUrl.current,
      shareContent: `${url} ${card.title}`,
      onShare,
    });
  }

  return {
    tasks: page.task?.list ?? [],
    records: page.record?.recordList ?? [],
    sheet,
    // The sheet says "请稍后重试" in place of a poster that did not come.
    handleShareCircle: retrying(handleShareCircle),
  };
}
