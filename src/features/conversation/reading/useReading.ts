import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { routeAnalytics } from '#/analytics';
import { EvaluateType, useEvaluate } from '#/features/rating';
import type { ConversationListHandle } from '../ConversationList';
import { useBubbleMenu } from '../kit';
import { MasterType } from '../masterType';
import { createReading } from './reading';
import type { Setup } from './setup';

/** One conversation for as long as the component lives. */
export function useReading(setup: Setup) {
  const list = useRef<ConversationListHandle>(null);
  const menu = useBubbleMenu();
  const { onEvaluateInit } = useEvaluate();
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
  useEffect(reading.open, []);
  const view = useSyncExternalStore(reading.subscribe, reading.view);
  usePageExposure(setup.isBirthday ? undefined : view.master?.nickname);
  return { reading, view, list, menu };
}

const PAGE = 'dialogue_page';

/** Counts the time on the page under the master's name. */
function usePageExposure(nickname?: string) {
  useFocusEffect(
    useCallback(() => {
      if (!nickname) return;
      const report = () => routeAnalytics.onPageExposure(PAGE, { page_type: `${nickname}对话页` });
      const timer = setTimeout(report, 1000);
      return () => {
        clearTimeout(timer);
        // The next page may have been reported already, and has closed this one then.
        if (routeAnalytics.getCurrentRoute()?.routeName === PAGE) routeAnalytics.onPageClose();
      };
    }, [nickname]),
  );
}
