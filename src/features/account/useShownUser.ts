import { useRef } from 'react';
import { useAppDispatch, useAppSelector } from '#/store';
import { fetchHomePageUser } from '#/store/userInfo';
import { useOnSight } from '#/ui/hooks/useOnSight';

/**
 * The user as the tab 我的 shows them, without a name and days until they are known. Asked for at
 * each sight until there was an answer today.
 */
export function useShownUser() {
  const dispatch = useAppDispatch();
  const answeredOn = useRef('');
  useOnSight(async () => {
    const today = new Date().toDateString();
    if (answeredOn.current === today) return;
    const { payload } = await dispatch(fetchHomePageUser());
    if (payload) answeredOn.current = today;
  });
  const user = useAppSelector((state) => state.userInfo);
  return user.isKnown ? user : { ...user, nickname: '', joinDay: undefined };
}
