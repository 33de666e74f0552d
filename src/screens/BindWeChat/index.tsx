/*
 * Shows the account that a WeChat identity already has and asks whether to bind it. The route
 * brings that account as JSON text, read once by weChatAccount, and the code that confirming sends
 * to the server. A successful bind resets the navigation to the Mine tab, while declining sends
 * nothing and goes back a page.
 */
import { CommonActions, type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { bindWxChatApi } from '#/api/login';
import { useWording } from '#/features/settings/useWording';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { useVisit } from '#/ui/hooks/useVisit';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { weChatAccount } from './account';

type Params = { BindWeChat: { bindinfo?: string; code?: string } | undefined };

/** The tabs open on 我的, and nothing lies below them. */
const showMine = () =>
  NavigationService.dispatch(
    CommonActions.reset({
      routes: [{ name: 'TabNavigator', state: { routes: [{ name: 'Mine' }] } }],
    }),
  );

export default function BindWeChat() {
  // Both the params and each field may be missing, and weChatAccount accepts an undefined
  // bindinfo.
  const { bindinfo, code = '' } = useRoute<RouteProp<Params>>().params ?? {};
  // The initialiser parses the JSON once per mount, so params that change later don't alter the
  // account on screen.
  const [{ nickname, avatar, joinDay }] = useState(() => weChatAccount(bindinfo));
  const { tarot } = useWording().comment;
  const visit = useVisit();

  const onTapConfirmBind = async () => {
    // Called before the request, so that both checks refer to the visit in which the button was
    // pressed.
    const { isSameUser, goesOn } = visit();
    // A call that got no answer has been told to the user already.
    const reply = await bindWxChatApi(code).catch(() => undefined);
    if (!reply || !isSameUser()) return;
    // A refusal is told even when the page has been left, as long as the user is the same. Success
    // asks goesOn first, because resetting the navigation would pull the user away from wherever
    // they have gone.
    if (!reply.content?.bindRes) showToast('绑定微信失败，请联系客服解决');
    else if (goesOn()) showMine();
  };
  const onTapCancelBind = () => NavigationService.goBack();

  return (
    <Screen
      scroll
      bottom={
        <View style={styles.buttons}>
          <Button title="确认绑定" onPress={onTapConfirmBind} />
          <Button title="暂不绑定" look="quiet" onPress={onTapCancelBind} />
        </View>
      }
    >
      <Text size={17} bold center style={styles.found}>
        检测到你的微信账号下已有账号
      </Text>
      <Card style={styles.account}>
        <Avatar uri={avatar} name={nickname} size={72} round />
        <Text size={17} bold numberOfLines={1}>
          {nickname}
        </Text>
        <Text tone="second">{`已加入${joinDay}天`}</Text>
      </Card>
      <Text size={16} bold role="heading" style={styles.heading}>
        绑定须知
      </Text>
      <Text tone="second">
        {`1.您所拥有的账户余额将会同步到APP，小程序和app均可以消耗同一账户余额，包括初阶${tarot}占卜次数、高阶${tarot}占卜次数、聊愈时长。`}
      </Text>
      <Text tone="second" style={styles.second}>
        2.您在小程序的使用记录将不会同步到App，包含所有聊天记录、消费记录。
      </Text>
    </Screen>
  );
}

const styles = StyleSheet.create({
  found: { marginTop: size(20), marginBottom: size(16) },
  account: { alignItems: 'center', gap: size(6), paddingVertical: size(24) },
  heading: { marginTop: size(24), marginBottom: size(8) },
  second: { marginTop: size(8) },
  buttons: { gap: space.gap },
});
