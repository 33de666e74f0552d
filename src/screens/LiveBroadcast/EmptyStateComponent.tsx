/*
 * Draws the empty state of a list in one of two forms. When a filter left nothing, it shows a
 * fixed sentence and a button that clears the filter; otherwise it shows a title and a subtitle,
 * which the caller may replace.
 */
import FunnelX from 'lucide-react-native/icons/funnel-x';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { ink } from './look';

interface Props extends Pick<ComponentProps<typeof EmptyContent>, 'icon' | 'emptyStyle'> {
  /** It is a filter that leaves nothing. */
  isSearch?: boolean;
  /**
   * Has no effect while isSearch is true, and neither has subTitle.
   */
  title?: string;
  subTitle?: string;
  /**
   * Reached only through the clearing button, which is drawn only when isSearch is true.
   */
  onReset?: () => void;
}

export const EmptyStateComponent = ({
  isSearch = false,
  title = '当前暂无咨询师开播',
  subTitle = '立即预约1v1咨询，专业解读随时在线！',
  onReset,
  ...picture
}: Props) => (
  <EmptyContent {...picture}>
    <Text size={16} bold center style={styles.title}>
      {isSearch ? '暂未筛选到符合的内容' : title}
    </Text>
    {isSearch ? (
      <Touch onPress={onReset} style={styles.reset}>
        <FunnelX size={size(15)} color={day.action} strokeWidth={2} />
        <Text bold tone="action">
          清空筛选条件
        </Text>
      </Touch>
    ) : (
      <Text center style={styles.subTitle}>
        {subTitle}
      </Text>
    )}
  </EmptyContent>
);

const styles = StyleSheet.create({
  title: { marginTop: size(12), color: ink.quiet },
  subTitle: { marginTop: size(4), color: ink.faint },
  reset: { minHeight: touch, flexDirection: 'row', alignItems: 'center', gap: size(4) },
});
