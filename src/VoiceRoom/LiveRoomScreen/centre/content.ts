/*
 * Tells what lies in the centre of the room apart by object identity, words a shared birth
 * profile, and writes to or clears the centre in the room's data.
 */
import { roomManager } from '#/features/room/roomManager';
import type { CenterData, SharedProfile } from '#/features/room/types';

export const isBirthChart = (content: CenterData) => content.tool?.skillNum === 4;

export function birthLines(profile: SharedProfile) {
  const { nickname = '', gender, birthdayStr = '', birthTimeStr = '', birthplace } = profile;
  const day = birthdayStr.replaceAll('-', '/');
  return [
    `${nickname} ${gender === 1 ? '男' : '女'} ${day} ${birthTimeStr} [公历]`,
    `出生：${birthplace ?? ''}`,
    `现居：${profile.residencePlace ?? ''}`,
  ];
}

/**
 * Weak keys let a number go once its content object is gone. An equal copy of a content is another
 * key and gets the next number.
 */
const keys = new WeakMap<CenterData, number>();
let lastKey = 0;

export function keyOf(content: CenterData) {
  if (!keys.has(content)) keys.set(content, ++lastKey);
  return keys.get(content);
}

/** Hands a chart's picture to the centre, unless something else lies there by now. */
export function keepPicture(content: CenterData, picture?: string) {
  if (!picture || roomManager.roomData.centerData !== content) return;
  content.base64Uri = picture;
  roomManager.flush();
}

export const closeCentre = () =>
  roomManager.update((data) => {
    // Both fields go in one update.
    data.centerData = undefined;
    data.showZhanKai = undefined;
  });
