import { reportBuryingPoint } from '#/analytics';
import { navigate } from '#/navigation/service';
import { identityIsTeacher } from '#/session/identity';
import { logger } from '#/shell/logger';
import { NAVIGATION_TYPES } from './navigationTypes';

/** Opens the editor for a list that wants to hear of the post: `handle` is its key on the command bus. */
export function writeFor(params: { type: number; handle: string; topic?: object }) {
  try {
    navigate('PublishAbout', params);
  } catch (error) {
    logger.error('Navigation error:', error);
  }
}

/** A counsellor writes dynamic posts only; everybody else chooses a kind first. */
export function openEditor() {
  if (identityIsTeacher()) navigate('PublishAbout', { type: NAVIGATION_TYPES.UPDATES });
  else navigate('Publish', {});
}

/** What the round button over a feed does. */
export function publish() {
  openEditor();
  reportBuryingPoint('community_publisher_click');
}
