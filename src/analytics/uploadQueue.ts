import { actionBuryingPoint, type BuryingPointRecord } from '#/api/analytics';
import { runEvery } from '#/platform/backgroundTimer';

const QUIET = 5000;
const FULL = 10;
const LIMIT = 100;

/** Oldest first. Lost with the process. */
let queue: BuryingPointRecord[] = [];
let inFlight = false;
let stopWaiting = () => {};

const addPoint = (records: BuryingPointRecord[]) => {
  queue = [...queue, ...records].slice(-LIMIT);
};

/** Uploads once no event has come for a while, and at once when many wait. */
function uploadServer() {
  stopWaiting();
  if (queue.length > FULL) {
    void realUpload();
    return;
  }
  stopWaiting = runEvery(QUIET, () => {
    stopWaiting();
    void realUpload();
  });
}

async function realUpload() {
  if (inFlight || !queue.length) return;
  inFlight = true;
  const batch = queue;
  queue = [];
  // The HTTP client has told of the failure already; the records simply go again.
  const arrived = await actionBuryingPoint(batch).catch(() => false);
  if (!arrived) addPoint(batch);
  inFlight = false;
  setTimeout(uploadServer, QUIET);
}

/** Sends an event to our own backend, with the next batch. */
export function uploadEvent(record: BuryingPointRecord) {
  addPoint([record]);
  uploadServer();
}
