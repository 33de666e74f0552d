import { getVersionInfoSync } from './version';

/** The maker of the phone in small letters, "iphone" or "huawei" for example; empty when unknown. */
export const getDeviceBrand = () => getVersionInfoSync().brand?.toLowerCase() ?? '';
