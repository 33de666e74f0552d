import { queryUserRightV2, type UserRight } from '#/api/masters';
import { askAnew } from '#/lib/askAnew';

const MINUTES = 3;
const MEMBERSHIP = 5;

/** One that left before a purchase was booked does not know of it. */
const askForRights = askAnew(queryUserRightV2);

/** The server has not said what the user has, but why not. Of a lost reply the client tells them. */
export class Refusal extends Error {}

async function rights() {
  const { success, content, errorMsg } = await askForRights();
  if (!success) throw new Refusal(errorMsg ?? '');
  return content ?? [];
}

/** How many questions the user has for this master. */
export const singleEquity = async (masterId: number) =>
  (await rights()).find(({ masterInfoId }) => masterInfoId === masterId)?.rightNum ?? 0;

export const isCueMember = (right: UserRight | undefined, now: number) =>
  !!right?.endTime && right.endTime > now && right.endTime !== right.startTime;

interface Equity {
  /** By master: `117Num`. */
  [count: `${number}Num`]: number;
  /** Minutes with a healer, those of a running membership included. */
  residueMin: number;
  cueMember: boolean;
}

export async function allEquity(): Promise<Equity> {
  const list = await rights();
  const now = Date.now();
  const membership = list.find(({ rightType }) => rightType === MEMBERSHIP);
  const minutes = list.find(({ rightType }) => rightType === MINUTES);
  const cueMember = isCueMember(membership, now);
  const asMember = cueMember ? Math.ceil(((membership?.endTime ?? now) - now) / 60_000) : 0;
  return {
    ...Object.fromEntries(list.map((right) => [`${right.masterInfoId}Num`, right.rightNum])),
    cueMember,
    residueMin: minutes ? minutes.rightNum + asMember : 0,
  };
}
