import { type Area, get } from '../server/area';

/** Production counts it; here nothing hangs on it. */
const counted = () => true;

export const sharing: Area = {
  routes: [get('/mini/clickShare', counted)],
};
