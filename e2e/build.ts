import { buildWeb } from '../scripts/web.mjs';

/** Journeys always see the present sources; an unchanged application isn't built again. */
export default () => buildWeb({ onStart: () => console.log('Building the application …') });
