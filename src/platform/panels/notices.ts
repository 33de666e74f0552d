import { button, element, starRing, systemLayer } from './dom';

/** One notice of a kind at a time; a newer one takes the place of the older. */
function place() {
  let shown: HTMLElement | undefined;
  let timer: ReturnType<typeof setTimeout>;
  const clear = () => {
    clearTimeout(timer);
    shown?.remove();
  };
  const show = (notice: HTMLElement, duration: number) => {
    clear();
    shown = notice;
    systemLayer().append(notice);
    timer = setTimeout(clear, duration);
  };
  return { show, clear };
}

const toasts = place();
const banners = place();

export function showToast(text: string, duration: number) {
  const toast = element('div', 'system-toast', element('span', '', text));
  toast.setAttribute('role', 'status');
  toasts.show(toast, duration);
}

interface Banner {
  title: string;
  body: string;
  duration: number;
  /** Without it the banner lets every touch through to the page below. */
  onPress?: () => void;
}

export function showBanner({ title, body, duration, onPress }: Banner) {
  const press = () => {
    banners.clear();
    onPress?.();
  };
  const banner = button(
    'system-banner',
    press,
    starRing(36),
    element('span', '', element('b', '', title), element('span', '', body)),
  );
  banner.disabled = !onPress;
  banners.show(banner, duration);
}

export const clearBanner = banners.clear;
