/*
 * Plays a face check: after the camera permission the person picks the outcome in a panel, and the
 * record for it is the answer.
 */
import { requestPermission } from '#/platform/permissions.web';

/**
 * The keys are the values of the choices below, so a choice finds its answer directly. A cancelled
 * check has no `jsonData`.
 */
const outcomes = {
  passed: { errorCode: 0, errorMsg: '', jsonData: { algorithm_base_resp: { status_code: 0 } } },
  failed: {
    errorCode: -1,
    errorMsg: '人脸比对未通过',
    jsonData: { algorithm_base_resp: { status_code: 210_201 } },
  },
  cancelled: { errorCode: -2, errorMsg: '已取消认证' },
};

export async function startFaceLive() {
  if ((await requestPermission('camera')) !== 'granted') {
    return { errorCode: -3003, errorMsg: '未获得相机权限' };
  }
  const { ask } = await import('#/platform/panels');
  const choice = await ask<keyof typeof outcomes>({
    title: '人脸识别',
    text: '这里不会打开相机，也不会采集人脸信息',
    choices: [
      { text: '识别通过', value: 'passed' },
      { text: '识别失败', value: 'failed', look: 'danger' },
      { text: '取消', value: 'cancelled', look: 'quiet' },
    ],
    back: { value: 'cancelled' },
    sheet: true,
  });
  return outcomes[choice];
}
