import { useTheme } from '#/ui/theme';

const byDay = {
  ground: '#F2F1FF',
  panel: '#FFFFFF',
  edge: '#E9E6FB',
  /** Behind small controls. */
  faint: '#7642EB14',
  track: 'rgba(0, 0, 0, 0.1)',
  dimmed: '#8C88A8',
  body: '#55536B',
  ring: '#7642EB',
};

const byNight: typeof byDay = {
  ground: '#1C1333',
  panel: '#281D48',
  edge: '#3A2D63',
  faint: '#FFFFFF1A',
  track: 'rgba(255, 255, 255, 0.22)',
  dimmed: '#968DB8',
  body: '#CFCBE6',
  ring: '#ECBE5E',
};

/** The palette of day or night, with what only the drawer has. */
export function useDrawerColors() {
  const theme = useTheme();
  return { ...theme, ...(theme.night ? byNight : byDay) };
}
