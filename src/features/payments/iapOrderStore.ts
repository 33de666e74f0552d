import { keyStore } from '#/platform/keyStore';

const defaultBase = 'com.example.myapp.iosOrders';
const INDEX = 'allKeys';

/** The index is written whole: one change at a time, or one would undo the other. */
let lastChange: Promise<unknown> = Promise.resolve();
function change(step: () => Promise<unknown>): Promise<void> {
  const done = lastChange.then(step).then(
    () => {},
    // The store itself names the order, too: this record is there for when it doesn't.
    () => {},
  );
  lastChange = done;
  return done;
}

const writeIndex = (ids: string[], base: string) =>
  keyStore.write(`${base}.${INDEX}`, INDEX, JSON.stringify(ids));

/** Which of the server's orders a purchase in the App Store belongs to, also after a restart. */
export const IapOrderStore = {
  saveData: (transactionId: string, orderNumber: string, base = defaultBase) =>
    change(async () => {
      await keyStore.write(`${base}.${transactionId}`, transactionId, orderNumber);
      const ids = await IapOrderStore._getStoredKeys(base);
      await writeIndex(ids.includes(transactionId) ? ids : [...ids, transactionId], base);
    }),

  /** Rejects when the key store cannot be read now: that is not the same as no order. */
  readData: (transactionId: string, base = defaultBase) =>
    keyStore.read(`${base}.${transactionId}`, transactionId),

  deleteData: (transactionId: string, base = defaultBase) =>
    change(async () => {
      await keyStore.remove(`${base}.${transactionId}`, transactionId);
      const ids = await IapOrderStore._getStoredKeys(base);
      await writeIndex(
        ids.filter((id) => id !== transactionId),
        base,
      );
    }),

  async deleteAllData(base = defaultBase) {
    for (const id of await IapOrderStore._getStoredKeys(base)) {
      await IapOrderStore.deleteData(id, base);
    }
  },

  async _getStoredKeys(base = defaultBase): Promise<string[]> {
    try {
      return JSON.parse((await keyStore.read(`${base}.${INDEX}`, INDEX)) || '[]');
    } catch {
      return [];
    }
  },
};
