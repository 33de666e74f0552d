/*
 * Controls the shared question sender and shows its state next to that of the grab queue. Both
 * live outside React, so the panel polls them with `read` and draws from the latest snapshot.
 * Button presses act on the sender or the queue directly, and their effect appears with the next
 * tick, up to a second later.
 */
import { useEffect, useState } from 'react';
import { microQuestionModalManager as queue } from '#/features/matching/counsellor/grabQueue';
import { noOrder } from '#/features/matching/order';
import { roomManager } from '#/features/room/roomManager';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Text } from '#/ui/Text';
import { confirm } from '../confirm';
import { Buttons, DebugButton, DebugItem, Panel } from '../widgets';
import { useOrderPopups } from './popups';
import { testMicroQuestionSender as sender } from './testMicroQuestionSender';

/**
 * A won question takes precedence over one still being grabbed. Only the end of the id is shown:
 * "test_question_1700000000000_12" gives "000_12".
 */
function grabText() {
  const won = queue.getGrabbedSuccessQuestionId();
  const grabbing = queue.getGrabbingQuestionId();
  if (won) return `✅ 抢单成功 ${won.slice(-6)}`;
  return grabbing ? `🔄 正在抢单 ${grabbing.slice(-6)}` : '🟢 无抢单';
}

const read = () => ({
  ...sender.getStatus(),
  ids: queue.getAllQuestions().map(({ question }) => question.questionId),
  remaining: queue.getCurrentQuestionRemainingTime(),
  grab: grabText(),
});

/**
 * Stands in until the first tick, a second after mounting. The counter begins at 1 because it
 * numbers the next message, so the panel shows 1 - 1 = 0 sent.
 */
const unread: ReturnType<typeof read> = {
  isRunning: false,
  questionCounter: 1,
  ids: [],
  remaining: 0,
  grab: '🟢 无抢单',
};

function sendOne() {
  // Starting sends one question at once and the next would follow after 10 seconds, so stopping
  // after 100 ms leaves a single one.
  sender.startSending();
  // It outlives the panel, or the sender would run on.
  setTimeout(() => sender.stopSending(), 100);
}

const clearAll = () => confirm('确认清空', '确定要清空所有抢单消息吗？', () => queue.hideModal());

const resetGrab = () =>
  confirm('重置抢单状态', '确定要重置抢单状态吗？重置后可以继续抢其他订单。', () => {
    // The grab state sits in two places: the room's order and the queue's id of the question being
    // grabbed. Both are cleared, so that neither keeps the old order alive.
    roomManager.set(noOrder);
    queue.clearGrabbingQuestion();
    showToast('抢单状态已重置');
  });

/** Starts and stops made-up questions, and looks into the grab queue once a second. */
export function TestMicroQuestionButton() {
  useOrderPopups();
  const [{ isRunning, questionCounter, ids, remaining, grab }, setSeen] = useState(unread);
  useEffect(() => {
    const timer = setInterval(() => setSeen(read()), 1000);
    // This ends only the polling; a running sender goes on without the panel.
    return () => clearInterval(timer);
  }, []);

  return (
    <Panel title="🎤 抢单消息测试工具">
      <Text tone="second">
        {[
          `状态: ${isRunning ? '🟢 运行中' : '🔴 已停止'}`,
          `已发送: ${questionCounter - 1} 个消息`,
          `队列中: ${ids.length} 个问题`,
          `当前剩余: ${remaining}秒`,
          `抢单状态: ${grab}`,
        ].join('\n')}
      </Text>
      <Buttons>
        <DebugButton
          title={isRunning ? '停止自动发送' : '开始自动发送'}
          onPress={() => (isRunning ? sender.stopSending() : sender.startSending())}
        />
        <DebugButton title="发送单个消息" variant="secondary" onPress={sendOne} />
        <DebugButton title="清空所有消息" variant="danger" onPress={clearAll} />
        <DebugButton title="重置抢单状态" variant="secondary" onPress={resetGrab} />
      </Buttons>
      {ids.length > 0 && <Text tone="second">当前队列中的问题:</Text>}
      {ids.map((id, index) => (
        <DebugItem
          key={id}
          title={`${index + 1}. ${id}`}
          rightComponent={
            <Button small look="outline" title="移除" onPress={() => sender.sendCloseMessage(id)} />
          }
        />
      ))}
    </Panel>
  );
}
