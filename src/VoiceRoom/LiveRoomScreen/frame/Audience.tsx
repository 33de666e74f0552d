/*
 * Draws the row of faces in the room's header. The accounts and their order come from
 * `audienceAccounts`, and each is turned into a member before it is drawn. A sibling of the list
 * shares its ref and moves it back to the first face when the number of chat messages changes. A
 * tap on a face ends in the room manager, by one of two ways that depend on whether the member is
 * masked.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ANONYMOUS_NAME, MemberAvatar } from '#/features/room/MemberAvatar';
import { getMemberByAccount, roomManager } from '#/features/room/roomManager';
import { SoundBars } from '#/features/room/SoundBars';
import type { RoomMember } from '#/features/room/types';
import { useMessages } from '#/features/room/useMessages';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { canLookUp } from '../chat/taps';
import { SHADE } from '../glass';
import { isO2OMember } from '../seats/occupant';
import { audienceAccounts } from './audienceAccounts';

/** Who is in the room; the counsellor can look the others up. */
export function Audience() {
  const list = useRef<FlatList<RoomMember>>(null);
  // An account for which no member is found adds nothing, so the row has no gaps and each item has
  // an account to serve as its key.
  const members = audienceAccounts().flatMap((account) => getMemberByAccount(account) ?? []);

  return (
    <View style={styles.space}>
      <FlatList
        ref={list}
        horizontal
        data={members}
        keyExtractor={({ account }) => account}
        renderItem={({ item }) => <Listener member={item} />}
        initialNumToRender={6}
        windowSize={7}
        showsHorizontalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.row}
      />
      <BackToStart list={list} />
    </View>
  );
}

/** Follows the chat in the place of the row, whose faces would all be drawn again for each line. */
function BackToStart({ list }: { list: RefObject<FlatList | null> }) {
  const { length } = useMessages();
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: true });
  }, [length]);
  return null;
}

function Listener({ member: { account, name, avatar } }: { member: RoomMember }) {
  const anonymous = isO2OMember(account);
  const face = (
    <View>
      <MemberAvatar avatar={avatar} anonymous={anonymous} size={26} />
      {account === roomManager.roomData.seatMember?.account && (
        <View style={[StyleSheet.absoluteFill, styles.speaking]}>
          <SoundBars color="#FFFFFF" height={11} />
        </View>
      )}
    </View>
  );
  // A listener gets plain faces without a touch target, and so does the counsellor for their own.
  if (!canLookUp(account)) return face;

  function open() {
    // A masked member's own window stays closed, since it would tell who they are; the room data
    // gets the account and a flag instead. The label above keeps the name back too.
    if (!anonymous) return void roomManager.openUserWindow({ yxUserId: account });
    roomManager.update(() => ({ jinYan: account, jinYanNiMing: true }));
  }
  return (
    <Touch label={anonymous ? ANONYMOUS_NAME : name} onPress={open} style={styles.target}>
      {face}
    </Touch>
  );
}

/**
 * The list is at most `size(78) + 4` wide: three faces of 26 and the two gaps of 2 between them.
 */
const styles = StyleSheet.create({
  space: { flex: 1, minWidth: size(62), alignItems: 'flex-end', paddingHorizontal: size(4) },
  // Three whole faces, where the counsellor's name leaves room for them.
  list: { width: '100%', maxWidth: size(78) + 4, height: touch, flexGrow: 0 },
  row: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: 2 },
  target: { minHeight: touch, justifyContent: 'center' },
  speaking: {
    borderRadius: size(13),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SHADE,
  },
});
