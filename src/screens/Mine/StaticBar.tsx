/*
 * Lists the further services of the user's page as menu rows and holds the two popups that some of
 * them open. The rows are built anew on each render, and those hidden by platform or settings are
 * filtered out before drawing. Most actions go to another page, while the QR code and the exchange
 * code open over this one.
 */
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import BookUser from 'lucide-react-native/icons/book-user';
import Headphones from 'lucide-react-native/icons/headphones';
import QrCode from 'lucide-react-native/icons/qr-code';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Ticket from 'lucide-react-native/icons/ticket-check';
import { useRef, useState } from 'react';
import { registrationPage } from '#/api/counsellors';
import { handleAppMessage } from '#/features/links';
import { onAppValuation } from '#/features/rating';
import { useConfigSettings } from '#/features/settings/configSettings';
import { settingRow } from '#/features/settings/menuRows';
import { rememberPage } from '#/navigation/rememberPage';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { isIos } from '#/platform/device';
import { type MenuRow, MenuRows } from '#/ui/MenuRows';
import { SectionTitle } from '#/ui/SectionTitle';
import { type ExchangeCodeHandle, ExchangeCodePopup } from './ExchangeCodePopup';
import { QrcodePopup } from './QrcodePopup';

/**
 * The page is remembered before the request goes out, so a reply that comes after the user has
 * moved on opens nothing. The toast is the second argument of the same call: it hears of a failed
 * request, not of an error in opening the link, and it does not check the page.
 */
function openRegistration() {
  const isSamePage = rememberPage();
  return registrationPage().then(
    (activityName) => isSamePage() && handleAppMessage({ activityName }),
    RoomUtils.showToast,
  );
}

export function StaticBar() {
  const { hideForIosIAP, hideExchange } = useConfigSettings();
  const [showsQrcode, setShowsQrcode] = useState(false);
  const exchange = useRef<ExchangeCodeHandle>(null);

  // The order here is the order on screen. The QR code row is hidden on iOS unless hideForIosIAP
  // is set; on other platforms that flag has no effect on it.
  const rows: (MenuRow & { isHidden?: boolean })[] = [
    {
      title: '亲友档案',
      rightText: '添加和管理档案',
      icon: BookUser,
      action: () => navigate('ArchiveManage'),
    },
    { title: '给个好评', rightText: '璐米需要你的鼓励❤️', icon: ThumbsUp, action: onAppValuation },
    {
      title: '关注公众号',
      rightText: '最新资讯和福利',
      icon: QrCode,
      action: () => setShowsQrcode(true),
      isHidden: isIos && !hideForIosIAP,
    },
    {
      title: '活动兑换码',
      icon: Ticket,
      // The popup keeps its own open state and is reached through its handle, unlike the QR code
      // sheet, whose state lives here. The handle is null until the popup has mounted.
      action: () => exchange.current?.open(),
      isHidden: hideExchange,
    },
    { title: '咨询师入驻', icon: BadgeCheck, action: openRegistration },
    { title: '客服与反馈', icon: Headphones, action: () => navigate('CustomerServiceAndFeedback') },
    settingRow,
  ];

  return (
    <>
      <SectionTitle title="更多服务" />
      <MenuRows rows={rows.filter(({ isHidden }) => !isHidden)} />
      <ExchangeCodePopup ref={exchange} />
      <QrcodePopup visible={showsQrcode} onClose={() => setShowsQrcode(false)} />
    </>
  );
}
