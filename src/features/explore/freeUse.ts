import { freeState } from '#/api/masters';

/** Which readings cost the user nothing; undefined when the server does not say. */
export async function loadFreeUse() {
  const reply = await freeState().catch(() => undefined);
  if (!reply?.success || !reply.content) return;
  const { taLuoFreeFrequency, starDiskFreeFrequency } = reply.content;
  return { tarot: Boolean(taLuoFreeFrequency), astrolabe: Boolean(starDiskFreeFrequency) };
}
