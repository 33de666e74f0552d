import { softColour, svg } from './kit';

const colours: Record<string, string> = {
  青绿: '#4FA88B',
  翠绿: '#3C9A4E',
  朱红: '#D8433B',
  橘红: '#EE7B3C',
  紫色: '#8B5BD0',
  米黄: '#E8CF96',
  棕色: '#8D5D45',
  白色: '#FFFFFF',
  金色: '#E0AE4A',
  墨黑: '#2B2B33',
  深蓝: '#2F4F9E',
};

/** One colour by its name, with a thin edge that shows white too. */
export const swatch = (name: string) =>
  svg(
    48,
    48,
    `<circle cx="24" cy="24" r="23" fill="${colours[name] ?? softColour(name)}" stroke="#DADAE3"/>`,
  );
