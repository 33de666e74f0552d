import { AccountPage } from '#/features/account/AccountPage';

export default function CustomerMine() {
  return <AccountPage note="客服" />;
}
