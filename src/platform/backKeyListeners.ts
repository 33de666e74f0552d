export type BackKeyListener = () => boolean | undefined;

/** Who is asked earlier, whoever began to listen last. */
const ranks = ['dialog', 'popup', 'page', 'navigator'] as const;
export type BackKeyRank = (typeof ranks)[number];

const listeners: { listener: BackKeyListener; rank: BackKeyRank }[] = [];

export function addBackKeyListener(listener: BackKeyListener, rank: BackKeyRank) {
  const entry = { listener, rank };
  listeners.push(entry);
  return () => {
    const index = listeners.indexOf(entry);
    if (index >= 0) listeners.splice(index, 1);
  };
}

/** Asks one listener after the other, the newest of a rank first, until one answers true. */
export function askBackKeyListeners() {
  const newestFirst = [...listeners].reverse();
  return ranks.some((rank) =>
    newestFirst.some((entry) => entry.rank === rank && entry.listener() === true),
  );
}
