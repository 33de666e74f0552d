import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import type { RoomData } from '#/features/room/types';
import { RoomUtils } from '#/navigation/roomUtils';
import { Picture } from '#/platform/picture';
import { settings } from '#/shell/settings';
import { useBackKey } from '#/ui/hooks/useBackKey';
import { PageLayer } from '#/ui/PageLayer';
import { Screen } from '#/ui/Screen';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { Loading } from '#/ui/states';
import { Theme } from '#/ui/theme';
import { CentreBox, CentreBoxClose } from './centre/CentreBox';
import { ChartPage } from './centre/ChartPage';
import { Pager } from './frame/Pager';
import { RoomScreen } from './frame/RoomScreen';
import { RoomModal } from './popups/RoomModal';

const oneToOneBackground = `${settings.PICTURE_HOST}/live/bg/bg-1v1.jpeg`;

/** The live room that `roomManager` holds: the room's page, and to its left what is shared in it. */
export default function TwoScreenViewPager() {
  const roomData = useBoundRoom();
  const { roomInfo, isO2O, seatMember, centerData } = roomManager.roomData;
  const isFocused = useIsFocused();
  // Nothing waits any more on a page that slides away after its room.
  if (!roomInfo) return isFocused ? <Entering /> : <View style={styles.screen} />;

  const background = isO2O && seatMember ? oneToOneBackground : roomInfo.liveRecord?.backgroundUrl;
  return (
    <Theme mode="night">
      <StatusBar barStyle="light-content" />
      <ScreenshotView captureKey={CaptureKeys.room} style={styles.screen}>
        <PageLayer>
          {background ? <Picture uri={background} fit="cover" /> : null}
          <CentreBox />
          <Pager
            chartPage={<ChartPage content={centerData} />}
            roomPage={<RoomScreen roomData={roomData} />}
          />
          <CentreBoxClose />
          <RoomModal />
        </PageLayer>
      </ScreenshotView>
    </Theme>
  );
}

function leave() {
  void roomManager.exitRoom().then(roomManager.checkLive);
  RoomUtils.removeRoom();
}

/** The kit or the network may be slow. */
function Entering() {
  useBackKey(leave);
  return (
    <Screen title="" mode="night" onBack={leave}>
      <Loading />
    </Screen>
  );
}

/** Draws the screen at every change of the room. While it is closed, the floating window shows. */
function useBoundRoom() {
  const [roomData, setRoomData] = useState<RoomData>(roomManager.roomData);
  useEffect(() => {
    roomManager.setStatus = setRoomData;
    if (roomManager.roomInfo) roomManager.roomData.isShowFloat = false;
    roomManager.flush();
    return () => {
      // A newer screen shows the room by now: it keeps its binding, and no window floats over it.
      if (roomManager.setStatus !== setRoomData) return;
      roomManager.setStatus = undefined;
      roomManager.flush();
    };
  }, []);
  return roomData;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#272741' },
});
