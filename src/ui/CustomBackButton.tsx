import { useNavigation } from '@react-navigation/native';
import { BackButton } from './BackButton';
import { night } from './tokens';

interface Props {
  /** "block" is for dark headers. */
  type?: string;
  /** In place of going back. */
  onPress?: () => void;
}

/** At the left end of a navigator's header, which also hands it properties of its own. */
export function CustomBackButton({ type = '', onPress }: Props) {
  const navigation = useNavigation();
  const goBack = () => navigation.canGoBack() && navigation.goBack();
  return (
    <BackButton color={type === 'block' ? night.text : undefined} onPress={onPress ?? goBack} />
  );
}
