/*
 * Keeps texts in the browser's localStorage, each under a key that begins with the phone's name.
 */
import { phoneName } from './device.web';

const keyOf = (name: string) => `${phoneName}/async/${name}`;

export const asyncStore = {
  read: async (name: string) => localStorage.getItem(keyOf(name)),
  write: async (name: string, text: string) => localStorage.setItem(keyOf(name), text),
  remove: async (name: string) => localStorage.removeItem(keyOf(name)),
};
