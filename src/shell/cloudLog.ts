/*
 * Defines the shape of a log batch and posts it as JSON to the log service, with the topic in the
 * address. The batch is recorded before the request, so also when the upload fails.
 */
import { LOGGER_TOPIC_ID } from './environment';
import { recordServiceCall } from './serviceCalls';
import { settings } from './settings';

export interface RemoteLogEntry {
  contents: {
    /** Empty when nobody is logged in. */
    userId: string;
    logLevel: string;
    page: '';
    message: string;
    /** The shell's record of application and device, as JSON. */
    deviceInformation: string;
  };
  /** Milliseconds since 1970. */
  time: number;
}

export interface RemoteLogBatch {
  logs: RemoteLogEntry[];
  source: '';
}

export async function uploadToCloudLog(batch: RemoteLogBatch) {
  recordServiceCall('cloudLog', batch);
  const reply = await fetch(`${settings.CLOUD_LOG_HOST}/tracklog?topic_id=${LOGGER_TOPIC_ID}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'x-cls-add-source': '1' },
    body: JSON.stringify(batch),
  });
  // fetch resolves on 4xx and 5xx as well, so a refused batch becomes an error only here.
  if (!reply.ok) throw new Error(`The log service answered ${reply.status}`);
}
