import { settings } from '#/shell/settings';
import { useTheme } from '#/ui/theme';
import { day } from '#/ui/tokens';
import type { Look } from './types';

const pictures = `${settings.PICTURE_HOST}/tarot`;
const black = (opacity: number) => `rgba(0, 0, 0, ${opacity})`;

export interface Picto {
  uri: string;
  /** Drawn upside down. */
  turned?: boolean;
}

interface LookColors {
  /** Behind the chart and the switch above it. */
  ground: string;
  /** On the ground, while a chart loads. */
  spinner: string;
  bar: string;
  divider: string;
  /** On the time bar, and on the other bars and buttons. */
  time: string;
  text: string;
  left: Picto;
  right: Picto;
  down: Picto;
  /** Without them the buttons draw their own. */
  params?: Picto;
  theme?: Picto;
}

const looks: Record<Look, LookColors> = {
  dark: {
    ground: '#212036',
    spinner: '#FFFFFF',
    bar: black(0.2),
    divider: 'rgba(255, 255, 255, 0.1)',
    time: '#FFFFFF',
    text: 'rgba(255, 255, 255, 0.55)',
    left: { uri: `${pictures}/astrolabe/astrolabe-time-left.png` },
    right: { uri: `${pictures}/astrolabe/astrolabe-time-right.png` },
    down: { uri: `${pictures}/astrolabe/astrolabe-check-mode-up.png`, turned: true },
  },
  light: {
    ground: '#FFFFFF',
    spinner: day.action,
    bar: black(0.05),
    divider: black(0.1),
    time: black(0.9),
    text: black(0.6),
    left: { uri: `${pictures}/masterInfo/arrowLeft.png` },
    right: { uri: `${pictures}/masterInfo/arrowRight.png` },
    down: { uri: `${pictures}/masterInfo/arrowBottom.png` },
    params: { uri: `${pictures}/masterInfo/paramsIcon.png?a=3` },
    theme: { uri: `${pictures}/masterInfo/styleIcon.png?a=1` },
  },
  whiteLight: {
    ground: '#F4F3F9',
    spinner: day.action,
    bar: '#FFFFFF',
    divider: black(0.1),
    time: black(0.9),
    text: black(0.9),
    left: { uri: `${pictures}/tarot/dark-left-icon.png` },
    right: { uri: `${pictures}/tarot/dark-right-icon.png` },
    down: { uri: `${pictures}/tarot/dark-down-icon.png` },
    params: { uri: `${pictures}/tarot/dard-params-icon.png?a=1` },
    theme: { uri: `${pictures}/tarot/dard-theme-icon.png?a=1` },
  },
};

/** The colours of a chart and its controls: those asked for, else the person's theme. */
export function useLook(style?: Look) {
  const { night } = useTheme();
  return looks[style ?? (night ? 'dark' : 'whiteLight')];
}
