import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type ListName = 'InstantMessagingView' | 'InstantMessagingView_teacher';

/** The message that a search has found; the form of all three is the shell's. */
export interface SearchHit {
  sessionId?: string;
  messageId?: string;
  anchorTime?: string | number;
}

/** The five views under the names that the shell has registered, each with its properties. */
export type NamedImView =
  | { name: ListName }
  | {
      name: 'InstantP2PMessagingView';
      params: { sessionId?: string; sessionType?: number | string };
    }
  | { name: 'SearchComponent' }
  | ({ name: 'SearchSessionResultComponent' } & SearchHit);

export type ImViewProps = NamedImView & { style?: StyleProp<ViewStyle> };

export interface ImHostHandle {
  /** Sends the command "create" with the view's tag and `more`; gives the tag, if there is one. */
  create(...more: string[]): number | null;
}

export type ImHostProps = ImViewProps & { ref: Ref<ImHostHandle> };
