import { type ReactElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import {
  type CommunityMessage,
  communityMessageClear,
  communityMessageList,
} from '#/api/community';
import { ListPage } from '#/ui/ListPage';
import { Screen } from '#/ui/Screen';
import { day } from '#/ui/tokens';

interface Props<Shown extends CommunityMessage> {
  /** A `MessageType`. */
  messageType: number;
  /** Other records take no room. */
  understands: (message: CommunityMessage) => message is Shown;
  /** Rows are kept by their place: what one remembers needs the message's id as its key. */
  row: (message: Shown) => ReactElement;
  emptyText: string;
}

/** The page of one kind of message. Opening it marks that kind as read. */
export function MessageList<Shown extends CommunityMessage>({
  messageType,
  understands,
  row,
  emptyText,
}: Props<Shown>) {
  const newestId = useRef<Id>(undefined);

  useEffect(() => {
    // Should it fail, the badge stays until the next visit.
    communityMessageClear(messageType).catch(() => {});
  }, []);

  async function load(page: number) {
    const { records, hasNext } = await communityMessageList(
      messageType,
      page,
      page > 1 ? newestId.current : undefined,
    );
    if (page === 1) newestId.current = records?.[0]?.id;
    return { dataList: records?.filter(understands), last: !hasNext };
  }

  return (
    <Screen mode="day">
      <View style={styles.page}>
        <ListPage onLoadData={load} renderItem={row} emptyText={emptyText} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: 8, backgroundColor: day.card } });
