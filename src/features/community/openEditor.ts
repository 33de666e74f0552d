import { reportBuryingPoint } from '#/analytics';
import { navigate } from '#/navigation/service';
import { identityIsTeacher } from '#/session/identity';
import { NAVIGATION_TYPES } from './navigationTypes';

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
