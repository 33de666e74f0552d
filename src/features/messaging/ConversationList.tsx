import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { ImManager } from '#/features/contact/imManager';
import { openSessionPage } from '#/features/contact/sessionPage';
import { rememberPage } from '#/navigation/rememberPage';
import { ImView } from '#/shell/imViews';
import type { ListName } from '#/shell/imViews.types';
import nativeBridge from '#/shell/nativeBridge';

const fill = { flex: 1 };

/** The shell's list of conversations, told when it is in sight; a tap in it opens a page of ours. */
export function ConversationList({ name }: { name: ListName }) {
  const isFocused = useIsFocused();

  useEffect(
    () =>
      nativeBridge.addListener('openSessionPage', (row: string) =>
        openSessionPage(row, rememberPage()),
      ),
    [],
  );
  useEffect(() => {
    const tell = isFocused ? ImManager.imOnSessionPage : ImManager.imLeaveSessionPage;
    tell().catch(() => {}); // Written down by the call itself.
  }, [isFocused]);

  return <ImView name={name} style={fill} />;
}
