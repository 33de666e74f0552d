/*
 * Shows a column of counsellor cards and reports their exposure when the section comes into view.
 * The focus effects set and clear one flag, and a plain effect reports when that flag turns true.
 */
import { useFocusEffect } from '@react-navigation/native';
import { memo, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CounselorLiveItem } from '#/api/live';
import { ProfileCard } from '#/features/counsellors/ProfileCard';
import { space } from '#/ui/tokens';
import { reportExposure } from './exposure';

interface Props {
  liveRoomList: CounselorLiveItem[];
  /** The feed is scrolled down to this section. */
  visableTaLike: boolean;
}

/** The counsellors of the hot rooms, with what they offer. */
export function LiveProfileList({ liveRoomList, visableTaLike }: Props) {
  // Seen once a visit, however often the feed goes up and down.
  const [isFirstFocus, setFirstFocus] = useState(false);
  // Does nothing on focus; its cleanup clears the flag when the page is left, so coming back to a
  // section still in view reports again.
  useFocusEffect(useCallback(() => () => setFirstFocus(false), []));
  useFocusEffect(
    useCallback(() => {
      if (visableTaLike) setFirstFocus(true);
    }, [visableTaLike]),
  );
  // Depends on the flag alone: scrolling down, up and down again gives one report, and a new list
  // gives none by itself.
  useEffect(() => {
    if (isFirstFocus) reportExposure(liveRoomList, '首页TA们的喜欢');
  }, [isFirstFocus]);

  return <Cards rooms={liveRoomList} />;
}

const traceParams = { event: 'home_like_card' };

/**
 * Memoized so that a flip of the flag or of `visableTaLike` does not redraw the cards.
 */
const Cards = memo(function Cards({ rooms }: { rooms: CounselorLiveItem[] }) {
  return (
    <View style={styles.column}>
      {rooms.map(({ counselor, live }) => (
        <ProfileCard
          key={counselor.userId}
          counselor={counselor}
          live={live}
          traceParams={traceParams}
          liveEnterFromValue="homepage_live_guiding_card"
        />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { paddingHorizontal: space.margin, paddingBottom: space.margin, gap: space.gap },
});
