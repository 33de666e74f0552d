/*
 * Looks up one path by its name and hands it to Drawing, which has a native and a browser form.
 * Without a colour it takes the text colour of the theme around it.
 */
import { Drawing } from './Drawing';
import { glyphs } from './drawings';
import { useTheme } from './theme';

interface Props {
  name: keyof typeof glyphs;
  size?: number;
  color?: string;
  width?: number;
}

export function Glyph({ name, size = 24, color, width = 1.6 }: Props) {
  const theme = useTheme();
  // `filled` is not set, so the path is drawn as a line. At the default size of 24 the box is not
  // scaled and `width` holds as given.
  const shapes = [{ d: glyphs[name] }];
  return <Drawing size={size} box={24} width={width} color={color ?? theme.text} shapes={shapes} />;
}
