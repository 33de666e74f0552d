import { getMessage } from '#/lib/messages';
import { waitFor } from '#/lib/timing';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';

/** A payment has ended without a word since the start. */
let isUnsure = false;

/** Until the goods have been looked for, nobody is short of coins. */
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

async function look<Paid>(find: () => Promise<Paid>) {
  try {
    return await find();
  } catch (error) {
    showToast('还没有收到支付结果，请稍后再试');
    throw error;
  }
}

/**
 * For goods that can be looked for: nobody pays a second time because an answer got lost. `find`
 * gives what is there, and rejects while nobody can tell. `payment` begins with whatever may speak
 * against it, such as too few coins: they may have gone for these very goods. Belongs inside `payOnce`.
 */
export async function payUnlessBought<Paid>(
  payment: () => Promise<Paid>,
  find: () => Promise<Paid | undefined>,
): Promise<Paid> {
  const isSameUser = rememberUser();
  const bought = isUnsure && (await look(find));
  if (bought) return bought;
  try {
    return await payment();
  } catch (error) {
    if (!(error instanceof Unsettled)) throw error;
    await waitFor(1500); // The server books a payment a moment after it answers.
    const found = isSameUser() && (await look(find));
    if (found) return found;
    throw error;
  }
}
