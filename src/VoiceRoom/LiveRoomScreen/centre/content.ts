import type { CachedProfile } from '#/features/chart/request';
import { roomManager } from '#/features/room/roomManager';
import type { CenterData } from '#/features/room/types';
import { cardByNumber, type TarotCard } from '#/features/tarot/deck';

// What lies in the centre was sent by a member: nothing in it is taken on trust.

const listOf = <Item>(sent?: readonly Item[] | null) =>
  Array.isArray(sent) ? (sent as Item[]) : [];

const textOf = (sent: unknown) => (typeof sent === 'string' ? sent : '');

export const isBirthChart = (content: CenterData) => content.tool?.skillNum === 4;

const soundProfiles = new WeakMap<CenterData, CachedProfile[]>();

/** The same list each time, or the charts would load again. */
export function profilesOf(content: CenterData) {
  const profiles =
    soundProfiles.get(content) ??
    listOf(content.dangAn)
      .filter((profile) => ['string', 'number'].includes(typeof profile?.id))
      .map(withoutRecords);
  soundProfiles.set(content, profiles);
  return profiles;
}

/** A record where a text should be can't be drawn. */
const withoutRecords = (profile: CachedProfile) =>
  Object.fromEntries(
    Object.entries(profile).filter(([, value]) => typeof value !== 'object'),
  ) as CachedProfile;

/** Cards that the deck does not know are left out; the others keep their places in the spread. */
export const cardsOf = (sent?: readonly (TarotCard | undefined)[] | null) =>
  listOf(sent).flatMap((given, place) => {
    const card = given && cardByNumber(given.number);
    return card ? [{ card, place }] : [];
  });

export function birthLines(profile: CachedProfile) {
  const { nickname, gender, birthdayStr, birthTimeStr, birthplace, residencePlace } = profile;
  const day = textOf(birthdayStr).replaceAll('-', '/');
  return [
    `${textOf(nickname)} ${gender === 1 ? '男' : '女'} ${day} ${textOf(birthTimeStr)} [公历]`,
    `出生：${textOf(birthplace)}`,
    `现居：${textOf(residencePlace)}`,
  ];
}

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
    data.centerData = undefined;
    data.showZhanKai = undefined;
  });
