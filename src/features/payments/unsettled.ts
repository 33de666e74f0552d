import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { isRecord, parseJson } from '#/lib/json';
import { getMessage } from '#/lib/messages';
import { waitFor } from '#/lib/timing';
import { currentUser, rememberUser } from '#/session/user';
import { getDataSync, setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';

/** A payment has ended without a word since the start. */
let isUnsure = false;

/** Coins cannot be looked for, but they may have come since their number was asked for. */
export const mustLook = () => isUnsure;

/** The money may have gone, and nobody knows yet whether its goods have come. */
export class Unsettled extends Error {
  constructor(message: string) {
    super(message);
    isUnsure = true;
  }
}

/** For the call that pays: without an answer it may have paid. */
export function unsettle(error: unknown): never {
  throw new Unsettled(getMessage(error));
}

/**
 * The call that pays was refused, which says little: a phone whose connection breaks before the
 * answer sends it again by itself, and the first may have paid.
 */
export class Refused extends Error {}

const KEY = 'LS_UNSETTLED';
/** Whoever has found their goods by themselves since then means new ones. */
const DAY = 86_400_000;

interface Doubt {
  since: number;
  /** What each try left for the look; null where it left nothing. */
  clues: unknown[];
}

/** What a full phone did not store. A lost answer is remembered all the same, until the next start. */
let unstored = '';

/** What may have been paid for. It outlives the application. */
function doubts() {
  const known = parseJson(unstored || getDataSync(KEY));
  const all = (isRecord(known) ? known : {}) as Record<string, Doubt | undefined>;
  const isFresh = (doubt?: Doubt) => doubt && Date.now() - doubt.since < DAY;
  return Object.fromEntries(Object.entries(all).filter(([, doubt]) => isFresh(doubt)));
}

/** It also outlives a logout, so it tells the next user neither words nor names. */
const nameOf = (goods: string) =>
  bytesToHex(sha256(utf8ToBytes(`${currentUser()?.userId} ${goods}`)));

/** Until these goods have been looked for, nobody is short of coins for them. */
export const isInDoubt = (goods: string) => nameOf(goods) in doubts();

/**
 * For goods that can be looked for: nobody pays a second time because an answer got lost, or the
 * application was closed before it came. `goods` names them alike at each try. Belongs inside
 * `payOnce`.
 *
 * `payment` gives nothing when nothing was paid. It begins with whatever may speak against it, such
 * as too few coins: they may have gone for these very goods. What the look will need it gives to
 * `keep`. `find` gives what is there, and rejects while nobody can tell; it calls for the clues of
 * all tries when it needs them, since one may come late.
 */
export async function payUnlessBought<Paid, Clue = never>(
  goods: string,
  payment: (keep: (clue?: Clue) => void) => Promise<Paid>,
  find: (clues: () => (Clue | null)[]) => Promise<Paid | null | undefined>,
): Promise<Paid> {
  const isSameUser = rememberUser();
  const name = nameOf(goods);
  const doubt = () => doubts()[name];

  function write(left?: Doubt) {
    // Whoever logs out meanwhile learns no outcome: for them it stays in doubt.
    if (!isSameUser()) return;
    const text = JSON.stringify({ ...doubts(), [name]: left });
    unstored = setDataSync(KEY, text) ? '' : text;
  }
  async function look() {
    try {
      const found = await find(() => (doubt()?.clues ?? []) as (Clue | null)[]);
      if (found) write();
      return found;
    } catch (error) {
      if (isSameUser()) showToast('还没有收到支付结果，请稍后再试');
      throw error;
    }
  }

  const earlier = doubt();
  const bought = earlier && (await look());
  if (bought) return bought;
  const begin = (clue?: Clue) =>
    write({ since: Date.now(), clues: [...(earlier?.clues ?? []), clue] });
  begin();
  try {
    const paid = await payment((clue) => doubt() && begin(clue));
    write(paid ? undefined : earlier);
    return paid;
  } catch (error) {
    if (error instanceof Unsettled) {
      await waitFor(1500); // The server books a payment a moment after it answers.
      const found = isSameUser() && (await look());
      if (found) return found;
      // After a refusal nobody waits: the next press looks.
    } else if (!(error instanceof Refused)) write(earlier);
    throw error;
  }
}
