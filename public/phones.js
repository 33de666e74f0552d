/*
 * The table that a wide window shows: one phone, or two with `?phones=2`. Each is the application
 * in a frame, with a storage of its own. `phones[0]` and `phones[1]` are their `window.phone`.
 */
const words = new URLSearchParams(location.search);
/**
 * `phones=2` wins over `phone`; without either, the single phone is called 'a'.
 */
const names = words.get('phones') === '2' ? ['a', 'b'] : [words.get('phone') || 'a'];

/**
 * `currentColor` lets a drawing take the colour of the text beside it, and `aria-hidden` leaves
 * the naming to that text.
 */
const icon = (drawing) =>
  `<svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${drawing}</svg>`;

const icons = {
  ring: icon(
    '<g stroke-width=".7"><circle cx="12" cy="12" r="11"/><circle cx="12" cy="12" r="9.6"/><circle cx="12" cy="12" r="4.4"/><path d="M12 2.4 17.6 19.8 2.9 9h18.2L6.4 19.8Z"/></g>',
  ),
  back: icon('<path d="M15 5l-7 7 7 7"/>'),
  restart: icon('<path d="M19 12a7 7 0 1 1-2-5l2 2"/><path d="M19 4.5V9h-4.5"/>'),
  system: icon('<path d="M4 9h14l-3.5-3.5M20 15H6l3.5 3.5"/>'),
  second: icon(
    '<rect x="4" y="5" width="7" height="14" rx="2"/><rect x="14" y="5" width="7" height="14" rx="2"/>',
  ),
  single: icon('<rect x="8" y="4" width="8" height="16" rx="2"/>'),
};

/**
 * `content` is parsed as HTML, so plain words are appended afterwards as text nodes instead.
 */
function element(tag, className, content = '') {
  const made = document.createElement(tag);
  made.className = className;
  made.innerHTML = content;
  return made;
}

/**
 * The label goes in after the drawing and so is the button's last child; `seat` relies on that
 * when it rewrites the label.
 */
function control(drawing, label, press) {
  const button = element('button', '', drawing);
  button.type = 'button';
  button.append(label);
  button.onclick = press;
  return button;
}

function seat(name) {
  // Other parameters pass through to the framed application: `?phones=2&x=1` gives the second
  // frame `/?x=1&phone=b`. Dropping `phones` leaves each frame with one phone to show.
  const inner = new URLSearchParams(words);
  inner.delete('phones');
  inner.set('phone', name);

  const frame = element('iframe', '');
  frame.title = `手机 ${name.toUpperCase()}`;
  frame.src = `/?${inner}`;

  // Looked up at each call, since a reload of the frame replaces its window's contents.
  const phone = () => frame.contentWindow.phone;
  const system = control(icons.system, 'Android', () =>
    phone().set({ os: system.dataset.os === 'ios' ? 'android' : 'ios' }),
  );
  // Runs at each load of the frame, so the button's label, title and remembered system follow the
  // phone after a reload. A press reads `dataset.os` to know which system to switch to.
  frame.onload = () => {
    const os = phone()?.os;
    system.dataset.os = os;
    system.lastChild.data = os === 'ios' ? 'iOS' : 'Android';
    system.title = os === 'ios' ? '换成 Android' : '换成 iOS';
  };

  const controls = element('nav', 'controls');
  controls.append(
    control(icons.back, '返回键', () => phone().back()),
    control(icons.restart, '重启', () => phone().restart()),
    system,
  );

  const phoneCase = element('div', 'case');
  phoneCase.append(frame);
  const place = element('div', 'seat');
  place.append(phoneCase, controls);
  return { place, controls, phone };
}

const seats = names.map(seat);

/**
 * One link, under the last phone, leads to the other layout; its address carries no other
 * parameters over.
 */
const other = element('a', '', names.length === 2 ? icons.single : icons.second);
other.append(names.length === 2 ? '一台手机' : '两台手机');
other.href = names.length === 2 ? '/' : '/?phones=2';
seats.at(-1).controls.append(other);

const brand = element('div', 'brand', `${icons.ring}<b>澄观璐米</b><span>看见自己</span>`);
const table = element('main', '');
table.id = 'table';
table.append(brand, ...seats.map(({ place }) => place));
document.body.replaceChildren(table);

// Getters, because a phone that restarts brings a new object.
window.phones = Object.defineProperties(
  [],
  Object.fromEntries(seats.map(({ phone }, index) => [index, { get: phone, enumerable: true }])),
);

/** A phone keeps its size inside; a window that is too small for it shows it smaller. */
function fitWindow() {
  const width = names.length * 500 + 130;
  // The tighter side decides, and nothing grows beyond 1. Two phones need 500 * 2 + 130 = 1130
  // pixels, so a window 900 wide and 900 high gives about 0.8.
  const scale = Math.min(1, (innerHeight - 24) / 830, innerWidth / width);
  table.style.transform = scale < 1 ? `scale(${scale})` : '';
}
addEventListener('resize', fitWindow);
// A resize event comes only with a change, so the first fit is made by hand.
fitWindow();
