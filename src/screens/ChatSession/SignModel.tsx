/*
 * Shows the chat time that is left in a sheet, with tasks that earn more and a button that buys
 * more. The parent owns the sheet's visibility, so both sharing and buying first ask it to close
 * the sheet and then go on. Sharing opens a popup through a ref and buying navigates to the pay
 * page.
 */
import type { LucideIcon } from 'lucide-react-native';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Gift from 'lucide-react-native/icons/gift';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { PopupType, SharePopup, type SharePopupHandle } from '#/features/sharing/SharePopup';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { day, radius, space } from '#/ui/tokens';

interface Props {
  /** From `formatTime`. */
  residueTimesStr?: string;
  isVisibleShareModel?: boolean;
  /**
   * Called with false only. Without it the sheet cannot close itself, yet sharing and buying still
   * go on.
   */
  setIsVisibleShareModel?(isVisible: boolean): void;
}

/** The minutes that are left, and the ways to more of them. */
export function SignModel({
  residueTimesStr = '',
  isVisibleShareModel = false,
  setIsVisibleShareModel,
}: Props) {
  // Null until the popup has mounted, hence the `?.` in `share`.
  const sharePopup = useRef<SharePopupHandle>(null);
  const { onEvaluateInit } = useEvaluate();
  const close = () => setIsVisibleShareModel?.(false);

  function share() {
    close();
    // Handed to the popup and not run here, so opening the popup alone starts no evaluation.
    const onShare = () => onEvaluateInit(EvaluateType.HealShare);
    sharePopup.current?.show({ type: PopupType.LINK, onShare });
  }

  // The parent holds the visible flag. Without `close` it would still be true when the user comes
  // back from the pay page to a parent that stayed mounted.
  function buy() {
    close();
    // The pay page gets this fixed text in the field where a chat passes its healer's nickname.
    navigate('ChatPay', { nickname: '签到' });
  }

  return (
    <>
      <Sheet
        visible={isVisibleShareModel}
        onClose={close}
        title={`剩余聊天时长：${residueTimesStr}`}
        backdropOpacity={0.5}
        bottom={<Button title="购买时长" onPress={buy} />}
      >
        <Task icon={CalendarCheck} title="每日登录" reward="当日免费时长增加5分钟">
          <View style={[styles.end, styles.done]}>
            <Text tone="third">已完成</Text>
          </View>
        </Task>
        <Task icon={Gift} title="分享给好友" reward="每位好友注册成功获得5分钟">
          <Button small title="分享" onPress={share} style={styles.end} />
        </Task>
      </Sheet>
      {/* Beside the sheet, which closes when this opens. */}
      <SharePopup ref={sharePopup} />
    </>
  );
}

interface TaskProps {
  icon: LucideIcon;
  title: string;
  reward: string;
  /**
   * What stands at the right of the row. The callers give it the `end` width, so that the label
   * and the button line up.
   */
  children: ReactNode;
}

/**
 * `words` takes the width that is left over, which pushes the children to the right edge however
 * short the texts are.
 */
const Task = ({ icon: Icon, title, reward, children }: TaskProps) => (
  <View style={styles.task}>
    <View style={styles.icon}>
      <Icon size={size(22)} color={day.action} strokeWidth={1.8} />
    </View>
    <View style={styles.words}>
      <Text size={16} bold>
        {title}
      </Text>
      <Text size={12} tone="second">
        {reward}
      </Text>
    </View>
    {children}
  </View>
);

/**
 * `done` makes a pill: its radius of 16 is half its height of 32.
 */
const styles = StyleSheet.create({
  task: { flexDirection: 'row', alignItems: 'center', gap: space.gap, paddingVertical: size(12) },
  icon: { padding: size(11), borderRadius: radius.card, backgroundColor: day.chosen },
  words: { flex: 1 },
  end: { width: size(72) },
  done: {
    height: size(32),
    borderRadius: size(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: day.field,
  },
});
