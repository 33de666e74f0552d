import { checkPermission } from '#/platform/permissions.web';
import { emit } from '../events';
import { memory } from './memory';

const DURATION = 4000;

/** The session of the banner that is shown, or about to be. */
let shown: { sessionId: string; since: number } | undefined;

const panels = () => import('#/platform/panels');

export async function showBanner(sessionId: string, title: string, body: string) {
  const own = { sessionId, since: Date.now() };
  shown = own;
  if ((await checkPermission('notifications')) !== 'granted') return;
  const system = await panels();
  if (shown !== own || !memory().account) return;
  system.showBanner({
    title,
    body: body.length > 40 ? `${[...body].slice(0, 40).join('')}…` : body,
    duration: DURATION,
    onPress: () => emit('touchReceiveNotification', { nim: '1', sessionId, type: 0 }),
  });
}

/** Takes back the banner of this session; without one, of whichever. */
export function clearBanner(sessionId?: string) {
  if (!shown || (sessionId && shown.sessionId !== sessionId)) return;
  if (Date.now() - shown.since < DURATION) panels().then((system) => system.clearBanner());
  shown = undefined;
}
