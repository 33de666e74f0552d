/*
 * Creates, advances and clears a made-up voice order by hand. Orders and steps come from
 * `testOrders`, and `write` puts the result into both the room and this panel's state. Other parts
 * that watch the room then react as they would to any change of its order. A status can only be
 * set once an order exists, but the steps may be pressed in any sequence.
 */
import { useState } from 'react';
import type { MicroProduct } from '#/api/live';
import { currentOrder } from '#/features/matching/order';
import { roomManager } from '#/features/room/roomManager';
import { alert } from '#/platform/alert';
import LogUtils from '#/shell/logUtils';
import { showToast } from '#/shell/toast';
import { Text } from '#/ui/Text';
import { Buttons, DebugButton, Panel } from '../widgets';
import {
  guarded,
  tryBroadcasterOffline,
  tryInsufficientTime,
  useOrderPopups,
  useRoomChanges,
} from './popups';
import { atStep, othersTestOrder, type Step, statusText, steps, testOrder } from './testOrders';

const TAG = 'VoiceDeliveryTestButton';
const log = (...items: unknown[]) => LogUtils.print(TAG, ...items);
/**
 * Used for the log alone: "answerEndTime" becomes "answer_end_time".
 */
const snakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/**
 * Needs no order, unlike the status buttons; the helper reports whether the popup could be shown.
 */
const testInsufficientTimeModal = guarded(TAG, '测试时长不足弹窗失败', () => {
  log('测试时长不足弹窗');
  tryInsufficientTime();
});

const testBroadcasterOffline = guarded(TAG, '测试主播掉线弹窗失败', () => {
  log('测试主播掉线弹窗');
  tryBroadcasterOffline('主播掉线弹窗测试方法未就绪');
});

/** Writes a made-up order into this phone's room state, and moves it on by hand. */
export function VoiceDeliveryTestButton() {
  useOrderPopups();
  useRoomChanges();
  /** The very record that the room holds, until somebody puts another one there. */
  const [copy, setCopy] = useState(currentOrder);
  // Room and panel must receive the same object. The other test panel changes the room's order in
  // place, and a separate copy here would go on showing the old status. Passing undefined clears
  // both.
  function write(order: MicroProduct | undefined) {
    roomManager.set({ currentMicrophoneProduct: order });
    setCopy(order);
  }
  // Both ids are logged side by side to show why an order does or does not count as the user's
  // own. The current id is undefined while the room has no user.
  const people = ({ userInfo }: MicroProduct) => ({
    currentUserId: roomManager.user?.userId,
    orderUserId: userInfo.userId,
  });

  function createTestOrder() {
    const order = testOrder();
    // The role decides who holds the order: for a teacher `testOrder` makes up a stranger,
    // otherwise the current user is the holder. The toast below states which it was.
    const isHost = roomManager.identityIsTeacher();
    write(order);
    showToast(`测试订单已创建 - ${isHost ? '其他用户为持单用户' : '当前用户为持单用户'}`);
    const willShowModal = roomManager.isCurrentUserOrderHolder(order);
    log('创建测试订单', { isHost, ...people(order), willShowModal });
  }

  function createOthersTestOrder() {
    const order = othersTestOrder();
    write(order);
    showToast('别人的测试订单已创建 - 当前用户不是持单用户');
    // Asked of the room as a check on the made-up holder, whereas `willShowModal` beside it is a
    // fixed value and not a result.
    const isCurrentUserOrder = roomManager.isCurrentUserOrderHolder(order);
    log('创建别人的测试订单', { ...people(order), isCurrentUserOrder, willShowModal: false });
  }

  function clearTestOrder() {
    write(undefined);
    showToast('测试订单已清除');
    log('清除测试订单');
  }

  function setStatus(step: Step) {
    // There is nothing to advance without an order, so no status can be set before one is created
    // or found in the room.
    if (!copy) return showToast('请先创建测试订单');
    // `atStep` returns a new object, so the previous record keeps its status and times.
    const order = atStep(copy, step);
    write(order);
    // A step without its own toast falls back to its label: step 2 shows "Status: 2 - 咨询师完成解答
    // (隐藏计时器)".
    showToast(`Status: ${step.status} - ${step.toast ?? step.label}`);
    // Lists the fields that the step has stamped; those it removed are not logged.
    const set = Object.fromEntries(step.sets.map((time) => [snakeCase(time), order[time]]));
    // Steps 1 to 4 log only their times. The last one also logs the holder and whether the user is
    // on a seat.
    if (step.status < 5) return log(`Status ${step.status}`, set);
    log('Status 5 - 订单完成', {
      ...set,
      userId: order.userInfo.userId,
      isCurrentUser: roomManager.isCurrentUserOrderHolder(order),
      isOnSeat: roomManager.roomData.isOnSeat,
    });
  }

  // Reads the panel's copy, which is the room's own record unless another one was put there since.
  const showCurrentStatus = () =>
    copy ? alert('当前订单状态', statusText(copy)) : alert('当前状态', '无语音交付订单');

  return (
    <Panel title="🎤 语音交付测试工具">
      <Text tone="second">订单管理</Text>
      <Buttons>
        <DebugButton title="创建测试订单" onPress={createTestOrder} />
        <DebugButton title="清除订单" variant="danger" onPress={clearTestOrder} />
        <DebugButton title="创建别人的订单" variant="secondary" onPress={createOthersTestOrder} />
      </Buttons>
      <Text tone="second">状态切换</Text>
      <Buttons>
        {steps.map((step) => (
          <DebugButton
            key={step.status}
            title={`Status ${step.status}`}
            note={step.name}
            variant="secondary"
            onPress={() => setStatus(step)}
          />
        ))}
      </Buttons>
      <Text tone="second">弹窗测试</Text>
      <Buttons>
        <DebugButton
          title="测试时长不足弹窗"
          variant="secondary"
          onPress={testInsufficientTimeModal}
        />
        <DebugButton
          title="测试主播掉线弹窗"
          variant="secondary"
          onPress={testBroadcasterOffline}
        />
        <DebugButton title="📊 查看当前状态" onPress={showCurrentStatus} />
      </Buttons>
      {copy && (
        <Text size={12} tone="second" center>
          {`当前: Status ${copy.status} | ID: ${copy.questionId.slice(-6)}`}
        </Text>
      )}
    </Panel>
  );
}
