import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, StyleSheet, View, type ViewProps } from 'react-native';
import { size } from '#/platform/windowSize';
import { PullDown } from '#/ui/PullDown';

export interface ConversationListHandle {
  /** A moment later, when what was just added has been drawn. */
  scrollToEnd(): void;
}

/** What is not named here goes on the view around the list. */
interface Props extends ViewProps {
  ref?: Ref<ConversationListHandle>;
  isLoadingHistory: boolean;
  /** The list was pulled down. */
  historyTalk(): void;
  children?: ReactNode;
}

/** The scrolling part of a conversation. */
export function ConversationList({ ref, isLoadingHistory, historyTalk, children, ...rest }: Props) {
  const list = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useImperativeHandle(ref, () => ({
    scrollToEnd() {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => list.current?.scrollToEnd({ animated: true }), 100);
    },
  }));

  return (
    <View style={styles.fill} {...rest}>
      <ScrollView
        ref={list}
        style={styles.fill}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        refreshControl={<PullDown refreshing={isLoadingHistory} onRefresh={historyTalk} />}
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingTop: size(4), paddingBottom: size(12) },
});
