import { recordCall, serviceAnswer } from './browser/calls';
import type { UpdateService } from './updates';

/** A browser always has the newest script, unless `phone.answer('updateCheck', …)` says otherwise. */
export const updateService: UpdateService = {
  check: (appKey) => serviceAnswer('updateCheck', { appKey }, { upToDate: true }),
  download: () => serviceAnswer('updateDownload', {}, { digest: '', signature: '' }),
  apply: () => recordCall('updateApply', {}),
};
