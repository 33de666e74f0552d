/*
 * Offers two choices for a counsellor's page, sharing and complaining, in a drawer whose
 * visibility the parent holds. Sharing captures the page, uploads the picture, and opens the share
 * popup with a link made from it. Complaining closes the drawer and goes to the complaint page
 * with the counsellor's id. The popup is driven through a ref, not through props.
 */
import type { LucideIcon } from 'lucide-react-native';
import Share2 from 'lucide-react-native/icons/share-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { roomManager } from '#/features/room/roomManager';
import { pictureLink } from '#/features/sharing/pictureLink';
import { PopupType, SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Drawer } from '#/ui/Drawer';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

interface Props {
  showPopup: boolean;
  onClose: () => void;
  masterUserId: Id;
  posterUrl: string;
  nickname: string;
}

/** Where a complaint was raised. */
const PUBLIC_PAGE = 5;

export function ComplaintsAndSharing({
  showPopup,
  onClose,
  masterUserId,
  posterUrl,
  nickname,
}: Props) {
  const sharePopup = useRef<SharePopupHandle>(null);

  // Runs once the uploaded picture is known. The picture goes into the link, while posterUrl from
  // the props serves as the poster; the title is used for the link, the target page and the share
  // text alike.
  function offer(picture: string) {
    const title = `${nickname}的个人主页`;
    sharePopup.current?.show({
      type: PopupType.LINK,
      targetPage: {
        linkType: 'h5',
        title,
        desc: '',
        poster: posterUrl,
        url: pictureLink(picture, title),
      },
      posterUrl,
      shareContent: title,
      hideTypes: ['xiaohongshu', 'weibo', 'qq', 'link', 'share_img'],
      onShare: () => showToast('分享成功'),
    });
  }
  // Nothing is offered until capture and upload have both succeeded. The second argument of then
  // hears their failure, but not an error thrown inside offer.
  const onShare = () =>
    roomManager.captureAndUpload(CaptureKeys.TalentIndex).then(offer, RoomUtils.showToast);

  // The drawer is closed first, so it is not still open when the user comes back from the
  // complaint page.
  function onComplaints() {
    onClose();
    navigate('ConsultantComplaint', { masterUserId, type: PUBLIC_PAGE });
  }

  // SharePopup stands beside the drawer, not in it, so the ref does not depend on whether the
  // drawer's content is drawn.
  return (
    <>
      <Drawer visible={showPopup} onClose={onClose} drawerHeight={size(140)} hideHeader>
        <View style={styles.choices}>
          <Choice icon={Share2} title="分享" onPress={onShare} />
          <Choice icon={TriangleAlert} title="投诉" onPress={onComplaints} />
        </View>
      </Drawer>
      <SharePopup ref={sharePopup} />
    </>
  );
}

/**
 * The props stay whole on purpose of the tag: JSX takes props.icon for a component because of the
 * dot, while a bare lower-case icon would be read as a built-in element.
 */
const Choice = (props: { icon: LucideIcon; title: string; onPress: () => unknown }) => (
  <Touch onPress={props.onPress} style={styles.choice}>
    <View style={styles.round}>
      <props.icon size={size(24)} color={day.text} strokeWidth={1.5} />
    </View>
    <Text size={12} tone="second">
      {props.title}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  choices: { paddingTop: size(26), flexDirection: 'row', justifyContent: 'space-evenly' },
  choice: { width: size(72), alignItems: 'center', gap: size(8) },
  round: {
    width: size(48),
    height: size(48),
    borderRadius: size(24),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.raised,
  },
});
