import { get } from './calls';

/** Tells the server that the day's fortune was shared, which unlocks it. */
export const shareLuck = () => get('/lumi-server/lucky/share');
