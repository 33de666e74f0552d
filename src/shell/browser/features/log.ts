/*
 * Keeps a dated log in memory, at most 5000 lines with the oldest dropped first; a reload empties
 * it.
 */
import type { Params } from '../../contract';

/** The shell's log file. */
export const logLines: string[] = [];

function write(line: string) {
  logLines.push(`${new Date().toISOString()} ${line}`);
  if (logLines.length > 5000) logLines.shift();
}

const levels: Record<string, string> = { 1: 'error', 2: 'debug', 3: 'warn' };

export const log = {
  // A level other than 1, 2 or 3 is written as it came.
  writeLog: ({ logLevel, tag, logMessage }: Params) =>
    write(`${levels[String(logLevel)] ?? logLevel} [${tag}] ${logMessage}`),
  voiceRoomLog: ({ log }: Params) => write(String(log)),
  uploadNativeLogWithResolve: () => write('uploaded'),
};
