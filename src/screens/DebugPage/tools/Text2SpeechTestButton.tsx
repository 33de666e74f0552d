/*
 * Offers a button for each popup of a voice question and a preview of the question's material.
 * Some popups are opened by a direct call, while the others follow from changing the status of the
 * order in the room. Those, and opening the preview, need an order to exist first, which the voice
 * delivery panel can create. The order is shared with that panel through `roomManager`, not copied
 * here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MicroProduct } from '#/api/live';
import { matchingManager } from '#/features/matching/matchingManager';
import { QuestionMaterialDisplay } from '#/features/matching/material/QuestionMaterialDisplay';
import { currentOrder } from '#/features/matching/order';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import LogUtils from '#/shell/logUtils';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { night, radius } from '#/ui/tokens';
import { Buttons, DebugButton, Panel } from '../widgets';
import {
  guarded,
  tryBroadcasterOffline,
  tryInsufficientTime,
  useOrderPopups,
  useRoomChanges,
} from './popups';
import type { Time } from './testOrders';

const TAG = 'Text2SpeechTestButton';
const log = (text: string) => LogUtils.print(TAG, text);
/**
 * The same nickname appears in the popup and in the note on its button.
 */
const host = { nickname: settings.DEBUG_MATCH_NICKNAME, avatar: settings.DEBUG_MATCH_AVATAR };

/**
 * Tells the user what is missing as well as answering, so callers simply return on false.
 */
function hasOrder() {
  if (!currentOrder()) showToast('请先使用语音交付测试工具创建测试订单');
  return Boolean(currentOrder());
}

/** In place, so that the order panel's copy follows. */
const changeOrder = (fields: Partial<MicroProduct>) =>
  roomManager.update((data) => void Object.assign(data.currentMicrophoneProduct ?? {}, fields));

/** A popup that the order's status brings up. */
const byStatus = (name: string, logged: string, status: number, time: Time) =>
  guarded(TAG, `测试${name}失败:`, () => {
    // Without an order the test stops here, and the success toast below is not shown.
    if (!hasOrder()) return;
    log(`测试${logged} - 修改为status=${status}`);
    // The status and its time are changed in one update, so watchers do not see the new status
    // without its time. For example, (2, 'answerEndTime') sets status 2 and stamps `answerEndTime`
    // with the present moment.
    changeOrder({ status, [time]: Date.now() });
    showToast(`${name}已显示`);
  });

/**
 * This popup needs no order: it is called directly with the live id and host from the settings.
 */
const testMatchSuccessModal = guarded(TAG, '测试匹配成功弹窗失败:', () => {
  log('测试匹配成功弹窗');
  matchingManager.showMatchSuccessModalForTest(settings.DEBUG_MATCH_LIVE_ID, host);
  showToast('匹配成功弹窗已显示 - 真实数据测试');
});
const testAnswerCompleteModal = byStatus('解答完成弹窗', '解答完成弹窗', 2, 'answerEndTime');
/**
 * The same popup as for status 2, reached at the end of the follow-up answer, hence the other time
 * field.
 */
const testAnswerCompleteModalStatus5 = byStatus(
  '解答完成弹窗(状态5)',
  '解答完成弹窗',
  5,
  'appendAnswerEndTime',
);
/**
 * The helper shows its own toast, either that the popup is up or the text passed in when the room
 * has registered no handler.
 */
const testBroadcasterOfflineModal = guarded(TAG, '测试主播掉线弹窗失败:', () => {
  log('测试主播掉线处理弹窗');
  tryBroadcasterOffline('掉线弹窗测试方法未就绪');
});
const testInsufficientTimeModal = guarded(TAG, '测试时长不足弹窗失败:', () => {
  log('测试时长不足提示弹窗');
  tryInsufficientTime();
});
const testUserFollowUpCompleteModal = byStatus(
  '用户追问完成弹窗',
  '用户追问完成弹窗',
  4,
  'appendAskEndTime',
);

/**
 * Title, note and handler of each button. The title is also the React key, so it must be unique.
 * `as const` keeps the rows as tuples, so the handler's type is not merged with that of the texts.
 */
const tests = [
  ['匹配成功弹窗', `真实数据测试 - ${host.nickname}老师直播间`, testMatchSuccessModal],
  ['解答完成弹窗', '消息驱动 (status=2)', testAnswerCompleteModal],
  ['解答完成弹窗(状态5)', '消息驱动 (status=5)', testAnswerCompleteModalStatus5],
  ['主播掉线弹窗', '直接弹出', testBroadcasterOfflineModal],
  ['时长不足弹窗', '咨询师侧', testInsufficientTimeModal],
  ['追问完成弹窗', '咨询师侧 (status=4)', testUserFollowUpCompleteModal],
] as const;

/** Brings up the popups of a question that is answered by voice, one by one. */
export function Text2SpeechTestButton() {
  useOrderPopups();
  // Needed because the tests change the order in place, which by itself gives React no reason to
  // draw again.
  useRoomChanges();
  const [showsMaterial, setShowsMaterial] = useState(false);
  function toggleQuestionMaterial() {
    // Hiding needs no order and leaves the order as the preview set it.
    if (showsMaterial) return setShowsMaterial(false);
    if (!hasOrder()) return;
    // The preview puts the order back into status 1 and dates the answer 60,000 ms back, as if it
    // had begun a minute ago.
    changeOrder({ status: 1, answerStartTime: Date.now() - 60_000 });
    setShowsMaterial(true);
  }

  return (
    <Panel title="🧪 Text2Speech 测试工具">
      <Text tone="second">测试6个弹窗</Text>
      <Text size={12} tone="danger">
        ⚠️ 使用前请先在语音交付测试工具中创建测试订单
      </Text>
      <Text tone="second">🎯 弹窗测试</Text>
      {tests.map(([title, note, test]) => (
        <Buttons key={title}>
          <DebugButton title={title} note={note} variant="secondary" onPress={test} />
        </Buttons>
      ))}
      <Text tone="second">🎨 组件样式预览</Text>
      <Buttons>
        <DebugButton
          title="问题材料展示组件"
          note={showsMaterial ? '点击隐藏' : '点击显示'}
          variant={showsMaterial ? 'primary' : 'secondary'}
          onPress={toggleQuestionMaterial}
        />
      </Buttons>
      {showsMaterial && (
        <Theme mode="night">
          <View style={styles.preview}>
            <QuestionMaterialDisplay />
          </View>
        </Theme>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  preview: {
    height: size(320),
    padding: size(8),
    borderRadius: radius.card,
    backgroundColor: night.raised,
  },
});
