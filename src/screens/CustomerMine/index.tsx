import { AccountPage } from '#/account/AccountPage';

export default function CustomerMine() {
  return <AccountPage note="客服" />;
}
