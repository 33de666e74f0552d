/*
 * Turns the platform's word on the microphone into a plain yes or no: `granted` alone gives true,
 * while another status or a thrown error gives false.
 */
import { checkPermission, requestPermission } from '#/platform/permissions';
import { logger } from '#/shell/logger';

/** Neither fails: what cannot be found out counts as not granted. */
export const MicrophonePermissionHelper = {
  async checkMicrophonePermission() {
    try {
      // Awaited inside the `try`, or a rejection would pass the `catch` by.
      return (await checkPermission('microphone')) === 'granted';
    } catch (error) {
      console.error('Failed to check microphone permission:', error);
      return false;
    }
  },

  async requestMicrophonePermission() {
    try {
      const status = await requestPermission('microphone');
      logger.info(`[语聊房]请求麦克风权限：${status}`);
      return status === 'granted';
    } catch (error) {
      console.error('Failed to request microphone permission:', error);
      return false;
    }
  },
};
