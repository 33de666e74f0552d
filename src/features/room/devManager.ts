import { FunctionUtils } from '#/navigation/functionUtils';

export const DEV_MANAGER_INVOKE = 'Dev_Manager_invoke';

/** Quality levels as the kit reports them; 1 is good. */
export interface NetworkEntry {
  upStatus?: number;
  downStatus?: number;
}

/** Of the user, and of the other party of the link. */
export interface NetworkStatus {
  me?: NetworkEntry;
  other?: NetworkEntry;
}

/** Feeds the network overlay that developers see. */
export const devManager = {
  update(stats: NetworkStatus) {
    FunctionUtils.invoke(DEV_MANAGER_INVOKE, stats);
  },
};
