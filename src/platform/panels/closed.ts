import { button, element, starRing, systemLayer } from './dom';

/** The application has left; a tap starts it again. */
export function showClosed() {
  systemLayer().append(
    button(
      'system-closed',
      () => location.reload(),
      starRing(120),
      element('b', '', '澄观璐米'),
      element('span', '', '应用已关闭，轻触重新打开'),
    ),
  );
}
