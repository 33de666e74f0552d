/*
 * Stacks the parts of the room's page, with the messages and the menu taking the height that the
 * others leave. The drawer comes after the page and outside its padding, so it can cover the whole
 * width.
 */
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { size } from '#/platform/windowSize';
import { BottomNavBarPlaceholder, TopStatusBarPlaceholder } from '#/ui/safeArea';
import { CollapsibleMenu } from '../chat/CollapsibleMenu';
import { MessageList } from '../chat/MessageList';
import { RoomChat } from '../chat/RoomChat';
import { BaseConsultSession } from '../seats/BaseConsultSession';
import { HeaderList } from './HeaderList';
import { RoomStatus } from './RoomStatus';
import { SlidingDrawer } from './SlidingDrawer';

/** The room's page, from top to bottom. */
export function RoomScreen({ roomData }: { roomData: RoomData }) {
  // Until there is a live record, or while the room is hidden, none of the parts is mounted. The
  // header's focus effect and back key therefore don't run either.
  if (!roomData.roomInfo?.liveRecord || roomData.hideRoom) return <View />;
  return (
    <>
      <View style={styles.page}>
        <TopStatusBarPlaceholder useIos />
        <HeaderList />
        <RoomStatus />
        <BaseConsultSession />
        <View style={styles.talk}>
          <MessageList />
          <CollapsibleMenu isExpanded={roomManager.roomData.isMenuExpend} />
        </View>
        <RoomChat />
        <BottomNavBarPlaceholder useIos />
      </View>
      <SlidingDrawer />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: size(6) },
  talk: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-end' },
});
