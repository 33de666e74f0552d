import { NativeModules } from 'react-native';
import { recordServiceCall } from '#/shell/serviceCalls';

/**
 * The native module of an outside service, by method name. What a phone lacks does nothing; a
 * browser has none of it and lists the calls as "Module.method".
 */
export const nativeSdk =
  (name: string) =>
  (method: string, ...args: unknown[]): unknown => {
    recordServiceCall(`${name}.${method}`, args);
    return NativeModules[name]?.[method]?.(...args);
  };
