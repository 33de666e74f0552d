/*
 * Shows the phone number that is already bound, masked until the user asks for it. One flag picks
 * between the masked and the full text, and the press below the number flips it and changes its
 * own wording along with it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { obfuscateString } from '#/lib/texts';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { ImgSquare } from '#/ui/ImgSquare';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { space, touch } from '#/ui/tokens';

export function BoundNumber({ avatar, phone }: { avatar: string; phone: string }) {
  // Starts masked with each mount, so a number left in full isn't shown so the next time.
  const [isFull, setFull] = useState(false);
  return (
    <Screen>
      <View style={styles.content}>
        <View style={styles.picture}>
          <StarRing size={size(176)} style={styles.ring} />
          <ImgSquare
            source={RoomUtils.getAvatar(avatar)}
            size={size(80)}
            style={{ borderRadius: size(40) }}
          />
        </View>
        <Text tone="second">您当前已绑定手机号</Text>
        <Text size={28} number>
          {isFull ? phone : obfuscateString(phone)}
        </Text>
        <Touch onPress={() => setFull(!isFull)} style={styles.toggle}>
          <Text tone="action">{isFull ? '隐藏' : '显示'}</Text>
        </Touch>
      </View>
    </Screen>
  );
}

/**
 * The ring is absolute and as large as its box, so it takes no room and the avatar stays centred
 * on it, with (176 - 80) / 2 = 48 on each side.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingHorizontal: space.margin, paddingTop: size(24) },
  picture: {
    width: size(176),
    height: size(176),
    marginBottom: size(8),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', opacity: 0.6 },
  toggle: { minWidth: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
});
