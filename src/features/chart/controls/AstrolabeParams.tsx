import SlidersVertical from 'lucide-react-native/icons/sliders-vertical';
import { PillButton } from './PillButton';
import type { Styled } from './types';

/** Leads to the chart's figures. */
export const AstrolabeParams = (props: Styled & { onPress: () => void }) => (
  <PillButton title="参数" picture="params" icon={SlidersVertical} {...props} />
);
