/*
 * Joins the shared notification switches to the calls that load and save a counsellor's button
 * states.
 */
import { buttonStateListApi, editButtonStateApi } from '#/api/counsellors';
import { NotifySwitches } from '#/features/settings/NotifySwitches';

export default function NotifyConfig() {
  return <NotifySwitches load={buttonStateListApi} save={editButtonStateApi} />;
}
