import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import type { RoomMessage } from '#/features/room/types';
import { useMessages } from '#/features/room/useMessages';
import { FadeMask } from '#/platform/fadeMask';
import { size } from '#/platform/windowSize';
import { cacheManager } from '#/session/cacheManager';
import { YuETiXing } from '../YuETiXing';
import { ChatBubble } from './ChatBubble';
import { cardOf } from './JoinWithHeader';

const nameOf = ({ fromUserUuid: yxUserId, fromNick: nickname }: RoomMessage) =>
  nickname ? cacheManager.getNickname({ yxUserId, nickname }) : '';

/** The room's chat, the newest line at the bottom. */
export function MessageList() {
  const messages = useMessages();
  const list = useRef<FlatList<RoomMessage>>(null);
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: true });
  }, [messages.length]);

  return (
    <FadeMask share={0.25} style={styles.column}>
      <FlatList
        ref={list}
        role="log"
        inverted
        data={messages}
        // Counted from the oldest: an arrival leaves every other row its key.
        keyExtractor={(_, index) => String(messages.length - index)}
        renderItem={({ item }) => (
          <ChatBubble message={item} name={nameOf(item)} card={cardOf(item)} />
        )}
        initialNumToRender={12}
        windowSize={3}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.rows}
      />
      <YuETiXing />
    </FadeMask>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'stretch', marginRight: size(58) },
  /** Upside down: room above the oldest line, so that it can be pulled out of the fade. */
  rows: { paddingBottom: size(64) },
});
