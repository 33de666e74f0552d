/*
 * Acknowledges device, tracking and sharing calls with fixed replies; only activation gives a new
 * value, the next id.
 */
import { type Area, get, post } from '../server/area';

export const device: Area = {
  routes: [
    post('/api/device/activation', ({ state }) => ({ deviceId: state.nextId() })),
    post('/caid/get', () => ({ caid: 'sandbox' })),
    post('/tracklog', () => true),
    post('/open-apis/bot/v2/hook/:token', () => true),
    post('/api/user/action/burying/point', () => true),
    get('/mini/share', () => true),
  ],
};
