/**
 * Every method the shell answers, by the way it is called:
 * `asked` resolves a record, `parsed` a record whose `rtcResult` is JSON text,
 * `instant` answers at once in `result`, `instantParsed` the same with JSON text,
 * `own` are functions of the shell module itself.
 */
const names = {
  asked: `
    initSdk getCurrentNetworkState didLoadSplashPage getCAID getIDFA getIDFV getOa getImei
    currentRoutePage requestAppReview openAppStoreForRating sayHello
    oneClickPreGetPhone oneClickLoginAuth wxLogin appleIDLogin isWXAppInstalledWithResolve
    openVerifyCodeView loginSuccessNotification loginOutNotification
    wxPay alipayPay share saveImg
    displayNotification clearUserNotifications requestNotifications
    writeLog uploadNativeLogWithResolve
    imInit imLogin imLogout openImSessionPage imFetchInfoRespose imOnSessionPage imLeaveSessionPage
    imOnP2PMessagingPage imLeaveP2PMessagingPage imDestroyP2PMessagingPage imSwitchToTab
    fetchHistoryMessage sendOrderInfo setNewMessageCommunity updateABTestSwitch foldKeyboardFocus
    roomInitialize loginRoom logoutRoom joinRoom leaveRoom endRoom submitSeatRequest
    cancelSeatRequest approveSeatRequest rejectSeatRequest sendSeatInvitation acceptSeatInvitation
    rejectSeatInvitation cancelSeatInvitation kickSeat leaveSeat openSeats closeSeats kickMemberOut
    muteMyAudio unmuteMyAudio banRemoteAudio unbanRemoteAudio banMemberChat unbanMemberChat
    sendTextMessage sendIMTextMessage sendBatchGift authenticate uploadLog startFaceLive
    startRecording pauseRecording resumeRecording stopRecording`,
  parsed: `
    createRoom getCreateRoomDefaultInfo getRoomInfo getSeatInfo getSeatRequestList
    getAudioBannedMembers getChatBannedMembers sendImageMessage`,
  instant: `
    attributionToken getUa exitApp installAPK clearNotification voiceRoomLog isImLogin
    setPrivateChatPermission common_expressions saveRemark refresh_send_count
    isInitialized isLoggedIn addVoiceRoomListener removeVoiceRoomListener localMember allMemberList
    subscribeAllRemoteAudioStreamsparams enableAudioVolumeIndication
    enableEarback disableEarback isEarbackEnable adjustRecordingSignalVolume
    getRecordingSignalVolume startAudioMixing pauseAudioMixing resumeAudioMixing stopAudioMixing
    playEffect stopEffect`,
  instantParsed: `
    getCurrentRoomInfo setAudioMixingVolume getAudioMixingVolume pauseEffect resumeEffect
    stopAllEffect setEffectVolume getEffectVolume setPlayingPosition startLastmileProbeTest
    stopLastmileProbeTest`,
  own: `
    getAppParameter writeString readString writeInt readInt writeDouble readDouble showToast
    imSwitchToTabSync`,
};

/**
 * Taken from the keys of `names`, so a new group there becomes a new form without a second list to
 * keep in step.
 */
export type CallForm = keyof typeof names;

/**
 * Looks up the form by a method's name: "createRoom" gives "parsed", "isLoggedIn" gives "instant",
 * and a name that is not listed gives undefined. The lists are split at any run of spaces or line
 * breaks, so their layout is free; without `trim` the line break at the start of each text would
 * add an empty name. A name must stand in one group only, since the map keeps the last form it is
 * given, in the order of the groups. The keys are plain strings, so the compiler does not notice a
 * misspelt name.
 */
export const shellMethods: ReadonlyMap<string, CallForm> = new Map(
  (Object.keys(names) as CallForm[]).flatMap((form) =>
    names[form]
      .trim()
      .split(/\s+/)
      .map((name) => [name, form] as const),
  ),
);
