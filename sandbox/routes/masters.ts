/*
 * Serves two lists straight from the data: all masters, and the consultants for the requested
 * type.
 */
import { allMasters } from '../data/allMasters';
import { consultantsFor } from '../data/consultants';
import { type Area, get } from '../server/area';

export const masters: Area = {
  routes: [
    get('/mini/queryMaster', () => allMasters),
    get('/lumi-master/counselor/ai/list', ({ query }) => ({ list: consultantsFor(query.type) })),
  ],
};
