/*
 * Shows who sits on the link and lets the counsellor end it or follow the guest. The room's data
 * decides whether the card is open and whose it is; the user id and the follow state are loaded
 * separately and count only while they belong to the account on the seat. For an anonymous link
 * nothing is loaded, and neither name nor portrait is passed on.
 */
import { useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { userConvertYx } from '#/api/live';
import { followStatus } from '#/api/users';
import { ANONYMOUS_NAME } from '#/features/room/MemberAvatar';
import { roomManager } from '#/features/room/roomManager';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { PersonSheet, SheetButton } from '../PersonSheet';
import { changeFollow, refuseAnonymousFollow } from './actions';

interface Guest {
  /**
   * Kept with the answer to tell whose it is.
   */
  yxUserId: string;
  userId: Id;
  follow: boolean;
}

async function loadGuest(yxUserId: string): Promise<Guest> {
  // The follow state is asked for by `userId`, so the two requests can't run side by side. If
  // either fails there is no guest at all.
  const { userId } = await userConvertYx(yxUserId);
  return { yxUserId, userId, follow: Boolean(await followStatus(userId)) };
}

const close = () => roomManager.clickSeatingHeader(false);

/** The counsellor's card of whoever is on the link. */
export function ProfileCard() {
  const { showSeatingHeader, seatMember, isO2O } = roomManager.roomData;
  // Left undefined for an anonymous guest, which also keeps the effect below from asking the
  // server about them.
  const account = isO2O ? undefined : seatMember?.account;
  const [loaded, setLoaded] = useState<Guest>();
  // When the seat passes from yx1 to yx2, `loaded` still holds yx1 until the new answer arrives.
  // Comparing accounts hides it at once, so "关注" can't reach the guest before.
  const guest = loaded?.yxUserId === account ? loaded : undefined;

  useAskingEffect(
    (isCurrent) => {
      if (!account || !showSeatingHeader) return;
      loadGuest(account).then(
        (found) => isCurrent() && setLoaded(found),
        // The card still serves to end the link.
        () => {},
      );
    },
    [account, showSeatingHeader],
  );

  // Left open, it would offer to throw off the next guest.
  useEffect(() => {
    if (showSeatingHeader && !seatMember) close();
  }, [showSeatingHeader, seatMember]);

  const kick = () => {
    roomManager.kickSeat();
    close();
  };
  async function switchFollow() {
    if (isO2O) return refuseAnonymousFollow();
    // Without a loaded guest the button does nothing, as there is no id to follow.
    if (!guest || !(await changeFollow(guest.userId, !guest.follow))) return;
    // The seat may have changed while the server was answering, so the new state is written only
    // onto the guest it was asked for.
    setLoaded((now) => (now?.userId === guest.userId ? { ...now, follow: !guest.follow } : now));
  }

  return (
    <PersonSheet
      visible={Boolean(showSeatingHeader && seatMember)}
      onClose={close}
      fades
      anonymous={isO2O}
      avatar={isO2O ? undefined : seatMember?.avatar}
      name={isO2O ? ANONYMOUS_NAME : seatMember?.name}
      buttons={
        <>
          <SheetButton title="强制下麦" onPress={kick} />
          <SheetButton
            title={guest?.follow ? '取消关注' : '关注'}
            strong={!guest?.follow}
            onPress={switchFollow}
          />
        </>
      }
    />
  );
}
