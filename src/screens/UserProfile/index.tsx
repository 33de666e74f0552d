/*
 * Shows the user's avatar, nickname and gender from the store and lets them be edited. Avatar and
 * gender go through savedField, which gets the old value, the new one and the request, and writes
 * to the store through show. The nickname is saved by its own dialog and only shown here
 * afterwards. The birth details are edited on another page, opened from the card at the bottom.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { reviseUserMessage } from '#/api/users';
import { AvatarEditor } from '#/features/account/AvatarEditor';
import {
  type Gender,
  GenderPicker,
  type GenderPickerHandle,
  genderOfCode,
  genders,
} from '#/features/account/GenderPicker';
import { ModifyNickname } from '#/features/account/ModifyNickname';
import { ProfileBar } from '#/features/account/ProfileBar';
import { withProfiles } from '#/features/profiles/withProfiles';
import { savedField } from '#/features/settings/savedField';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { setUserInfo, type UserInfo } from '#/store/userInfo';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Hero } from '#/ui/Hero';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';

/**
 * Takes only the fields that change, so each editor can leave the others out.
 */
const show = (change: Partial<UserInfo>) => store.dispatch(setUserInfo(change));

// They outlive the page: a refusal that comes after it has closed still puts the store right.
const avatarField = savedField<string>((avatar) => show({ avatar }));
/**
 * Code and label form one field, so that a refusal puts both back together and they can't
 * disagree.
 */
const genderField = savedField<Pick<UserInfo, 'gender' | 'genderStr'>>(show);

/**
 * The old avatar has to be read before the change is handed over, since it is what a refusal
 * returns to. It comes from the store at the moment of saving, not from an earlier render.
 */
function saveAvatar(avatar: string) {
  const from = store.getState().userInfo.avatar;
  void avatarField({ from, to: avatar, send: () => reviseUserMessage({ avatar }) });
}

/**
 * The entry in genders holds what is shown as well as what is sent, so the store and the request
 * get the same values.
 */
function saveGender(choice: Gender) {
  const { gender, genderStr } = store.getState().userInfo;
  const to = genders[choice];
  void genderField({ from: { gender, genderStr }, to, send: () => reviseUserMessage(to) });
}

/**
 * The user may have no profile of their own yet. The editor then opens with editSelf but without
 * an id.
 */
function editOwnProfile() {
  reportBuryingPoint('modify_profiles_click', { name: '个人资料修改档案信息' });
  withProfiles(({ selfProfile }) =>
    navigate('ModifyArchive', { editSelf: true, id: selfProfile?.id }),
  );
}

export default function UserProfile() {
  const { avatar, nickname, gender } = useAppSelector((state) => state.userInfo);
  const [isRenaming, setRenaming] = useState(false);
  const genderPicker = useRef<GenderPickerHandle>(null);
  // The store holds a code; this is the key into genders. It gives the label in the row and the
  // choice the picker starts with.
  const defaultGender = genderOfCode(gender);

  // Called by the dialog on success, so nothing is sent here. The parameter hides the outer
  // nickname, which is still the old one at this point.
  function onRenamed(nickname: string) {
    setRenaming(false);
    show({ nickname });
  }

  // The two dialogs are driven differently: the nickname's by state, the gender's through a ref
  // whose open call brings the current choice and the callback along.
  return (
    <Screen title="个人资料" scroll>
      <AvatarEditor avatar={avatar} pickFailure="发送失败，请重试" onChange={saveAvatar} />
      <Card rows>
        <ProfileBar title="昵称" content={nickname || '游客'} onPress={() => setRenaming(true)} />
        <ProfileBar
          title="性别"
          content={genders[defaultGender].genderStr}
          onPress={() => genderPicker.current?.open({ defaultGender, onComplete: saveGender })}
        />
      </Card>
      <Hero style={styles.hero}>
        <Text size={18} serif bold tone="gold">
          出生的时空，蕴藏着人生密码
        </Text>
        <Text tone="second">填写档案，开始探索之旅</Text>
        <Button title="修改档案信息" small onPress={editOwnProfile} style={styles.action} />
      </Hero>
      <ModifyNickname
        isVisible={isRenaming}
        defaultVal={nickname}
        onClose={() => setRenaming(false)}
        onSuccess={onRenamed}
      />
      <GenderPicker ref={genderPicker} />
    </Screen>
  );
}

/**
 * The automatic margin takes up the free height and so pushes the button to the bottom of the
 * card.
 */
const styles = StyleSheet.create({
  hero: { marginTop: space.gap, gap: size(4) },
  action: { marginTop: 'auto' },
});
