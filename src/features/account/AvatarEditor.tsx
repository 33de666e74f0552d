/*
 * Shows the user's picture as one large button and replaces it through chooseAvatar. A press
 * starts the choice, a spinner covers the picture during the upload, and the new address goes to
 * the owner by onChange. The component keeps no copy of it: the picture changes only when the
 * owner passes a new `avatar`.
 */
import Camera from 'lucide-react-native/icons/camera';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import { chooseAvatar } from './chooseAvatar';

interface Props {
  avatar?: string | null;
  /** What to say when the album gives no picture. */
  pickFailure: string;
  /** With the address of a picture that is uploaded and fit to be seen. */
  onChange: (avatar: string) => void;
}

/** The head of a page of personal data. */
export function AvatarEditor({ avatar, pickFailure, onChange }: Props) {
  const [isUploading, setUploading] = useState(false);
  // handleAvatarClick reads onChange from here after its wait, not at the moment of the press.
  const owner = useSteady({ onChange });

  async function handleAvatarClick() {
    // The callback, not the press, switches the spinner on, so none shows before chooseAvatar
    // calls it.
    const chosen = await chooseAvatar(pickFailure, () => setUploading(true));
    // This comes before the test of `chosen`: a choice that yields nothing must also free the
    // button, which is disabled while isUploading holds.
    setUploading(false);
    if (chosen) owner.onChange(chosen);
  }

  return (
    <Touch
      label="点击修改头像"
      onPress={handleAvatarClick}
      disabled={isUploading}
      style={styles.head}
    >
      <View>
        <Avatar uri={RoomUtils.getAvatar(avatar)} size={80} round />
        {isUploading && <ActivityIndicator color={day.onAction} style={styles.veil} />}
        <View style={styles.badge}>
          <Camera size={size(13)} color={day.onAction} />
        </View>
      </View>
      <Text size={12} tone="second">
        点击修改头像
      </Text>
    </Touch>
  );
}

/**
 * The veil's radius of 40 is half of the avatar's 80, so the shade is a circle like the picture.
 */
const styles = StyleSheet.create({
  head: { alignSelf: 'center', alignItems: 'center', gap: size(10), padding: size(20) },
  veil: { ...StyleSheet.absoluteFill, borderRadius: size(40), backgroundColor: '#00000066' },
  badge: {
    position: 'absolute',
    right: size(-2),
    bottom: size(-2),
    padding: size(5),
    borderRadius: size(14),
    borderWidth: 2,
    borderColor: day.page,
    backgroundColor: day.action,
  },
});
