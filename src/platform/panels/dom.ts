/*
 * Builds DOM nodes without React and keeps the one layer they are shown in. `button` and
 * `starRing` build on `element`; the first call of `systemLayer` puts the style sheet and the
 * layer into the page, and later calls return that same layer.
 */
import { styles } from './styles';

type Content = Node | string | false | undefined;

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className: string,
  ...content: Content[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  made.className = className;
  // Falsy parts are dropped, so callers can write `text && element(...)`. Strings become text
  // nodes, not markup.
  made.append(...content.filter((part): part is Node | string => !!part));
  return made;
}

export function button(className: string, press: () => void, ...content: Content[]) {
  const made = element('button', className, ...content);
  made.type = 'button';
  made.onclick = press;
  return made;
}

/** The star ring, the application's only ornament. */
export function starRing(size: number) {
  const points = [15, 80, 150, 215, 290].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return [50 + 36 * Math.cos(angle), 50 + 36 * Math.sin(angle)] as const;
  });
  const ring = element('span', 'system-ring');
  ring.style.width = `${size}px`;
  // Taking every second point (0, 2, 4, 1, 3) draws a star, not a pentagon. Each pair joins as
  // "x,y".
  ring.innerHTML = `<svg viewBox="0 0 100 100" fill="none" stroke="currentColor" aria-hidden="true">
    <circle cx="50" cy="50" r="48"/><circle cx="50" cy="50" r="44"/><circle cx="50" cy="50" r="20"/>
    <polygon points="${[0, 2, 4, 1, 3].map((index) => points[index]).join(' ')}"/>
    ${points.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="2.2" fill="currentColor"/>`).join('')}
  </svg>`;
  return ring;
}

let host: HTMLElement | undefined;

/** Everything the system shows lies in here, the newest on top. */
export function systemLayer() {
  if (!host) {
    document.head.append(element('style', '', styles));
    host = element('div', 'system-layer');
    document.body.append(host);
  }
  return host;
}
