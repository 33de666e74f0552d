import Headphones from 'lucide-react-native/icons/headphones';
import Settings from 'lucide-react-native/icons/settings';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Row } from '#/ui/Row';
import { SectionTitle } from '#/ui/SectionTitle';
import { useTheme } from '#/ui/theme';

const services = [
  { type: 'contact', title: '联系客服', route: 'ContactCustomerService', icon: Headphones },
  { type: 'setting', title: '设置', route: 'Setting', icon: Settings },
];

export function YouthStaticBar() {
  const theme = useTheme();
  return (
    <>
      <SectionTitle title="更多服务" />
      <Card rows>
        {services.map(({ type, title, route, icon: Icon }) => (
          <Row
            key={type}
            title={title}
            icon={<Icon size={size(20)} color={theme.second} strokeWidth={1.6} />}
            onPress={() => NavigationService.navigate(route)}
          />
        ))}
      </Card>
    </>
  );
}
