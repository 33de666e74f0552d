/*
 * Stands in for the system settings in a browser: it lists the permissions with their states,
 * flips the one that is tapped, and asks again until the answer is empty.
 */
import {
  checkPermission,
  type PermissionName,
  permissionLabels,
  setPermission,
} from './permissions.web';

const names = Object.keys(permissionLabels) as PermissionName[];

const isAllowed = async (name: PermissionName) =>
  ['granted', 'limited'].includes(await checkPermission(name));

export async function openSettings(): Promise<void> {
  const { ask } = await import('./panels');
  let chosen: PermissionName | undefined;
  do {
    // Read anew in every round, so that the notes show what the last tap changed.
    const rows = await Promise.all(
      names.map(async (name) => ({
        text: permissionLabels[name],
        note: (await isAllowed(name)) ? '已允许' : '未允许',
        value: name,
      })),
    );
    chosen = await ask<PermissionName | undefined>({
      title: '系统设置',
      text: '轻触一项，允许或收回',
      rows,
      choices: [{ text: '返回应用', value: undefined, look: 'strong' }],
      back: { value: undefined },
    });
    // A limited permission counts as allowed, so a tap blocks it; whatever is not allowed becomes
    // granted.
    if (chosen) setPermission(chosen, (await isAllowed(chosen)) ? 'blocked' : 'granted');
  } while (chosen);
  // Coming back from the settings brings the application to the front again.
  document.dispatchEvent(new Event('visibilitychange'));
}
