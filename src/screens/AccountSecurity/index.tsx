/*
 * Draws the menu of the account page and runs the two flows behind it, binding WeChat and closing
 * the account. Both flows note who or what is in front before their first wait and ask again
 * afterwards, so that a late reply does not act for another user or open something over another
 * page. The WeChat row is offered only while the native side reports the app as installed and no
 * binding has succeeded here.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Smartphone from 'lucide-react-native/icons/smartphone';
import UserX from 'lucide-react-native/icons/user-x';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { bindWxChatApi, getBindWxStatusApi } from '#/api/login';
import { queryUserIncomplete } from '#/api/userQueries';
import { rememberPage } from '#/navigation/rememberPage';
import { NavigationService } from '#/navigation/service';
import { getTokenInfo } from '#/session/tokenInfo';
import { rememberUser } from '#/session/user';
import nativeBridge from '#/shell/nativeBridge';
import { showToast } from '#/shell/toast';
import { whileLoading } from '#/shell/whileLoading';
import { DialogUtils } from '#/ui/Dialog';
import { MenuRows } from '#/ui/MenuRows';
import { Screen } from '#/ui/Screen';
import { space } from '#/ui/tokens';

const NOT_BOUND = '绑定微信失败，请联系客服解决';
/**
 * With 1 the code is bound at once; with 2 the BindWeChat page takes over. Any other checkResult
 * ends in a toast.
 */
const [FREE, TAKEN] = [1, 2];

/** Whether the account is linked now. */
async function linkWeChat() {
  // Both checks are made before the first wait. Made later, they would compare with whoever is in
  // front by then.
  const [isSameUser, isSamePage] = [rememberUser(), rememberPage()];
  const code = (await nativeBridge.wxLoginMethod())?.code ?? '';
  if (!isSameUser()) return false;
  // Of a lost request the client has told the user.
  const answer = await whileLoading(getBindWxStatusApi(code));
  if (!answer || !isSameUser()) return false;

  const check = answer.content;
  if (check?.checkResult === FREE) {
    const reply = await whileLoading(bindWxChatApi(code));
    const isBound = Boolean(reply?.content?.bindRes);
    // A lost request leaves isBound false and shows nothing here; a reply without bindRes shows
    // NOT_BOUND.
    if (reply && isSameUser()) showToast(isBound ? '微信绑定成功' : NOT_BOUND);
    return isBound;
  }
  // Missing content lands here too and gets NOT_BOUND, as does an empty checkMessage. The TAKEN
  // case still returns false, because nothing is bound yet, and so the row stays.
  if (check?.checkResult !== TAKEN) showToast(check?.checkMessage || NOT_BOUND);
  else if (isSamePage())
    NavigationService.navigate('BindWeChat', { bindinfo: JSON.stringify(check), code });
  return false;
}

function openDeactivation() {
  NavigationService.navigate('AccountDeactivationAgreement');
  reportBuryingPoint('log_off_btn', { userId: getTokenInfo().userId });
}

async function deactivate() {
  const isSamePage = rememberPage();
  // Of a lost request the client has told the user.
  const reply = await queryUserIncomplete().catch(() => undefined);
  if (!reply || !isSamePage()) return;
  // Empty content means no question is in progress, so the agreement opens without a dialog.
  if (!reply.content) return openDeactivation();
  DialogUtils.showDialog({
    title: '检测到您有进行中的提问，是否等待提问完成后进行注销？',
    confirmText: '我知道了',
    cancelText: '直接注销',
    // This button means waiting, so it only dismisses. The way on to deactivation hangs on the
    // cancel button.
    onConfirm() {},
    onCancel: openDeactivation,
  });
}

export default function UserConfig() {
  const [offersWeChat, setOffersWeChat] = useState(false);
  useEffect(() => {
    // Without an answer the row stays hidden.
    nativeBridge.isWXAppInstalled().then(setOffersWeChat, () => {});
  }, []);

  const weChat = {
    title: '关联微信账号',
    icon: MessageCircle,
    // No promise for the row: WeChat never answers a person who just comes back from it.
    action() {
      linkWeChat().then(
        (isBound) => isBound && setOffersWeChat(false),
        () => {}, // The user has turned back there.
      );
    },
  };
  return (
    <Screen title="账号与安全" scroll>
      <View style={styles.menu}>
        <MenuRows
          rows={[
            {
              title: '绑定手机号',
              icon: Smartphone,
              action: () => NavigationService.navigate('BindPhoneNumber'),
            },
            ...(offersWeChat ? [weChat] : []),
            { title: '注销账号', icon: UserX, action: deactivate },
          ]}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ menu: { marginTop: space.gap } });
