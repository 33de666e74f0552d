/*
 * Draws a member's text, arrival or departure with a badge that counts earlier links. The list
 * reads the card from the cache through cardOf and passes it in. If it is missing, an effect here
 * asks for it and then flushes the room, so that the card can arrive as a prop on a later render.
 * An anonymous sender is left out at both steps, so no card is shown or requested for them.
 */
import MicVocal from 'lucide-react-native/icons/mic-vocal';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { counselorUserInfo } from '#/api/counsellors';
import { userConvertYx } from '#/api/live';
import { ANONYMOUS_NAME } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import type { RoomMessage } from '#/features/room/types';
import { size } from '#/platform/windowSize';
import { type CounselorUserCard, cacheManager } from '#/session/cacheManager';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Bubble, Name } from './Bubble';

/** The counsellor's card of a message's sender, if it is here. The anonymous guest never has one. */
export const cardOf = ({ fromNick, fromUserUuid = '' }: RoomMessage) =>
  fromNick === ANONYMOUS_NAME
    ? undefined
    : cacheManager.userUserInfo[cacheManager.yx2user[fromUserUuid] ?? ''];

async function loadCard(account: string) {
  // The message knows only the chat account, while cards are cached under the user id, so the id
  // has to be found first.
  const { userId } = await userConvertYx(account);
  // Another line of the same sender may have brought the card already; then the second request is
  // skipped.
  if (!cacheManager.userUserInfo[userId]) await counselorUserInfo(userId);
  roomManager.flush();
}

interface Props {
  message: RoomMessage;
  name: string;
  text: string;
  card?: CounselorUserCard;
  /** An arrival or departure: the name runs straight into the text. */
  isAuto: boolean;
  onPress: () => void;
}

/** A member's line as the counsellor sees it: with how often that member has linked before. */
export function JoinWithHeader({ message, name, text, card, isAuto, onPress }: Props) {
  // Undefined for the anonymous guest, which keeps the effect from requesting a card.
  const account = message.fromNick === ANONYMOUS_NAME ? undefined : message.fromUserUuid;
  useEffect(() => {
    // Without the card the line only lacks its badge.
    if (account && !card) loadCard(account).catch(() => {});
  }, [account, card]);

  const withMe = card?.microphoneTimesWithMe;
  // Links with this counsellor go first, and a 0 there falls back to the platform's total. With 0
  // and 12 the badge reads 平台 12 and is 60 + 2 * 7 = 74 wide; with 3 and 12 it reads 连我 3 and is
  // 67 wide. When both are 0 or missing there is no badge, and Bubble ignores the width.
  const count = withMe || card?.microphoneTimes;
  return (
    <Bubble
      badge={count ? <Links count={count} withMe={Boolean(withMe)} /> : undefined}
      badgeWidth={60 + String(count).length * 7}
      onPress={onPress}
    >
      <Name text={isAuto ? name : `${name}: `} plain />
      {text}
    </Bubble>
  );
}

/**
 * The caption and the colour both follow withMe, so they agree on which of the two counts is
 * shown.
 */
const Links = ({ count, withMe }: { count: number; withMe: boolean }) => (
  <View style={[styles.badge, withMe ? styles.withMe : styles.platform]}>
    <MicVocal size={size(12)} color="#FFF" strokeWidth={2} />
    <Text size={12} tone="onAction" style={styles.label}>
      {withMe ? '连我' : '平台'}
    </Text>
    <View style={styles.divider} />
    <Text size={12} tone="onAction" style={styles.label}>
      {count}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(3),
    borderRadius: size(9),
  },
  withMe: gradient('linear-gradient(90deg, #FF88C0, #BB64B3)'),
  platform: gradient('linear-gradient(90deg, #6336D2, #282AA2)'),
  label: { fontWeight: '700' },
  divider: { width: 1, height: size(10), backgroundColor: '#FFFFFF33' },
});
