/*
 * Draws the talk from a chat object that lives outside React. The route's parameters become a
 * setup, the setup a chat, and the page draws again whenever the chat's view changes. What the
 * user does goes to the chat's methods; in return the chat gets two functions of the page, to
 * scroll to the end and to close the menu. Opening follows the mount, while other work follows the
 * focus.
 */
import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import {
  ConversationList,
  type ConversationListHandle,
} from '#/features/conversation/ConversationList';
import { ChatProgress } from '#/features/conversation/healing/ChatProgress';
import {
  type ArrowDirection,
  CustomTextInput,
  lookOf,
  PullDownViewHistoryTips,
  renderComponents,
  SessionNavigation,
  useBubbleMenu,
} from '#/features/conversation/kit';
import { usePageExposure } from '#/features/conversation/usePageExposure';
import { NavigationService } from '#/navigation/service';
import { BottomNavBarPlaceholder, TopStatusBarPlaceholderCompat } from '#/ui/safeArea';
import { createHealingChat } from './chat';
import { type ChatParams, chatSetup, type Setup } from './chat/setup';
import { PersonalIntroduction } from './PersonalIntroduction';

/** A talk with an AI healer, paid by the minute. */
export default function ChatSession() {
  // Computed at each draw, but a chat keeps the setup it began with. New parameters with the same
  // `masterId` therefore change nothing in an open talk.
  const setup = chatSetup(useRoute<RouteProp<{ ChatSession?: ChatParams }>>().params);
  // A link to another healer only changes the parameters: one talk closes, and another opens.
  return <HealingTalk key={setup.masterId} setup={setup} />;
}

function navigateBack() {
  // A page opened by a link may have nothing beneath it to go back to.
  if (!NavigationService.goBack())
    NavigationService.replace('TabNavigator', { screen: 'ChatCure' });
}

function HealingTalk({ setup }: { setup: Setup }) {
  const list = useRef<ConversationListHandle>(null);
  // Reads the ref only when called, since the chat is created before the list is mounted.
  const scrollToEnd = () => list.current?.scrollToEnd();
  const { activeBox, setActiveBox, closeMenu, listProps } = useBubbleMenu(100);
  const [arrowDirection, setArrowDirection] = useState<ArrowDirection>('down');
  // Held in state so that one chat lasts as long as the component. It keeps the two functions of
  // the first draw, so they must not depend on values that change later.
  const [chat] = useState(() => createHealingChat(setup, { scrollToEnd, closeMenu }));
  // `chat.view` has to return the same object until something changes; a new one at each call
  // would make React draw without end.
  const view = useSyncExternalStore(chat.watch, chat.view);
  const { master, bubbles, feedbackObj } = view;

  // `open` returns the function that closes the chat, and React runs it when the page goes.
  useEffect(chat.open, []);
  // Passed as it is: an arrow function written here would be new at each draw and start the focus
  // work over again.
  useFocusEffect(chat.focus);
  usePageExposure(master?.nickname);

  // Minutes, level and emotion change around the list, which need not be drawn for them.
  const drawnBubbles = useMemo(
    () =>
      renderComponents(bubbles, {
        blackStyle: 'white',
        master,
        feedbackObj,
        activeBox,
        setActiveBox,
        handleSend: chat.handleSend,
        handleFeedBack: chat.handleFeedBack,
        setFeedbackState: chat.setFeedbackState,
        bindGetMore: chat.handleCharge,
      }),
    [bubbles, master, feedbackObj, activeBox, setActiveBox, chat],
  );

  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <TopStatusBarPlaceholderCompat />
      <SessionNavigation
        blackStyle="white"
        master={master}
        residueTimes={view.residueTimes}
        residueTimesStr={view.residueTimesStr}
        navigateBack={navigateBack}
        bindCharge={chat.handleCharge}
        arrowDirection={arrowDirection}
        setArrowDirection={setArrowDirection}
        handleSingleTap={closeMenu}
      />
      <ChatProgress
        expressionLevel={view.expressionLevel}
        emotionObj={view.emotionObj}
        master={master}
      />
      <ConversationList
        ref={list}
        isLoadingHistory={view.isLoadingHistory}
        historyTalk={chat.historyTalk}
        {...listProps}
      >
        {view.hasHistory && <PullDownViewHistoryTips blackStyle="white" />}
        {drawnBubbles}
      </ConversationList>
      <CustomTextInput
        blackStyle="white"
        master={master}
        send={chat.handleSend}
        handleSingleTap={() => {
          closeMenu();
          scrollToEnd();
        }}
      />
      <BottomNavBarPlaceholder useIos />
      <PersonalIntroduction
        master={master}
        chatDuration={view.chatDuration}
        arrowDir={arrowDirection}
        setArrowDirection={setArrowDirection}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: lookOf('white').page } });
