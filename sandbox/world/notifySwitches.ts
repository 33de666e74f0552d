/*
 * Lists notification switches with their states and changes one of them; both functions work on
 * the record of states that the caller passes in.
 */
import type { NotifySwitchItem } from '#/api/counsellors';
import type { notifyIcons } from '../pictures/notifyIcons';
import { type Call, refuse } from '../server/area';

export interface NotifySwitch extends Pick<NotifySwitchItem, 'title' | 'describe'> {
  id: number;
  icon: keyof typeof notifyIcons;
}

/** By the switch's id: 1 on, 2 off. One that was never touched is on. */
type States = Record<string, number>;

export const switchesOf = (switches: NotifySwitch[], states: States): NotifySwitchItem[] =>
  switches.map(({ icon, ...row }) => ({
    ...row,
    pic: `/pictures/notify/${icon}.svg`,
    buttonState: states[row.id] ?? 1,
  }));

export function flipSwitch(switches: NotifySwitch[], states: States, query: Call['query']) {
  const { id } = switches.find(({ id }) => String(id) === query.id) ?? refuse('开关不存在');
  // Both checks come before the write, so a refused id or state leaves the record as it was.
  if (query.states !== '1' && query.states !== '2') refuse('开关状态不正确');
  states[id] = Number(query.states);
  return true;
}
