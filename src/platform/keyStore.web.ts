/*
 * Keeps texts in localStorage, with the phone's name leading each key so that phones in one
 * browser stay apart.
 */
import { phoneName } from './device.web';

/**
 * Phone `a`, service `s` and name `n` give `a/keys/s/n`.
 */
const keyOf = (service: string, name: string) => `${phoneName}/keys/${service}/${name}`;

export const keyStore = {
  read: async (service: string, name: string) => localStorage.getItem(keyOf(service, name)),
  write: async (service: string, name: string, text: string) =>
    localStorage.setItem(keyOf(service, name), text),
  remove: async (service: string, name: string) => localStorage.removeItem(keyOf(service, name)),
};
