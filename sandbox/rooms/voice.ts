import type { Member, Room } from './room';

/** 100 ms of 16 kHz mono PCM. */
const FRAME_BYTES = 3200;

const isSpeaking = (member: Member) => member.seat !== undefined && member.isAudioOn;

/** An anonymous link stays between the two on the seats, whoever else would like to hear it. */
const hears = (room: Room, listener: Member, speaker: Member) =>
  listener !== speaker && (!room.isAnonymous || listener.seat !== undefined);

/** 0 to 100, as the ear has it: a quiet voice still moves the bar. */
function levelOf(frame: Buffer) {
  let peak = 0;
  for (let at = 0; at < frame.length; at += 2)
    peak = Math.max(peak, Math.abs(frame.readInt16LE(at)));
  return Math.round(100 * Math.sqrt(peak / 32_768));
}

/** Passes a frame on, behind one sample that is the number of the speaker's seat. */
export function passAudio(room: Room, speaker: Member, frame: Buffer) {
  if (!isSpeaking(speaker) || frame.length !== FRAME_BYTES) return;
  speaker.level = Math.max(speaker.level, levelOf(frame));
  const marked = Buffer.concat([Buffer.from([speaker.seat!, 0]), frame]);
  for (const listener of room.members) {
    if (hears(room, listener, speaker)) listener.peer.sendAudio?.(marked);
  }
}

/** Once a second. Silence is reported once, so that the bars come down. */
export function reportLevels(room: Room) {
  const seated = room.members.filter(({ seat }) => seat);
  for (const member of seated) if (!isSpeaking(member)) member.level = 0;
  const isLoud = seated.some(({ level }) => level > 0);

  for (const listener of isLoud || room.wasLoud ? room.members : []) {
    if (listener.seat) {
      const own = { volume: listener.level, vadFlag: listener.level > 10 };
      room.tell('onRtcLocalAudioVolumeIndication', own, [listener]);
    }
    const volumes = seated
      .filter((speaker) => hears(room, listener, speaker))
      .map(({ account, level }) => ({ userUuid: account, volume: level }));
    if (volumes.length === 0) continue;
    const totalVolume = Math.max(...volumes.map(({ volume }) => volume));
    room.tell('onRtcRemoteAudioVolumeIndication', { volumes, totalVolume }, [listener]);
  }

  room.wasLoud = isLoud;
  for (const member of seated) member.level = 0;
}

/** A line on this machine is always good: there is news only when the people change. */
export function reportNetwork(room: Room) {
  if (!room.hasChanged) return;
  room.hasChanged = false;
  for (const listener of room.members) {
    const statsArray = room.members
      .filter((member) => member.seat || member === listener)
      .map(({ account }) => ({ userUuid: account, upStatus: 1, downStatus: 1 }));
    room.tell('onNetworkQuality', { statsArray }, [listener]);
  }
}
