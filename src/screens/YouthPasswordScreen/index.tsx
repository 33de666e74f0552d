/*
 * Takes the first entry of a password and carries it, with the route's `mode`, to
 * `YouthConfirmPassword`; nothing is stored here.
 */
import { useRoute } from '@react-navigation/native';
import { PasswordPage } from '#/features/account/youth/PasswordPage';
import { NavigationService } from '#/navigation/service';

/** A new youth password, typed for the first time. */
export default function YouthPasswordScreen() {
  // Whoever navigates here must pass params, as destructuring undefined throws.
  const { mode } = useRoute().params as { mode: string };
  return (
    <PasswordPage
      heading="设置密码"
      text="启动青少年模式，需先设置独立数字密码"
      onComplete={(password) =>
        NavigationService.navigate('YouthConfirmPassword', { mode, password })
      }
    />
  );
}
