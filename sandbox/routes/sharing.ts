import { type Area, get } from '../area';

/** Production counts these; here nothing hangs on them. */
const counted = () => true;

export const sharing: Area = {
  routes: [get('/invite/firstShare', counted), get('/mini/clickShare', counted)],
};
