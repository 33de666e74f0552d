/*
 * Connects the shared notification switches to the calls that load and save them, and reports each
 * saved switch by its title.
 */
import { reportBuryingPoint } from '#/analytics';
import { buttonStateListApi, editButtonStateApi } from '#/api/notifications';
import { NotifySwitches } from '#/features/settings/NotifySwitches';

export default function NotifyConfig() {
  return (
    <NotifySwitches
      load={buttonStateListApi}
      save={editButtonStateApi}
      onSaved={({ title }) => reportBuryingPoint('notice_click', { name: title })}
    />
  );
}
