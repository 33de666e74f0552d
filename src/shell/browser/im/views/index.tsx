/*
 * Picks the view for a given name, with the chat list for any name not listed, and puts the shared
 * styles into the page when the module is loaded.
 */
import { element } from '#/platform/panels/dom';
import type { NamedImView } from '../../../imViews.types';
import { ChatView } from './ChatView';
import { chatStyles } from './chatStyles';
import { ListView } from './ListView';
import { HistoryView, SearchView } from './SearchView';
import { styles } from './styles';

document.head.append(element('style', '', styles, chatStyles));

/** What the native shell would draw under this name. */
export function PlayedView(view: NamedImView) {
  switch (view.name) {
    case 'InstantP2PMessagingView': {
      const { sessionId } = view.params;
      // The key makes a new ChatView for another session, so no state carries over between chats.
      return sessionId ? <ChatView key={sessionId} sessionId={sessionId} /> : null;
    }
    case 'SearchComponent':
      return <SearchView />;
    case 'SearchSessionResultComponent':
      return <HistoryView key={view.messageId} {...view} />;
    default:
      return <ListView />;
  }
}
