import { FooterText } from '#/ui/FooterText';
import { day } from '#/ui/tokens';

/** The end of a list on the light healing pages. */
export const BottomLine = () => <FooterText isTop textStyle={{ color: day.third }} />;
