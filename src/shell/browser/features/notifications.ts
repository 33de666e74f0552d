/*
 * Shows notifications as a banner in the page, and a tap on one that has an `activityName` sends
 * `touchReceiveNotification` back to the application.
 */
import { checkPermission, requestPermission } from '#/platform/permissions.web';
import type { Params } from '../../contract';
import { emit } from '../events';

const clear = async () => (await import('#/platform/panels')).clearBanner();

export const notifications = {
  async displayNotification({ title, body, duration, activityName }: Params) {
    // Only checks and never asks; without permission the notification is dropped.
    if ((await checkPermission('notifications')) !== 'granted') return;
    const { showBanner } = await import('#/platform/panels');
    // A duration of 0 or no number becomes 4000.
    showBanner({
      title: String(title ?? ''),
      body: String(body ?? ''),
      duration: Number(duration) || 4000,
      onPress: activityName ? () => emit('touchReceiveNotification', { activityName }) : undefined,
    });
  },
  clearNotification() {
    clear();
  },
  clearUserNotifications: clear,
  async requestNotifications() {
    await requestPermission('notifications');
  },
};
