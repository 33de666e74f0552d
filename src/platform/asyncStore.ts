import AsyncStorage from '@react-native-async-storage/async-storage';

/** Keeps texts by name between starts, apart from the shell's own store. */
export const asyncStore = {
  read: (name: string) => AsyncStorage.getItem(name),
  write: (name: string, text: string) => AsyncStorage.setItem(name, text),
  remove: (name: string) => AsyncStorage.removeItem(name),
};
