import { NativeModules } from 'react-native';
import type { ScriptPackage, UpdateInfo, UpdateService } from './updates';

/** The service's own module in the shell. A build without it has no updates. */
const service: UpdateService | undefined = NativeModules.ScriptUpdateService;

export const updateService: UpdateService = {
  check: async (appKey: string): Promise<UpdateInfo> =>
    service ? service.check(appKey) : { upToDate: true },
  download: (): Promise<ScriptPackage> => service!.download(),
  apply: () => service?.apply(),
};
