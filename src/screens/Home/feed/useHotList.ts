import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { type CounselorLiveItem, hotLiveList } from '#/api/live';
import { useFreshRooms } from '#/features/room/useFreshRooms';
import {
  FUNCTION_KEY_HOME_TITLE_HOT_LIKE,
  FUNCTION_KEY_HOME_TITLE_HOT_MORE,
  FUNCTION_KEY_HOME_TITLE_HOT_REFRESH,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { isLogin } from '#/session/isLogin';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useSteady } from '#/ui/hooks/useSteady';
import { reportExposure } from './exposure';

const online = (tab: string) => ({ screen: 'LiveBroadcast', params: { tab } });

/**
 * The hot rooms, which both live sections show, and the commands of those sections. The commands
 * are here because a failed join needs them even while no section is drawn.
 */
export function useHotList() {
  const navigation = useNavigation();
  const [hotList, setHotList] = useState<CounselorLiveItem[]>([]);

  const { getHotList, refresh } = useSteady({
    /** A list that has rooms is kept, unless `force` asks anew. */
    async getHotList(force = false) {
      if (!isLogin()) {
        showToast('账号被登出，请重新登录');
        return navigate('Login');
      }
      if (!force && hotList.length) return;
      try {
        const reply = await hotLiveList();
        if (!reply.success) return;
        setHotList(reply.content ?? []);
        keepFresh();
      } catch (error) {
        logger.error('[getHotList error:]', error);
      }
    },
    async refresh(): Promise<void> {
      await getHotList(true);
      // A failed join elsewhere refreshes the list too, and nobody sees it then.
      if (navigation.isFocused()) reportExposure(hotList, '首页TA们的喜欢');
    },
  });

  const keepFresh = useFreshRooms(() => getHotList(true));

  useEffect(() => {
    const removers = [
      FunctionUtils.register(FUNCTION_KEY_HOME_TITLE_HOT_REFRESH, refresh),
      FunctionUtils.register(FUNCTION_KEY_HOME_TITLE_HOT_MORE, () =>
        RoomUtils.backTabs(online('live')),
      ),
      FunctionUtils.register(FUNCTION_KEY_HOME_TITLE_HOT_LIKE, () =>
        navigate('TabNavigator', online('consultation')),
      ),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, []);

  return { hotList, getHotList };
}
