/*
 * Sends an event to the SDK and, if it is one of the few about posts, also queues it for the
 * backend. The role is checked first, so a counsellor's event reaches neither.
 */
import { identityIsTeacher } from '#/session/identity';
import { getTokenInfo } from '#/session/tokenInfo';
import type { Params } from '#/shell/contract';
import { provide } from '#/shell/owners';
import { getVersionEnv, getVersionInfoSync } from '#/shell/version';
import { sendEvent } from './appLog';
import { uploadEvent } from './uploadQueue';

/** The backend ranks posts by these. */
const serverEvents = new Set([
  'post_card_exposure',
  'post_card_click',
  'post_detail_page_exposure',
]);

/** Reports one event. What counsellors do at work is not measured. */
export function reportBuryingPoint(event: string, params: Params = {}) {
  if (identityIsTeacher()) return;
  sendEvent(event, params);
  if (!serverEvents.has(event)) return;

  // The caller's params come first so that the fields below win; the time is that of the event,
  // not of its upload.
  const record = {
    ...params,
    time_stamp: Date.now(),
    user_id: String(getTokenInfo().userId ?? ''),
    app_version: getVersionEnv(),
    brand_info: getVersionInfoSync().brand,
  };
  uploadEvent({ event, params: JSON.stringify(record) });
}

provide({ reportBuryingPoint });
