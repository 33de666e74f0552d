/*
 * Draws the panels of the invitation page: tasks with their rewards, the steps of an invitation,
 * and the records of past ones. They hold no state; the data and the share callback come in as
 * props. The panels share one frame, a card in the day theme, and take their direct colours from
 * the `day` tokens to match it.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Gift from 'lucide-react-native/icons/gift';
import Send from 'lucide-react-native/icons/send';
import UserPlus from 'lucide-react-native/icons/user-plus';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InviteRecord, InviteTask } from '#/api/invitations';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, fade, space } from '#/ui/tokens';

/**
 * Sets the day theme itself, so a panel can stand on a page of another theme without its texts
 * taking over that page's colours.
 */
const Panel = ({ children }: { children: ReactNode }) => (
  <Theme mode="day">
    <Card style={styles.panel}>{children}</Card>
  </Theme>
);

const Heading = ({ title }: { title: string }) => (
  <Text size={17} bold serif role="heading">
    {title}
  </Text>
);

/**
 * Splits the tasks by position, not by a field: of five tasks, the first two stand under the first
 * heading and the other three under the second. Both headings stay when there are fewer, so the
 * order of `tasks` decides what a row seems to belong to.
 */
export function TaskPanel({ tasks, onShare }: { tasks: InviteTask[]; onShare: () => void }) {
  const rows = tasks.map((task, place) => <TaskRow key={place} {...task} onShare={onShare} />);
  return (
    <Panel>
      <Heading title="我的任务" />
      {rows.slice(0, 2)}
      <View style={styles.second}>
        <Heading title="分享好友得奖励" />
        <View style={styles.words}>
          <CircleAlert size={size(13)} color={day.third} />
          <Text size={12} tone="third">
            需邀请未在平台注册过的好友
          </Text>
        </View>
      </View>
      {rows.slice(2)}
    </Panel>
  );
}

/**
 * A task counts as done when `finish` is exactly 1. Other values, a missing one included, show the
 * button, which calls `onShare` whatever the task is.
 */
const TaskRow = (task: InviteTask & { onShare: () => void }) => (
  <View style={styles.row}>
    <Avatar round size={44} uri={task.pic} />
    <View style={styles.grow}>
      <Text bold>{task.title}</Text>
      <Rewards texts={task.taskDesc} />
      <Rewards texts={task.taskSecondDesc} />
      {task.progress ? (
        <Text size={12} tone="third">
          {task.progress}
        </Text>
      ) : null}
    </View>
    {task.finish === 1 ? (
      <Text tone="third" style={styles.done}>
        已完成
      </Text>
    ) : (
      <Button small title="去完成" onPress={task.onShare} />
    )}
  </View>
);

/**
 * The place of a text decides its look. Of four texts, the first and fourth are plain, the second
 * is bold in the action tone, and the third is smaller with a border. Null, undefined and an empty
 * list draw nothing, so no blank line takes up a gap.
 */
const Rewards = ({ texts }: { texts?: string[] | null }) =>
  texts?.length ? (
    <View style={styles.words}>
      {texts.map((text, place) => (
        <Text
          key={place}
          size={place === 2 ? 10 : 12}
          bold={place === 1}
          tone={place === 1 || place === 2 ? 'action' : 'second'}
          style={place === 2 && styles.label}
        >
          {text}
        </Text>
      ))}
    </View>
  ) : null;

/**
 * `as const` keeps these entries as pairs; without it the type would be a mix of icon and string,
 * and `Icon` could not be used as a component. The texts also serve as keys and must differ.
 */
const steps = [
  [Send, '分享邀请链接'],
  [UserPlus, '好友接受邀请'],
  [Gift, '奖励立即到账'],
] as const;

export const FlowPanel = () => (
  <Panel>
    <Heading title="邀请流程" />
    <View style={styles.steps}>
      {steps.map(([Icon, text]) => (
        <View key={text} style={styles.step}>
          <View style={styles.disc}>
            <Icon size={size(22)} color={day.action} strokeWidth={1.6} />
          </View>
          <Text size={12} tone="second">
            {text}
          </Text>
        </View>
      ))}
    </View>
  </Panel>
);

/**
 * The comparison gives `false` for an empty list. `records.length &&` would give 0, which React
 * Native refuses to draw outside a `Text`.
 */
export const RecordPanel = ({ records }: { records: InviteRecord[] }) =>
  records.length > 0 && (
    <Panel>
      <Heading title="邀请记录" />
      {records.map(({ avatar, nickname, times, content }, place) => (
        <View key={place} style={[styles.row, place > 0 && styles.divided]}>
          <Avatar round size={40} uri={avatar} name={nickname} />
          <View style={styles.grow}>
            <Text numberOfLines={1}>{nickname}</Text>
            <Text size={12} tone="third">
              {times}
            </Text>
          </View>
          <Text size={12} tone="action">
            {content}
          </Text>
        </View>
      ))}
    </Panel>
  );

const styles = StyleSheet.create({
  panel: { marginTop: space.gap, padding: size(16), gap: size(12) },
  second: { marginTop: size(8) },
  row: { flexDirection: 'row', alignItems: 'center', gap: size(12) },
  divided: { paddingTop: size(12), borderTopWidth: 1, borderColor: day.line },
  grow: { flex: 1 },
  words: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: size(4) },
  label: {
    paddingHorizontal: size(4),
    borderWidth: 1,
    borderRadius: size(4),
    borderColor: fade(day.action, 0.4),
  },
  done: { paddingHorizontal: size(14) },
  steps: { flexDirection: 'row' },
  step: { flex: 1, alignItems: 'center', gap: size(6) },
  disc: { padding: size(13), borderRadius: size(24), backgroundColor: fade(day.action, 0.1) },
});
