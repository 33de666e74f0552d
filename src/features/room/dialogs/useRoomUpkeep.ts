import { useEffect } from 'react';
import { useMusicPlayer } from '#/features/settings/music';
import { isInFront } from '#/platform/appState';
import { runEvery } from '#/platform/backgroundTimer';
import { holdAudio } from '#/platform/heldAudio';
import { keepAwake } from '#/platform/keepAwake';
import { store } from '#/store';
import { RandomMusicPlayer, roomManager } from '../roomManager';

const SEAT_CHECK_EVERY = 60_000;

/** A seat list that got lost must not leave somebody believing that they are still on the link. */
const watchSeat = () =>
  runEvery(SEAT_CHECK_EVERY, () => {
    if (roomManager.roomData.isOnSeat) void roomManager.checkSeats();
  });

/** What must follow the room's state also while its page is closed. */
export function useRoomUpkeep() {
  const room = roomManager.roomData;
  const music = useMusicPlayer();

  const isOnSeat = Boolean(room.isOnSeat);
  useEffect(() => (isOnSeat ? watchSeat() : undefined), [isOnSeat]);

  // The ring belongs to a request for the counsellor, to an invitation for everybody else.
  const ringsFor = roomManager.isHost ? room.zhuDongId : room.showYaoqing;
  useEffect(() => {
    if (!ringsFor) RandomMusicPlayer.stopShangMaiTiXIng();
  }, [ringsFor, room.zhudongyaoqing]);

  const waitsOutside = Boolean(room.isO2O && room.seatMember && roomManager.isWatch && !room.mute);
  useEffect(() => {
    if (!waitsOutside) return;
    void RandomMusicPlayer.play(true);
    return () => void RandomMusicPlayer.stop();
  }, [waitsOutside]);

  const holdsAudio = Boolean(room.closeShengYin);
  useEffect(() => {
    if (!holdsAudio) return;
    const wantsMusic = () => store.getState().music.isPlaying;
    if (wantsMusic()) music.stopMusic();
    const letSleep = keepAwake('live room');
    const letSound = holdAudio();
    return () => {
      letSleep();
      letSound();
      // A live may end while the phone is in a pocket. The music comes with the next look at it.
      if (wantsMusic() && isInFront()) music.playMusic();
    };
  }, [holdsAudio]);
}
