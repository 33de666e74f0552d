import { type RemoteLogBatch, uploadToCloudLog } from './cloudLog';
import { ENV, IS_OPEN_LOG } from './environment';
import { toLogText } from './mask';
import { mdRNEventEmitter } from './nativeModule';
import { owners } from './owners';
import { getVersionInfoSync } from './version';

type LogLevel = 'debug' | 'info' | 'warn' | 'error';

/** An entry of the shell's log file. */
export type ShellLogEntry = {
  logMessage: string;
  logLevel: (typeof shellLevels)[keyof typeof shellLevels];
  logPlatform: 1;
  tag: string;
};

const shellLevels = { error: 1, debug: 2, warn: 3 } as const;

const BATCH_SIZE = 51;
let openBatch: RemoteLogBatch | undefined;
let deviceInformation: string | undefined;

/** Adds one entry to the remote log. A full batch leaves when the next entry arrives. */
function addLogs({ logLevel, message }: { logLevel: LogLevel; message: unknown }) {
  deviceInformation ??= JSON.stringify(getVersionInfoSync());
  const entry = {
    contents: {
      userId: String(owners.currentUser().userId ?? ''),
      logLevel,
      page: '' as const,
      message: typeof message === 'string' ? message : toLogText(message),
      deviceInformation,
    },
    time: Date.now(),
  };

  if (openBatch && openBatch.logs.length < BATCH_SIZE) {
    openBatch.logs.push(entry);
    return;
  }
  // A batch that does not arrive is given up: logs must never pile up or disturb anybody.
  if (openBatch) uploadToCloudLog(openBatch).catch(() => {});
  openBatch = { logs: [entry], source: '' };
}

/** For an entry that has to arrive: sends all that waits. Rejects when it does not get there. */
async function sendNow() {
  const batch = openBatch;
  openBatch = undefined;
  if (batch) await uploadToCloudLog(batch);
}

/** Writes to the shell's log file. A failure goes to the remote log only, or it would feed itself. */
export async function writeAppLogger(entry: ShellLogEntry) {
  try {
    await mdRNEventEmitter.nativeMethod('writeLog', entry);
  } catch (error) {
    addLogs({ logLevel: 'error', message: ['Error calling writeAppLogger:', error] });
    throw error;
  }
}

function uploadAppLog(logMessage: string, logLevel: ShellLogEntry['logLevel'], tag: string) {
  // Its failure is in the remote log by then.
  writeAppLogger({ logMessage, logLevel, logPlatform: 1, tag: `[${tag}]` }).catch(() => {});
}

function log(level: LogLevel, args: unknown[]) {
  const message = toLogText(args);
  if (ENV === 'prod' && level !== 'info') uploadAppLog(message, shellLevels[level], level);
  addLogs({ logLevel: level, message });
}

/** The application's general log. */
export const logger = {
  debug: (...args: unknown[]) => log('debug', args),
  info: (...args: unknown[]) => log('info', args),
  warn: (...args: unknown[]) => log('warn', args),
  error: (...args: unknown[]) => {
    if (IS_OPEN_LOG) console.error(...args);
    log('error', args);
  },
  addLogs,
  sendNow,
  uploadAppLog,
};
