/*
 * Draws a counsellor's page and ties its parts together. The outer component checks the route's
 * parameter and gives the inner one a key, so that a retry starts afresh. Inside, `useTalent`
 * supplies the replies, `sectionsOf` picks the sections, and `useSections` turns measured heights
 * and scrolling into the current tab, the look of the bar and the place of the pinned tabs. The
 * tabs are drawn twice, once for the shared picture and once pinned. The chat button hands what
 * has been loaded so far to `goChat`.
 */
import { useIsFocused, useRoute } from '@react-navigation/native';
import { type ReactNode, useReducer, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { useChatFromPage } from '#/features/counsellors/useChatFromPage';
import { useConfigSettings } from '#/features/settings/configSettings';
import { Pinned, PinningScrollView } from '#/platform/pinned';
import { outOfSight } from '#/platform/swipes';
import { size, windowHeight } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { EmptyContent } from '#/ui/EmptyContent';
import { InFront } from '#/ui/InFront';
import { NormalEmptyText } from '#/ui/NormalEmptyText';
import { Screen } from '#/ui/Screen';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { ErrorState } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { day, fade, space } from '#/ui/tokens';
import { goChat, isAi } from './actions';
import { Bar } from './Bar';
import { ComplaintsAndSharing } from './ComplaintsAndSharing';
import { Header } from './Header';
import { Certificates, Fields } from './Qualifications';
import { Reviews } from './Reviews';
import { reviewCount } from './rules';
import { SectionTabs } from './SectionTabs';
import { Service } from './Service';
import { type SectionName, sectionsOf, sectionTitles } from './sections';
import { useSections } from './useSections';
import { keepAsItIs, useTalent } from './useTalent';

/** A counsellor's public page, a person's or an AI master's. */
export default function TalentIndex() {
  // `?? {}` keeps a route without parameters from throwing; it ends at the check for a missing id.
  const { masterUserId } = (useRoute().params ?? {}) as { masterUserId?: Id };
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  // Stands below the hooks, which must run on every drawing. A missing id shows the same screen as
  // an account that was closed.
  if (!masterUserId) return <Cancelled />;
  // For id 8 a retry changes the key from "8 0" to "8 1". React then drops the old page with all
  // its state and mounts a new one, which sends its requests again. Another id has the same
  // effect, so the state of two counsellors never mixes.
  const key = `${masterUserId} ${tries}`;
  return <TalentPage key={key} masterUserId={masterUserId} onRetry={tryAgain} />;
}

function TalentPage({ masterUserId, onRetry }: { masterUserId: Id; onRetry: () => void }) {
  const { detail, hasFailed, live, loadLive, isFollowing, toggleFollow, pending, reviews } =
    useTalent(masterUserId);
  const { hideIm } = useConfigSettings();
  const isFocused = useIsFocused();
  const openChat = useChatFromPage(masterUserId);
  const [showPopup, setShowPopup] = useState(false);
  // Until the detail arrives this gives the short list, fields and reviews. A human's page then
  // gains certificates and service; an AI's stays as it is.
  const sections = sectionsOf(Boolean(detail) && !isAi(detail));
  // Scrolling near the end calls `reviews.more`, which is how further pages of reviews are asked
  // for.
  const scroll = useSections(sections, reviews.more);
  // The early returns come after the last hook, so the order of hooks stays the same when a reply
  // changes which one applies.
  if (detail?.logout) return <Cancelled />;
  if (hasFailed)
    return (
      <Screen title="">
        <ErrorState onRetry={onRetry} />
      </Screen>
    );

  const talent = { masterUserId, detail, live };
  // Nothing waits for a press, so without this catch a failed `loadLive` would become an unhandled
  // rejection.
  const chat = () => goChat(talent, loadLive, openChat).catch(keepAsItIs);
  // The count comes once, the list again with a review that was just written.
  const count = reviewCount(Math.max(detail?.evaluateCount ?? 0, reviews.items.length));
  // Before any scrolling `reached` is undefined and the first section is highlighted, but only
  // once the detail is there: until then the first section may still change from fields to
  // certificates.
  const tabs = (
    <SectionTabs
      sections={sections}
      current={scroll.reached ?? (detail ? sections[0] : undefined)}
      reviewCount={count}
      onPress={scroll.bindCheckTab}
    />
  );
  // The Record type makes the compiler ask for an entry for each section name. Entries whose name
  // is not in `sections` are never mounted.
  const content: Record<SectionName, ReactNode> = {
    certificates: <Certificates names={detail?.certificateInformations} />,
    fields: <Fields fields={detail?.fieldInfos} />,
    service: detail && <Service detail={detail} live={live} />,
    reviews: <Reviews items={reviews.items} hasEnded={reviews.hasEnded} pending={pending} />,
  };

  // The layout callbacks on the header and the sections feed `useSections`, which adds up their
  // heights to find each top. The pinned tabs wait for a header height above 0, as they would
  // otherwise start on top of the header. `box-none` lets touches on the fading strip reach the
  // page below while the button still takes its own.
  return (
    <View style={styles.page}>
      {isFocused && <StatusBar barStyle={scroll.isScrolled ? 'dark-content' : 'light-content'} />}
      <Bar isWhite={scroll.isScrolled} detail={detail} onMore={() => setShowPopup(true)} />
      <PinningScrollView
        ref={scroll.view}
        testID="talent-page"
        onScroll={scroll.onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <InFront when={isFocused}>
          <ScreenshotView
            captureKey={CaptureKeys.TalentIndex}
            holdsKey={isFocused}
            style={styles.captured}
          >
            <View onLayout={scroll.measureHeader}>
              <Header talent={talent} isFollowing={isFollowing} onFollow={toggleFollow} />
            </View>
            {/* For the shared picture. The tabs that are pressed lie over these and move away. */}
            <View {...outOfSight(true)}>{tabs}</View>
            {sections.map((name) => (
              <View key={name} onLayout={scroll.measure(name)} style={styles.section}>
                <View style={styles.head}>
                  <Text size={17} bold role="heading">
                    {sectionTitles[name]}
                  </Text>
                  {name === 'reviews' && <Text tone="third">{count}</Text>}
                </View>
                {content[name]}
              </View>
            ))}
          </ScreenshotView>
        </InFront>
        {scroll.headerHeight > 0 && (
          <Pinned offset={scroll.offset} top={scroll.headerHeight} stop={scroll.tabsStop}>
            {tabs}
          </Pinned>
        )}
      </PinningScrollView>
      {!hideIm && (
        <View pointerEvents="box-none" style={styles.bottom}>
          <Button title="私聊" onPress={chat} style={styles.chat} />
        </View>
      )}
      <ComplaintsAndSharing
        showPopup={showPopup}
        masterUserId={masterUserId}
        posterUrl={detail?.avatar ?? ''}
        nickname={detail?.nickname ?? ''}
        onClose={() => setShowPopup(false)}
      />
    </View>
  );
}

const Cancelled = () => (
  <Screen title="">
    <View style={styles.cancelled}>
      <EmptyContent>
        <NormalEmptyText text="用户已注销" />
      </EmptyContent>
    </View>
  </Screen>
);

/**
 * Serves as the height of the strip at the bottom and as the padding of the content, so the last
 * review can be scrolled clear of the strip.
 */
const BOTTOM = size(143);

/**
 * In unscaled numbers the button starts 143 - 54 - 52 = 37 below the top of the strip. The
 * gradient is solid from 22%, about 31, so the button lies wholly on the plain card colour.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: day.card },
  content: { paddingBottom: BOTTOM },
  captured: { backgroundColor: day.card },
  section: {
    paddingHorizontal: space.margin,
    paddingTop: size(20),
    paddingBottom: size(8),
    gap: space.gap,
  },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: size(6) },
  bottom: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: BOTTOM,
    paddingHorizontal: space.margin,
    paddingBottom: size(54),
    justifyContent: 'flex-end',
    ...gradient(`linear-gradient(180deg, ${fade(day.card, 0)}, ${day.card} 22%)`),
  },
  chat: { height: size(52), borderRadius: size(26) },
  cancelled: { marginTop: windowHeight / 3 },
});
