import { AccountPage } from '#/features/account/AccountPage';
import { useAppSelector } from '#/store';

export default function Mine() {
  const { joinDay } = useAppSelector((state) => state.userInfo);
  return <AccountPage note={joinDay ? `来到璐米的第 ${joinDay} 天` : undefined} />;
}
