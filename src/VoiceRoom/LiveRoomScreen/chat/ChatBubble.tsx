/*
 * Draws one chat message in the form that its kind asks for. lineOf first turns the message and
 * the current wording into a line, or into undefined when there is nothing to show. Text and event
 * lines of a sender who can be looked up go to JoinWithHeader, which adds the link count; the rest
 * go through the switch. The row is memoised, so name and card have to come in as props for a
 * change in them to redraw it.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { roomManager } from '#/features/room/roomManager';
import type { RoomMessage } from '#/features/room/types';
import { useWording } from '#/features/settings/useWording';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import type { CounselorUserCard } from '#/session/cacheManager';
import { imgUrl } from '#/ui/ImgSquare';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { night } from '#/ui/tokens';
import { Bubble, Name, Pill } from './Bubble';
import { JoinWithHeader } from './JoinWithHeader';
import { lineOf } from './lines';
import { canLookUp, clickTool, handlePress } from './taps';

interface Props {
  message: RoomMessage;
  /** These two can change under a message that stays: a new remark, a card that has arrived. */
  name: string;
  card?: CounselorUserCard;
}

/** One row of the room's chat. */
export const ChatBubble = memo(function ChatBubble({ message, name, card }: Props) {
  const line = lineOf(message, useWording());
  // Undefined for a sender who can't be looked up, which also leaves the name in a tool line
  // without a press or a link role.
  const lookUp = canLookUp(message.fromUserUuid) ? () => handlePress(message) : undefined;

  // A pill, notice, error or tool line falls through to the switch even when its sender can be
  // looked up.
  if (lookUp && (line?.kind === 'text' || line?.kind === 'event')) {
    const isAuto = line.kind === 'event';
    return (
      <JoinWithHeader {...{ message, name, card, isAuto }} text={line.text} onPress={lookUp} />
    );
  }
  switch (line?.kind) {
    case 'text':
      // For a sender who is not the host the badge is falsy, and Bubble then reserves no room for
      // it, whatever badgeWidth says.
      return (
        <Bubble badge={roomManager.isItHost(message.fromUserUuid) && <HostLabel />} badgeWidth={50}>
          {name ? <Name text={`${name}：`} /> : null}
          {line.text}
        </Bubble>
      );
    case 'event':
      return (
        <Bubble>
          {name ? <Name text={name} plain /> : null}
          {line.text}
        </Bubble>
      );
    // Holds two targets: the name looks the sender up, the label opens what was sent.
    case 'tool':
      return (
        <Bubble>
          {name ? <Name text={`${name}：`} onPress={lookUp} /> : null}
          <Text> 发送了</Text>
          <Name text={` < ${line.label} > `} onPress={() => clickTool(message, line.content)} />
        </Bubble>
      );
    case 'pill':
      return <Pill text={line.text} />;
    case 'seated':
      return <Pill text={`${name} 上麦了`} />;
    case 'notice':
      return (
        <Bubble badge={<Picture uri={imgUrl(18)} />} badgeWidth={36}>
          <Name text={line.text} />
        </Bubble>
      );
    case 'error':
      return (
        <Bubble>
          <Text bold tone="danger">
            {line.text}
          </Text>
        </Bubble>
      );
    // The list keeps a row for each message, so one without a line becomes an empty view.
    default:
      return <View />;
  }
});

const HostLabel = () => (
  <View style={styles.label}>
    <Text size={11} bold style={{ color: night.card }}>
      咨询师
    </Text>
  </View>
);

const styles = StyleSheet.create({
  label: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size(9),
    ...gradient(`linear-gradient(135deg, ${night.goldText}, ${night.gold})`),
  },
});
