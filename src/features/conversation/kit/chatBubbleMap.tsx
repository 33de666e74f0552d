import { type ComponentType, memo } from 'react';
import type { AstroBrief } from '#/api/charts';
import { useSteady } from '#/ui/hooks/useSteady';
import type { BubbleName, ChatBubble, ProfileMode } from '../types';
import { Blessing } from './Blessing';
import { GeneralQuestion } from './feedback/GeneralQuestion';
import { NPSQuestion } from './feedback/NPSQuestion';
import { GetTarotGuide } from './GetTarotGuide';
import { ChatTime, PullDownViewHistoryTips, TopHistoryMessageTips } from './historyLines';
import { MessageBox } from './MessageBox';
import { OOps } from './OOps';
import { TarotCardShot } from './TarotCardShot';
import { TryTry } from './TryTry';
import type { BubbleProps, SharedOptions } from './types';
import { NO_MENU } from './useBubbleMenu';

/** What draws an item, by its `name`. */
export const chatBubbleMap: Record<BubbleName, ComponentType<BubbleProps>> = {
  PullDownViewHistoryTips,
  MessageBox,
  TopHistoryMessageTips,
  ChatTime,
  OOps,
  GetTarotGuide,
  TryTry,
  Blessing,
  NPSQuestion,
  GeneralQuestion,
  TarotCardShot,
};

/** Takes an item field by field, so that it also notices one that was changed in place. */
const Bubble = memo((props: BubbleProps & { name: BubbleName }) => {
  // Stored items may bring any name.
  if (!Object.hasOwn(chatBubbleMap, props.name)) return null;
  const Drawn = chatBubbleMap[props.name];
  return <Drawn {...props} />;
});

function Bubbles({ items, shared }: { items: readonly ChatBubble[]; shared: SharedOptions }) {
  const { activeBox, astrolabeUserList, useAstro, blackStyle, master, feedbackObj } = shared;
  const callbacks = useSteady({
    setActiveBox: (id: number) => shared.setActiveBox?.(id),
    handleSend: (text: string) => shared.handleSend?.(text),
    handleFeedBack: (messageId: string, type: number) => shared.handleFeedBack?.(messageId, type),
    bindGetMore: () => shared.bindGetMore?.(),
    selectAstro: (brief: AstroBrief) => shared.selectAstro?.(brief),
    setAstrolabeMode: (mode: ProfileMode) => shared.setAstrolabeMode?.(mode),
    handleEndTarot: () => shared.handleEndTarot?.(),
    onSwitchCard: () => shared.onSwitchCard?.(),
    setFeedbackState: (state: number, id: number) => shared.setFeedbackState?.(state, id),
  });

  // What concerns one bubble goes to that one only: the others need no new drawing for it.
  return items.map((item) => (
    <Bubble
      key={item.id}
      {...item}
      {...callbacks}
      {...(item.sessionType === 'astro' && { astrolabeUserList, useAstro })}
      activeBox={activeBox === item.id ? activeBox : NO_MENU}
      blackStyle={blackStyle}
      master={master}
      feedbackObj={feedbackObj}
    />
  ));
}

/**
 * The items of a conversation, for its scroll view. A bubble is drawn again only when its own fields,
 * the theme, `master` or `feedbackObj` change.
 */
export const renderComponents = (items: readonly ChatBubble[], shared: SharedOptions) => (
  <Bubbles items={items} shared={shared} />
);
