/*
 * Puts the home tab together: the hot list and the popup state come from hooks, and the page hands
 * them to the feed, the drawer and the popups. Whether anybody is live decides between the full
 * feed with its two headers and a short page with fillers. The popup state has two readers:
 * `HomePopups` draws from it, and `allowsGuide` decides from it whether the guide may show.
 * Opening the drawer closes the guide through its manager.
 */
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { routeAnalytics } from '#/analytics';
import {
  type CombinArchiveHandle,
  CombinArchivePopup,
} from '#/features/profiles/CombinArchivePopup';
import {
  FUNCTION_KEY_HOME_TITLE_HOT_LIKE,
  FUNCTION_KEY_HOME_TITLE_HOT_MORE,
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { size, windowHeight } from '#/platform/windowSize';
import { buildInfo, scriptPackage } from '#/shell/buildInfo';
import { useAppSelector } from '#/store';
import { FooterText } from '#/ui/FooterText';
import { later } from '#/ui/later';
import { ActionCards } from './feed/ActionCards';
import { openCompatibility } from './feed/entries';
import { HomeLoadingView } from './feed/HomeLoadingView';
import { LiveStreamList } from './feed/LiveStreamList';
import { RecommendSwiper } from './feed/RecommendSwiper';
import { useHotList } from './feed/useHotList';
import { PullDownDrawerNew } from './fortune/PullDownDrawerNew';
import { homeGuideManager } from './guide/homeGuideManager';
import { HomePopups } from './popups/HomePopups';
import { allowsGuide } from './popups/popupChain';
import { usePopups } from './popups/usePopups';
import { useHomeData } from './useHomeData';

/**
 * Loaded by a dynamic import, so the code of these two is not pulled in with the page itself.
 */
const LiveProfileList = later(async () => (await import('./feed/LiveProfileList')).LiveProfileList);
const Prompts = later(async () => (await import('./Prompts')).Prompts);

/**
 * These go by key to whatever is registered with `FunctionUtils`, so the headers need no callback
 * from the hooks. Both headers share this refresh.
 */
const refresh = () => FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_REFRESH);
const moreRooms = () => FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_MORE);
const moreCounsellors = () => FunctionUtils.invoke(FUNCTION_KEY_HOME_TITLE_HOT_LIKE);

/**
 * A development build shows the version of its script package behind the title.
 */
const hotTitle = () => `热门直播${buildInfo.env === 'dev' ? scriptPackage.version : ''}`;

/** The first tab: today's fortune behind a feed of the ways to every reading and of who is live. */
export default memo(function Home() {
  const { hotList, getHotList } = useHotList();
  // Is handed the loader of the hot list, so the list it fetches lands in the `hotList` above.
  useHomeData(getHotList);
  const asking = usePopups();
  // Reduced to a boolean inside the selector: a change within the profile does not draw the whole
  // page again, only its coming or going does.
  const hasFateProfile = useAppSelector(({ profiles }) => Boolean(profiles.fateProfile));
  // Set by the drawer and read by `LiveProfileList`; the page only carries it from one to the
  // other.
  const [visableTaLike, setVisableTaLike] = useState(false);
  const pairPrompt = useRef<CombinArchiveHandle>(null);
  // Also guards the places in the drawer. With nobody live, the first header leaves `false` in its
  // place and the second an empty block, so the children after them do not move up.
  const isLive = hotList.length > 0;

  useEffect(() => {
    routeAnalytics.onPageExposure('homepage');
    return () => routeAnalytics.onPageLeave('homepage');
  }, []);

  // Reads the ref at the press and not at the draw, as it is null until the popup has mounted.
  // That also lets the callback stay the same for the two blocks that take it.
  const goCombin = useCallback(() => openCompatibility(pairPrompt.current), []);

  return (
    <>
      {/* The drawer knows the two headers by their places, so every block keeps its own. */}
      <PullDownDrawerNew
        winHeight={windowHeight}
        sticky={isLive}
        liveDetail={hotList[0]}
        disabled={!hasFateProfile}
        setVisableTaLike={setVisableTaLike}
        onOpen={() => homeGuideManager.close()}
        overlay={(isPulledDown) => (
          <Prompts showGuide={allowsGuide(asking.popups)} isPulledDown={isPulledDown} />
        )}
      >
        <RecommendSwiper goCombin={goCombin} />
        <ActionCards goCombin={goCombin} />
        {isLive && (
          <HomeLoadingView title={hotTitle()} onRefresh={refresh} handleMorePress={moreRooms} />
        )}
        <View />
        <LiveStreamList liveRoomList={hotList} />
        {isLive ? (
          <HomeLoadingView
            title="TA们的喜欢"
            onRefresh={refresh}
            handleMorePress={moreCounsellors}
          />
        ) : (
          <View style={styles.noHeader} />
        )}
        {isLive && <LiveProfileList liveRoomList={hotList} visableTaLike={visableTaLike} />}
        <FooterText textStyle={styles.footer} />
        <CombinArchivePopup ref={pairPrompt} />
        {!isLive && <View style={styles.filler} />}
      </PullDownDrawerNew>

      <HomePopups {...asking} />
    </>
  );
});

/**
 * `noHeader` holds the place of the second header, and `filler` gives height to a page without
 * lists. The window height is read once, when the module loads.
 */
const styles = StyleSheet.create({
  noHeader: { height: size(50) },
  footer: { color: 'rgba(0, 0, 0, 0.26)' },
  filler: { height: windowHeight - size(400) },
});
