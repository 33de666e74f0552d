import { useEffect, useRef, useState } from 'react';
import { defaultAvatar } from '#/api/constants';
import { queryUserInfo } from '#/api/counsellors';
import type { RoomSettings } from '#/api/live';
import { roomManager } from '#/features/room/roomManager';
import { settings } from '#/shell/settings';

const background = (number: number) => `${settings.PICTURE_HOST}/live/bg/bg${number}.jpg`;

const defaults = (): RoomSettings => ({
  hostUserId: roomManager.user?.userId ?? '',
  coverUrl: '',
  backgroundUrls: [1, 2, 3, 4].map(background),
  backgroundUrl: background(1),
  title: '',
  welcomeText: '欢迎进入直播间',
  announcementText: '请遵守直播间管理规范',
  labelOfLive: '',
});

/** The room as the counsellor had it last time; nothing when the server will not say who they are. */
async function lastSettings(): Promise<RoomSettings | undefined> {
  const [profile, last] = await Promise.all([queryUserInfo(), roomManager.getLastRoomInfo()]);
  if (!profile.success) return;
  const usual = defaults();
  return {
    ...usual,
    coverUrl: profile.content?.avatar || defaultAvatar,
    title: last?.title ?? '',
    announcementText: last?.announcementText || usual.announcementText,
    backgroundUrls: last?.backgroundUrls?.length ? last.backgroundUrls : usual.backgroundUrls,
    backgroundUrl: last?.backgroundUrl || usual.backgroundUrl,
    labelOfLive: last?.labelOfLive ?? '',
  };
}

/**
 * The settings on the page. What the counsellor has changed counts over those that arrive later.
 * `complete` gives them for the server, which would lose what was never loaded: it asks once more,
 * and gives nothing when that fails too.
 */
export function useRoomSettings(onTagMissing: () => void) {
  const [stored, setStored] = useState<RoomSettings>();
  const [usual] = useState(defaults);
  const [changes, setChanges] = useState<Partial<RoomSettings>>({});
  const tellOfMissingTag = useRef(onTagMissing);
  tellOfMissingTag.current = changes.labelOfLive ? () => {} : onTagMissing;

  async function load() {
    // The defaults make a room too.
    const last = await lastSettings().catch(() => undefined);
    if (last) setStored(last);
    return last;
  }
  useEffect(() => {
    load().then((last) => {
      if (last && !last.labelOfLive) tellOfMissingTag.current();
    });
  }, []);

  return {
    settings: { ...usual, ...stored, ...changes },
    change: (more: Partial<RoomSettings>) => setChanges((made) => ({ ...made, ...more })),
    async complete() {
      const last = stored ?? (await load());
      return last && { ...last, ...changes };
    },
  };
}
