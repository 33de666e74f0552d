/*
 * Ties one conversation to a component: the page lends it scrolling, the bubble menu and the
 * rating prompt, and draws again whenever the reading announces a new view.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { EvaluateType, useEvaluate } from '#/features/rating';
import type { ConversationListHandle } from '../ConversationList';
import { useBubbleMenu } from '../kit';
import { MasterType } from '../masterType';
import { usePageExposure } from '../usePageExposure';
import { createReading } from './reading';
import type { Setup } from './setup';

/** One conversation for as long as the component lives. */
export function useReading(setup: Setup) {
  const list = useRef<ConversationListHandle>(null);
  const menu = useBubbleMenu();
  const { onEvaluateInit } = useEvaluate();
  // The initializer runs once, so a later change of `setup` does not begin another conversation.
  const [reading] = useState(() =>
    createReading(setup, {
      scrollToEnd: () => list.current?.scrollToEnd(),
      closeMenu: menu.closeMenu,
      askForRating: (masterType) =>
        onEvaluateInit(
          masterType === MasterType.singleChart
            ? EvaluateType.ConstellationSecondQuestion
            : EvaluateType.ConstellationMasterSecondQuestion,
        ),
    }),
  );
  // `open` returns the function that closes the reading, which React runs on unmount.
  useEffect(reading.open, []);
  const view = useSyncExternalStore(reading.subscribe, reading.view);
  usePageExposure(setup.isBirthday ? undefined : view.master?.nickname);
  return { reading, view, list, menu };
}
