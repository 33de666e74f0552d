/*
 * Draws a titled block of fixed menu rows: one that navigates to customer service, and the row
 * that the settings feature supplies.
 */
import Headphones from 'lucide-react-native/icons/headphones';
import { settingRow } from '#/features/settings/menuRows';
import { navigate } from '#/navigation/service';
import { type MenuRow, MenuRows } from '#/ui/MenuRows';
import { SectionTitle } from '#/ui/SectionTitle';

const services: MenuRow[] = [
  { title: '联系客服', icon: Headphones, action: () => navigate('ContactCustomerService') },
  settingRow,
];

export const YouthStaticBar = () => (
  <>
    <SectionTitle title="更多服务" />
    <MenuRows rows={services} />
  </>
);
