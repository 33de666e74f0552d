/*
 * Draws a conversation with an AI master and connects its parts to `useReading`, which supplies
 * the view to show, the actions to call, the list's ref and the bubble menu. `ReadingScreen`
 * watches the route's parameters and mounts a fresh `Conversation` for each new set. Below the
 * list stands either the start button of a reading or the input bar, depending on the stage; the
 * sheets for cards and payment lie over both.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { TarotPay } from '#/features/payments/TarotPay';
import { AstrolabeFileBtn } from '#/features/profiles/AstrolabeFileBtn';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { useInsets } from '#/ui/Screen';
import { Theme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { CardSelectionModal } from '../CardSelectionModal';
import { ConversationList } from '../ConversationList';
import {
  CustomTextInput,
  lookOf,
  PullDownViewHistoryTips,
  ReadTarotBtn,
  renderComponents,
  SessionNavigation,
} from '../kit';
import type { AiStage } from '../types';
import { isPost, isRead, kindOf, type ReadingParams, type Setup } from './setup';
import { profilesOf } from './talk';
import { useReading } from './useReading';

/** The page of a conversation with an AI master; `setupOf` says which kind of page. */
export function ReadingScreen({ setupOf }: { setupOf: (params?: ReadingParams) => Setup }) {
  const { params } = useRoute<RouteProp<{ Reading?: ReadingParams }>>();
  // A link to the open page only brings other parameters: they are another conversation.
  const [visit, setVisit] = useState({ params, number: 0 });
  // Setting state while drawing makes React draw again at once, before the children. It ends
  // there, because `visit.params` then is the same object as `params`. The comparison is by
  // identity: equal values in a new object count as another visit.
  if (visit.params !== params) setVisit({ params, number: visit.number + 1 });
  // A new key throws away the old `Conversation` with its hooks and refs, so no state held in them
  // leaks from visit 0 into visit 1.
  return <Conversation key={visit.number} setup={setupOf(visit.params)} params={visit.params} />;
}

/** The start button lies over the list's end; a reading is not scrolled after, and grows into it. */
function roomAtEnd(stage: AiStage) {
  // These heights go through `size` where the list's last view is drawn. The exact stage
  // 'read-birth' is tested before the general `isRead`, so its 180 wins over 220 if both apply.
  if (isPost(stage)) return 320;
  if (stage === 'read-birth') return 180;
  return isRead(stage) ? 220 : 0;
}

function Conversation({ setup, params }: { setup: Setup; params?: ReadingParams }) {
  const { reading, view, list, menu } = useReading(setup);
  const { master, stage, quota, mode, prefill } = view;
  const astrolabeUserList = useAppSelector(({ profiles }) => profilesOf(mode, profiles));
  const insets = useInsets();

  const kind = kindOf(setup, master);
  // A birth conversation is yellow whatever theme its setup names; `look` then derives the page
  // colour, the status bar and the day or night theme from it.
  const blackStyle = kind === 'birth' ? 'yellow' : setup.theme;
  const look = lookOf(blackStyle);
  // While this holds, the start button replaces the whole input bar, so nothing can be typed until
  // the cards are given or `reInput` leads back.
  const awaitsStart = isRead(stage) && !view.hasGivenCards;
  // A tarot conversation has no profile button. The birthday page keeps it throughout; the others
  // hide it while the socket is open.
  const showsProfile = kind !== 'tarot' && (setup.isBirthday || !view.isSocketOpen);

  const leftAt = useRef(0);
  function navigateBack() {
    // Runs at every tap, even one that the check below ignores.
    reading.disconnect();
    // A second tap during the transition would leave one more page. After a tap at 0 ms, one at
    // 700 ms is dropped and one at 1200 ms counts again.
    if (Date.now() - leftAt.current < 1200) return;
    leftAt.current = Date.now();
    // With nothing to go back to, as when a link opened this page, the tabs take its place; an
    // empty `routeName` becomes undefined, so no tab is named.
    if (NavigationService.goBack()) return;
    const { routeName, tab } = params ?? {};
    NavigationService.replace('TabNavigator', { screen: routeName || undefined, params: { tab } });
  }

  // Until the quota is known the header shows "-" and the payment sheet gets 0. The input bar has
  // `prefill` as its key: another prefill mounts a new bar, and whatever was typed in the old one
  // is lost.
  return (
    <View style={[styles.page, { backgroundColor: look.page, paddingTop: insets.top }]}>
      <StatusBar barStyle={look.dark ? 'light-content' : 'dark-content'} />
      <Theme mode={look.dark ? 'night' : 'day'}>
        <SessionNavigation
          master={master}
          blackStyle={blackStyle}
          residueTimes={quota}
          residueTimesStr={`${quota ?? '-'}次`}
          navigateBack={navigateBack}
          bindCharge={reading.bubbleActions.bindGetMore}
          handleSingleTap={menu.closeMenu}
        />
        <ConversationList
          ref={list}
          isLoadingHistory={view.isLoadingHistory}
          historyTalk={reading.historyTalk}
          {...menu.listProps}
        >
          {view.hasHistory && <PullDownViewHistoryTips blackStyle={blackStyle} />}
          {renderComponents(view.items, {
            ...reading.bubbleActions,
            activeBox: menu.activeBox,
            setActiveBox: menu.setActiveBox,
            blackStyle,
            master,
            feedbackObj: view.feedbackObj,
            astrolabeUserList,
            useAstro: view.useAstro,
          })}
          <View style={{ height: size(roomAtEnd(stage)) }} />
        </ConversationList>

        {awaitsStart ? (
          <ReadTarotBtn
            master={master}
            blackStyle={blackStyle}
            startBtnText={view.startBtnText}
            enterTarotHouse={reading.enterTarotHouse}
            reInput={reading.reInput}
          />
        ) : (
          <View style={{ paddingBottom: insets.bottom }}>
            {showsProfile && (
              <View style={styles.profile}>
                <AstrolabeFileBtn
                  type="session"
                  bottomMask={!setup.isBirthday}
                  blackStyle={setup.isBirthday ? undefined : blackStyle}
                  astrolabeType={mode}
                  singleSliceNum={4}
                  astrolabeUserList={astrolabeUserList}
                  handleAstrolabeFileBtn={reading.handleAstrolabeFileBtn}
                />
              </View>
            )}
            <CustomTextInput
              key={prefill}
              master={master}
              blackStyle={blackStyle}
              placeholder={view.placeholder}
              customInputContent={prefill}
              inputFocus={view.inputFocus}
              send={reading.bubbleActions.handleSend}
              handleSingleTap={() => {
                // The field has got the focus: an open bubble menu would be in the way, and the
                // newest message should be in sight.
                menu.closeMenu();
                list.current?.scrollToEnd();
              }}
            />
          </View>
        )}
      </Theme>

      <CardSelectionModal
        visible={view.isSpreadSheetOpen}
        type={master?.masterType}
        cardStyle={view.cardType || null}
        onChange={reading.handleSwitchCard}
        onClose={reading.closeSpreadSheet}
      />
      <TarotPay
        useProvider={false}
        master={master}
        residueTimes={quota ?? 0}
        isVisibleTarotPay={view.isPaySheetOpen}
        setIsVisibleTarotPay={reading.setPaySheetOpen}
        onChargeSucc={reading.onChargeSucc}
        navigation={NavigationService}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  profile: { marginLeft: space.margin, marginBottom: size(2), alignSelf: 'flex-start' },
});
