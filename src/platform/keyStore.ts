import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** The device's store for secrets: texts by name, under the name of a service. It may be locked. */
export const keyStore = {
  read: (service: string, name: string) => getItemAsync(name, { keychainService: service }),
  write: (service: string, name: string, text: string) =>
    setItemAsync(name, text, { keychainService: service }),
  remove: (service: string, name: string) => deleteItemAsync(name, { keychainService: service }),
};
