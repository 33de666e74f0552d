import { AccountPage } from '#/features/account/AccountPage';

export default function MineScreen() {
  return <AccountPage note="咨询师" />;
}
