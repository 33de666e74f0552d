import { AccountPage } from '#/account/AccountPage';

export default function YouthMine() {
  return <AccountPage note="青少年模式" canLeave={false} />;
}
