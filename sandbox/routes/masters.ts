import { type Area, get } from '../area';
import { birthMasters } from '../data/birthMasters';
import { chartMasters } from '../data/chartMasters';
import { consultantsFor } from '../data/consultants';
import { tarotMasters } from '../data/masters';

export const masters: Area = {
  routes: [
    get('/mini/queryMaster', () =>
      [tarotMasters, chartMasters, birthMasters].flatMap(Object.values),
    ),
    get('/lumi-master/counselor/ai/list', ({ query }) => ({ list: consultantsFor(query.type) })),
  ],
};
