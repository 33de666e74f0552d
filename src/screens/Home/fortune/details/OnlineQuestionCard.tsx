/*
 * Offers a live counsellor on a floating card while the drawer is open, and reports each offer it
 * makes. A tap goes to the live room, if there is one, and then calls resetDrawer.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import type { CounselorLiveItem } from '#/api/live';
import { LiveStatus } from '#/features/counsellors/LiveStatus';
import { roomManager } from '#/features/room/roomManager';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';

interface Props {
  isPulledDown: boolean;
  liveDetail?: CounselorLiveItem;
  resetDrawer(): void;
}

/** Floats over the open drawer: somebody who is live and can be asked right now. */
export function OnlineQuestionCard({ isPulledDown, liveDetail, resetDrawer }: Props) {
  // Folds both conditions into one value, so the report and the drawing can't disagree about
  // whether a card is on show.
  const offer = isPulledDown ? liveDetail : undefined;

  useEffect(() => {
    if (!offer) return;
    const { counselor, live } = offer;
    // Runs whenever offer changes, compared by identity: closing and opening again reports once
    // more, and so does a new liveDetail object for the same person.
    reportBuryingPoint('belichtung_melden', {
      counselor_user_id: counselor.userId,
      counselor_name: counselor.nickname,
      live_id: live?.liveId,
      live_title: live?.title,
      live_label: live?.labelOfLive,
      itemKey: counselor.userId,
      location: '首页下拉在线提问',
    });
  }, [offer]);

  // Comes after the effect so that the hook runs on every render, also when there is nothing to
  // draw.
  if (!offer) return null;
  const { counselor, live } = offer;

  function enter() {
    // An offer without live has no room to enter, so the tap only resets the drawer.
    if (live) roomManager.goRoom(live.liveId);
    resetDrawer();
  }

  return (
    <Touch label="在线提问" onPress={enter} style={styles.card}>
      <View style={styles.halo}>
        <Avatar uri={counselor.avatar} name={counselor.nickname} size={46} round />
      </View>
      <View style={styles.strip}>
        <LiveStatus small />
        <Text size={11} bold tone="onAction" allowFontScaling={false}>
          在线提问
        </Text>
      </View>
    </Touch>
  );
}

/**
 * The strip is meant to overlap the avatar. With a picture of size(46), padding and border bring
 * the halo to 46 + 4 + 3 = 53, while the strip starts at 64 - 20 = 44 and covers the lowest 9.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    right: size(12),
    bottom: size(12),
    width: size(68),
    height: size(64),
    alignItems: 'center',
  },
  halo: {
    padding: size(2),
    borderRadius: size(27),
    borderWidth: size(1.5),
    borderColor: day.gold,
    backgroundColor: day.card,
    boxShadow: '0 4px 14px rgba(70, 38, 147, 0.3)',
  },
  strip: {
    position: 'absolute',
    bottom: 0,
    width: size(68),
    height: size(20),
    borderRadius: size(10),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: day.action,
  },
});
