/*
 * Lets the counsellor edit a room's title, tag, announcement and background, then hands the result
 * to `GoLive`. What shows is the merged `settings` from `useRoomSettings`, and edits go back
 * through `change`. One `editing` value names the open editor, so two are not open at once. On
 * submit, `create` closes the editor, gets complete settings where it can, and passes them on
 * together with `onlySaveConfig`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import Image from 'lucide-react-native/icons/image';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { RoomSettings } from '#/api/live';
import { RoomBackdrop } from '#/features/room/RoomBackdrop';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Screen, TitleBar } from '#/ui/Screen';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { fade, night, space } from '#/ui/tokens';
import { ChooseBackgroundImage } from './ChooseBackgroundImage';
import { GoLive } from './goLive';
import { InfoCard } from './InfoCard';
import { ModifyAnnouncement } from './ModifyAnnouncement';
import { TagPicker } from './TagPicker';
import { useRoomSettings } from './useRoomSettings';

type Params = { CreateRoomPage?: { onlySaveConfig?: boolean } };

/** The counsellor prepares a room and opens it, or with `onlySaveConfig` keeps it for later. */
export default function CreateRoomPage() {
  // Opened without params, the page starts a live rather than saving.
  const onlySaveConfig = useRoute<RouteProp<Params>>().params?.onlySaveConfig ?? false;
  const navigation = useNavigation();
  // The initialiser runs once, so one `GoLive` serves the page through its redraws. It gets a
  // function, not a value, because focus has to be read when it is asked for, not when the page
  // opened.
  const [goLive] = useState(() => new GoLive(() => navigation.isFocused()));
  const [editing, setEditing] = useState<'title' | 'tag' | 'announcement' | 'background'>();
  // A slow answer takes no half-written announcement away.
  const { settings, change, complete } = useRoomSettings(() => setEditing((open) => open ?? 'tag'));

  // Without an argument this closes whatever is open. The keyboard goes down for everything but
  // the title, the one field typed on the page itself.
  function edit(what?: typeof editing) {
    if (what !== 'title') Keyboard.dismiss();
    setEditing(what);
  }
  const done = () => edit();
  // For editors that finish with one answer. The background calls `change` alone, so its chooser
  // stays open after a pick until `onClose`.
  const take = (made: Partial<RoomSettings>) => {
    change(made);
    done();
  };
  const create = async () => {
    done();
    // Without a title or a tag there is no wait for the server: the settings go to `goLive.create`
    // as they stand.
    const isReady = settings.title && settings.labelOfLive;
    // `complete` may have to load again, and gives undefined when that fails. Starting a live then
    // falls back to the `settings` on the page, while saving stops at the toast below.
    const whole = isReady ? await complete() : settings;
    // A room can begin with the usual settings; saved, they would replace the counsellor's own.
    if (whole || !onlySaveConfig) return goLive.create(whole ?? settings, onlySaveConfig);
    // The wait may outlast the visit, so the toast appears only if the counsellor is still on this
    // page.
    if (navigation.isFocused()) showToast('没有读取到您原来的设置，请稍后再试');
  };

  const actions = (
    <View style={styles.actions}>
      <Touch onPress={() => edit('background')} style={styles.background}>
        <Image size={size(18)} color={night.text} strokeWidth={1.6} />
        <Text>背景设置</Text>
      </Touch>
      <Button
        title={onlySaveConfig ? '保存设置' : '开始直播'}
        onPress={create}
        style={[styles.submit, !settings.title && styles.pale]}
      />
    </View>
  );

  return (
    <Screen mode="night" backdrop={<RoomBackdrop uri={settings.backgroundUrl} />} bottom={actions}>
      {editing === 'title' && <TapOutside onPress={done} />}
      <TitleBar title="" />
      <InfoCard
        settings={settings}
        isEditing={editing === 'title'}
        onEditing={(isEditing) => edit(isEditing ? 'title' : undefined)}
        onTitle={(title) => change({ title })}
        onTag={() => edit('tag')}
        onAnnouncement={() => edit('announcement')}
      />
      <Theme mode="day">
        <ChooseBackgroundImage
          isVisible={editing === 'background'}
          currBgImgUrl={settings.backgroundUrl}
          bgImgUrlList={settings.backgroundUrls}
          onClose={done}
          onSuccess={(index) => change({ backgroundUrl: settings.backgroundUrls[index] })}
        />
        <ModifyAnnouncement
          isVisible={editing === 'announcement'}
          defaultVal={settings.announcementText}
          onClose={done}
          onSuccess={(announcementText) => take({ announcementText })}
        />
        <TagPicker
          isVisible={editing === 'tag'}
          defaultTag={settings.labelOfLive}
          onClose={done}
          onSuccess={(labelOfLive) => take({ labelOfLive })}
        />
      </Theme>
    </Screen>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', gap: space.gap },
  background: {
    height: size(48),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    paddingHorizontal: size(18),
    borderRadius: size(24),
    backgroundColor: fade(night.onAction, 0.14),
  },
  submit: { flex: 1 },
  pale: { opacity: 0.5 },
});
