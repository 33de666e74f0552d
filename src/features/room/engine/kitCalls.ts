/** The shell calls of the voice-room kit that leave a trail in the room log. */
export const kitCalls: ReadonlySet<string> = new Set(
  `
  isInitialized isLoggedIn addVoiceRoomListener removeVoiceRoomListener
  createRoom getCreateRoomDefaultInfo joinRoom leaveRoom endRoom getRoomInfo getCurrentRoomInfo
  localMember allMemberList kickMemberOut
  getSeatInfo getSeatRequestList submitSeatRequest cancelSeatRequest approveSeatRequest
  rejectSeatRequest sendSeatInvitation acceptSeatInvitation rejectSeatInvitation
  cancelSeatInvitation kickSeat leaveSeat openSeats closeSeats
  muteMyAudio unmuteMyAudio banRemoteAudio unbanRemoteAudio subscribeAllRemoteAudioStreamsparams
  banMemberChat unbanMemberChat getChatBannedMembers
  sendTextMessage sendIMTextMessage sendImageMessage sendBatchGift
  enableAudioVolumeIndication enableEarback disableEarback isEarbackEnable
  adjustRecordingSignalVolume getRecordingSignalVolume
  startAudioMixing pauseAudioMixing resumeAudioMixing stopAudioMixing setAudioMixingVolume
  getAudioMixingVolume playEffect stopEffect pauseEffect resumeEffect stopAllEffect
  setEffectVolume getEffectVolume setPlayingPosition
  startLastmileProbeTest stopLastmileProbeTest authenticate uploadLog
  `
    .trim()
    .split(/\s+/),
);
